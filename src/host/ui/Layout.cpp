#include "host/ui/Layout.h"

#include "base/Log.h"
#include "host/ui/LayoutGroups.h"

#include <algorithm>
#include <climits>
#include <utility>
#include <vector>

namespace zolt::host {

namespace {

std::vector<Ref<RectTransform>> s_waiting;
bool s_isArranging = false; // then rectangles change size because of the layout, not the other way round

template<class Visit>
void ForEachActiveRect(const Node& node, Visit visit)
{
    for (const Node* child : node.Children())
        if (child->IsActive() && child->GetRect()) visit(*child->GetRect());
}

/// On an inactive node RectTransform::parts isn't filled in, so this searches the node itself.
template<class Part>
Part* PartOf(const RectTransform& rect, Part* entered)
{
    if (rect.Owner().IsActiveInHierarchy()) return entered;
    Part* part = rect.Owner().Get<Part>();
    return part && part->IsEnabled() ? part : nullptr;
}

/// From the bottom up, because the size of a parent may depend on its children's.
void FitSizes(RectTransform& rect, Axis axis)
{
    ForEachActiveRect(rect.Owner(), [axis](RectTransform& child) { FitSizes(child, axis); });
    if (SizeFitter* fitter = PartOf(rect, rect.parts.fitter)) fitter->Apply(axis);
}

void ArrangeGroups(RectTransform& rect, Axis axis)
{
    if (LayoutGroup* group = PartOf(rect, rect.parts.layout)) group->Arrange(axis);
    ForEachActiveRect(rect.Owner(), [axis](RectTransform& child) { ArrangeGroups(child, axis); });
}

} // namespace

LayoutSize WantedSizeOf(const Node& node, Axis axis)
{
    constexpr float LayoutSize::* kParts[] = {&LayoutSize::min, &LayoutSize::preferred,
                                              &LayoutSize::flexible};
    LayoutSize wanted{0, 0, 0};
    int priorities[] = {INT_MIN, INT_MIN, INT_MIN};
    for (const auto& component : node.Components()) {
        const auto* source = dynamic_cast<const LayoutSource*>(component.get());
        if (!source || !component->IsEnabled()) continue;
        const LayoutSize size = source->WantedSize(axis);
        const int priority = source->LayoutPriority();
        for (size_t i = 0; i < std::size(kParts); ++i) {
            const float part = size.*kParts[i];
            if (part < 0 || priority < priorities[i]) continue;
            wanted.*kParts[i] = priority == priorities[i] ? std::max(wanted.*kParts[i], part) : part;
            priorities[i] = priority;
        }
    }
    wanted.preferred = std::max(wanted.preferred, wanted.min);
    return wanted;
}

void LayoutChanged(RectTransform& rect)
{
    if (s_isArranging) return;
    RectTransform* top = rect.parts.layout || rect.parts.fitter ? &rect : nullptr;
    for (const Node* node = rect.Owner().Parent(); node; node = node->Parent()) {
        RectTransform* above = node->GetRect();
        if (!above || !above->parts.layout) break;
        top = above;
    }
    if (top && std::find(s_waiting.begin(), s_waiting.end(), top) == s_waiting.end())
        s_waiting.push_back(top);
}

void RebuildLayout(RectTransform& rect)
{
    struct Arranging
    {
        bool before = std::exchange(s_isArranging, true);
        ~Arranging() { s_isArranging = before; }
    } arranging;
    for (const Axis axis : kBothAxes) {
        FitSizes(rect, axis);
        ArrangeGroups(rect, axis);
    }
}

void RebuildChangedLayouts()
{
    static std::vector<Ref<RectTransform>> now;
    now.swap(s_waiting);
    for (const Ref<RectTransform>& rect : now)
        if (rect && rect->Owner().IsActiveInHierarchy()) guarded("layout", [&] { RebuildLayout(*rect); });
    now.clear();
}

} // namespace zolt::host
