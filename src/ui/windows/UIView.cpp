#include "ui/windows/UIView.h"

#include "base/text/Format.h"
#include "core/log/Q7Debug.h"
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

UIView::Found::Found(host::Node* root, std::string_view path, bool isOptional)
    : m_node(path.empty() ? root : Common::FindChild(root, path))
{
    if (root && !m_node && !isOptional)
        throw MissingObject(Format("child \"{0}\" of {1}", path, PathOf(*root)));
}

host::Component& UIView::Found::AddMissing(const host::ComponentType& type) const
{
    const bool isSetByTemplates = !type.Fields().empty();
    if (isSetByTemplates)
        Q7Debug::LogWarning(Format("{0} lacks the component {1}", PathOf(*m_node), type.Name()));
    return m_node->Add(type);
}

UIView::Found UIView::FoundSeries::At(size_t index) const
{
    return {m_root, Format(m_pattern, m_first + static_cast<int>(index)), m_isOptional};
}

} // namespace zolt
