#include "host/ui/LayoutGroups.h"

#include "base/math/Numbers.h"

#include <algorithm>
#include <cmath>

namespace zolt::host {

namespace {

int RowsFor(int items, int columns) { return items > 0 ? (items - 1) / columns + 1 : 0; }

} // namespace

// LayoutElement

void LayoutElement::Describe(ComponentType& type)
{
    type.Add<&LayoutElement::m_minSize>("minSize").Add<&LayoutElement::m_preferredSize>("preferredSize");
    type.Add<&LayoutElement::m_flexibleSize>("flexibleSize");
    type.Add<&LayoutElement::m_ignoresLayout>("ignoresLayout");
}

LayoutSize LayoutElement::WantedSize(Axis axis) const
{
    return {Along(m_minSize, axis), Along(m_preferredSize, axis), Along(m_flexibleSize, axis)};
}

// SizeFitter

std::span<const std::string_view> NamesOf(SizeFitter::Fit)
{
    static constexpr std::string_view kNames[] = {"Keep", "Minimum", "Preferred"};
    return kNames;
}

void SizeFitter::Describe(ComponentType& type)
{
    type.Add<&SizeFitter::m_horizontal>("horizontal").Add<&SizeFitter::m_vertical>("vertical");
}

void SizeFitter::Apply(Axis axis)
{
    const Fit fit = FitAlong(axis);
    if (fit == Fit::Keep) return;
    const LayoutSize wanted = WantedSizeOf(Owner(), axis);
    GetRect().SetSize(axis, fit == Fit::Minimum ? wanted.min : wanted.preferred);
}

void SizeFitter::OnEnable()
{
    GetRect().parts.fitter = this;
    LayoutChanged(GetRect());
}

// LayoutGroup

std::span<const std::string_view> NamesOf(Alignment)
{
    static constexpr std::string_view kNames[] = {"UpperLeft",  "UpperCenter",  "UpperRight",
                                                  "MiddleLeft", "MiddleCenter", "MiddleRight",
                                                  "LowerLeft",  "LowerCenter",  "LowerRight"};
    return kNames;
}

void LayoutGroup::DescribeGroup(ComponentType& type)
{
    type.Add<&LayoutGroup::m_padding>("padding").Add<&LayoutGroup::m_alignment>("alignment");
}

void LayoutGroup::OnEnable()
{
    GetRect().parts.layout = this;
    LayoutChanged(GetRect());
}

void LayoutGroup::OnDisable()
{
    GetRect().parts.layout = nullptr;
    LayoutChanged(GetRect());
}

std::vector<RectTransform*> LayoutGroup::Items() const
{
    std::vector<RectTransform*> items;
    for (const auto& child : Owner().Children()) {
        if (!child->IsActive() || !child->GetRect()) continue;
        const LayoutElement* element = child->Get<LayoutElement>();
        if (!element || !element->IsEnabled() || !element->IgnoresLayout()) items.push_back(child->GetRect());
    }
    return items;
}

float LayoutGroup::Padding(Axis axis) const
{
    return axis == Axis::Horizontal ? m_padding.x + m_padding.z : m_padding.y + m_padding.w;
}

float LayoutGroup::StartOf(Axis axis, float contentSize) const
{
    const float spare = Along(GetRect().Size(), axis) - Padding(axis) - contentSize;
    const float before = axis == Axis::Horizontal ? m_padding.x : m_padding.w;
    return before + spare * ShareBefore(m_alignment, axis);
}

// LinearLayoutGroup

void LinearLayoutGroup::Describe(ComponentType& type)
{
    DescribeGroup(type);
    type.Add<&LinearLayoutGroup::m_spacing>("spacing");
    type.Add<&LinearLayoutGroup::m_controlsWidth>("controlsWidth");
    type.Add<&LinearLayoutGroup::m_controlsHeight>("controlsHeight");
}

LayoutSize LinearLayoutGroup::WantedSizeOfItem(const RectTransform& item, Axis axis) const
{
    if (ControlsSize(axis)) return WantedSizeOf(item.Owner(), axis);
    const float size = Along(item.Size(), axis);
    return {size, size, 0};
}

LayoutSize LinearLayoutGroup::WantedSize(Axis axis) const
{
    LayoutSize sum{0, 0, 0};
    const std::vector<RectTransform*> items = Items();
    for (const RectTransform* item : items) {
        const LayoutSize size = WantedSizeOfItem(*item, axis);
        if (axis == m_axis)
            sum = {sum.min + size.min, sum.preferred + size.preferred, sum.flexible + size.flexible};
        else
            sum = {std::max(sum.min, size.min), std::max(sum.preferred, size.preferred),
                   std::max(sum.flexible, size.flexible)};
    }
    const float gaps =
        axis == m_axis && !items.empty() ? m_spacing * static_cast<float>(items.size() - 1) : 0;
    return {sum.min + gaps + Padding(axis), sum.preferred + gaps + Padding(axis), sum.flexible};
}

void LinearLayoutGroup::Arrange(Axis axis)
{
    const float room = Along(GetRect().Size(), axis);
    const LayoutSize all = WantedSize(axis);
    // How far the items grow from their minimum to their preferred size, and what is left for flexible ones.
    const float growth =
        all.preferred > all.min ? std::clamp((room - all.min) / (all.preferred - all.min), 0.0f, 1.0f) : 1.0f;
    const float spare = std::max(room - all.preferred, 0.0f);
    const float taken = all.flexible > 0 ? room : all.min + (all.preferred - all.min) * growth;

    float place = StartOf(axis, taken - Padding(axis));
    for (RectTransform* item : Items()) {
        const LayoutSize wanted = WantedSizeOfItem(*item, axis);
        float size = wanted.min + (wanted.preferred - wanted.min) * growth;
        if (axis != m_axis) {
            const float inside = room - Padding(axis);
            const bool takesAll = wanted.flexible > 0 || wanted.preferred == 0;
            if (ControlsSize(axis))
                size = std::max(wanted.min, takesAll ? inside : std::min(wanted.preferred, inside));
            place = StartOf(axis, size);
        } else if (all.flexible > 0) {
            size += spare * wanted.flexible / all.flexible;
        }
        item->SetFromEdge(axis, axis == Axis::Vertical, place, size);
        place += size + m_spacing;
    }
}

// GridLayoutGroup

void GridLayoutGroup::Describe(ComponentType& type)
{
    DescribeGroup(type);
    type.Add<&GridLayoutGroup::m_cellSize>("cellSize").Add<&GridLayoutGroup::m_spacing>("spacing");
    type.Add<&GridLayoutGroup::m_columns>("columns");
}

int GridLayoutGroup::ColumnCount() const
{
    if (m_columns > 0) return m_columns;
    const float room = GetRect().Size().x - Padding(Axis::Horizontal);
    const float step = m_cellSize.x + m_spacing.x;
    return step > 0 ? std::max(toInt((room + m_spacing.x + 0.001f) / step), 1) : 1;
}

float GridLayoutGroup::Extent(Axis axis, int cells) const
{
    const float count = static_cast<float>(cells);
    return cells > 0 ? count * Along(m_cellSize, axis) + (count - 1) * Along(m_spacing, axis) : 0;
}

LayoutSize GridLayoutGroup::WantedSize(Axis axis) const
{
    const int items = static_cast<int>(Items().size());
    int cells = ColumnCount();
    if (axis == Axis::Vertical)
        cells = RowsFor(items, cells);
    else if (m_columns == 0)
        cells = static_cast<int>(std::ceil(std::sqrt(static_cast<float>(items)))); // nearly a square
    const float size = Extent(axis, cells) + Padding(axis);
    return {axis == Axis::Horizontal && m_columns == 0 ? Extent(axis, 1) + Padding(axis) : size, size, 0};
}

void GridLayoutGroup::Arrange(Axis axis)
{
    const std::vector<RectTransform*> items = Items();
    const int count = static_cast<int>(items.size());
    const int columns = ColumnCount();
    const int cells = axis == Axis::Horizontal ? std::min(columns, count) : RowsFor(count, columns);
    const float start = StartOf(axis, Extent(axis, cells));
    for (int i = 0; i < count; ++i) {
        const int cell = axis == Axis::Horizontal ? i % columns : i / columns;
        const float place =
            start + static_cast<float>(cell) * (Along(m_cellSize, axis) + Along(m_spacing, axis));
        items[static_cast<size_t>(i)]->SetFromEdge(axis, axis == Axis::Vertical, place,
                                                   Along(m_cellSize, axis));
    }
}

} // namespace zolt::host
