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

/// Finds the path as a whole, or else each of its names anywhere below the one before.
host::Node* FindByNames(host::Node* root, std::string_view path)
{
    if (host::Node* found = Common::FindChild(root, path)) return found;
    const size_t end = path.rfind('/');
    if (end == path.npos) return nullptr;
    return Common::FindChild(FindByNames(root, path.substr(0, end)), path.substr(end + 1));
}

} // namespace

UIView::Found::Found(host::Node* root, std::string_view path, bool isOptional)
    : m_node(path.empty() ? root : FindByNames(root, path))
{
    if (root && !m_node && !isOptional)
        throw MissingObject(Format("child \"{0}\" of {1}", path, PathOf(*root)));
}

const UIView::Found& UIView::Found::Hidden() const
{
    if (m_node) m_node->SetActive(false);
    return *this;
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
