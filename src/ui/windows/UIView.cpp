#include "ui/windows/UIView.h"

#include "base/text/Format.h"
#include "base/text/TypeName.h"
#include "core/nodes/Common.h"

namespace zolt {

namespace {

/// The path from the top of the scene, which includes the name of the template's copy:
/// "UIBase/…/UIShopPanel(Clone)/Bag".
std::string PathOf(const host::Node& node)
{
    return node.Parent() ? PathOf(*node.Parent()) + "/" + node.Name() : node.Name();
}

} // namespace

UIView::Found::Found(host::Node* root, std::string_view path, Rule rule)
    : m_node(path.empty() ? root : Common::FindChild(root, path)), m_rule(rule)
{
    if (root && !m_node && rule != Rule::Optional)
        throw MissingObject(Format("child \"{0}\" of {1}", path, PathOf(*root)));
}

void UIView::Found::ThrowMissingComponent(const std::type_info& type) const
{
    throw MissingObject(Format("component {0} of {1}", ReadableName(type.name()), PathOf(*m_node)));
}

UIView::Found UIView::FoundSeries::At(size_t index) const
{
    return {m_root, Format(m_pattern, m_first + static_cast<int>(index)), Found::Rule::Needed};
}

} // namespace zolt
