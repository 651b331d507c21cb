#include "ui/windows/UIView.h"

#include "base/text/Format.h"
#include "core/log/Q7Debug.h"
#include "core/nodes/Common.h"
#include "host/scene/Template.h"
#include "host/ui/RectTransform.h"

namespace zolt {

namespace {

constexpr std::string_view kStandIn = "StandIn"; // the tag of the nodes that stand in for missing ones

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

/// Owns the nodes that stand in for the missing children of its node. They are in no scene, so nothing draws,
/// updates or finds them.
struct StandIns : host::Component
{
    std::shared_ptr<host::Template> tree = host::Template::Read("node StandIns { }", "StandIns");
};

bool IsStandIn(const host::Node& node) { return node.tag == kStandIn; }

host::Node& StandInFor(host::Node& root, std::string_view path)
{
    host::Node& place = IsStandIn(root) ? root : root.GetOrAdd<StandIns>().tree->Root();
    for (host::Node* known : place.Children())
        if (known->Name() == path) return *known;
    host::Node& made = host::RectTransform::Create(path, &place).Owner();
    made.tag = kStandIn;
    return made;
}

} // namespace

UIView::Found::Found(host::Node* root, std::string_view path, IfMissing ifMissing)
    : m_node(path.empty() ? root : FindByNames(root, path))
{
    if (!root || m_node || ifMissing == IfMissing::Null) return;
    if (ifMissing == IfMissing::Throw && !IsStandIn(*root))
        throw MissingObject(Format("child \"{0}\" of {1}", path, PathOf(*root)));
    m_node = &StandInFor(*root, path);
}

const UIView::Found& UIView::Found::Hidden() const
{
    if (m_node) m_node->SetActive(false);
    return *this;
}

host::Component& UIView::Found::AddMissing(const host::ComponentType& type) const
{
    const bool isSetByTemplates = !type.Fields().empty();
    if (isSetByTemplates && !IsStandIn(*m_node))
        Q7Debug::LogWarning(Format("{0} lacks the component {1}", PathOf(*m_node), type.Name()));
    return m_node->Add(type);
}

UIView::Found UIView::FoundSeries::At(size_t index) const
{
    return {m_root, Format(m_pattern, m_first + static_cast<int>(index)), m_ifMissing};
}

} // namespace zolt
