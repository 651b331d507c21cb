#include "host/ui/Placement.h"

#include "base/text/ParseNumber.h"

#include <algorithm>

namespace zolt::host {

namespace {

struct Corner
{
    std::string_view name;
    Vector2 share;
};

constexpr Corner kCorners[] = {
    {"TopLeft", {0, 1}},    {"Top", {0.5f, 1}},       {"TopRight", {1, 1}},
    {"Left", {0, 0.5f}},    {"Center", {0.5f, 0.5f}}, {"Right", {1, 0.5f}},
    {"BottomLeft", {0, 0}}, {"Bottom", {0.5f, 0}},    {"BottomRight", {1, 0}},
};

bool Read(Placement::Words words, Vector2& value) { return FieldValue<Vector2>::Read({words}, value); }

} // namespace

bool Placement::ReadAt(Words words)
{
    if (words.size() != 1 && words.size() != 3 && words.size() != 5) return false;
    const auto corner = std::ranges::find(kCorners, words[0], &Corner::name);
    if (corner == std::end(kCorners)) return false;
    m_corner = corner->share;
    m_offset = {};
    return (words.size() < 3 || Read(words.subspan(1, 2), m_offset)) &&
           (words.size() < 5 || ReadSize(words.subspan(3)));
}

bool Placement::ReadSize(Words words)
{
    if (words.size() != 2) return false;
    for (const Axis axis : kBothAxes) {
        std::string_view word = axis == Axis::Horizontal ? words.front() : words.back();
        const bool stretches = word.starts_with('*');
        if (stretches) word.remove_prefix(word.starts_with("*+") ? 2 : 1);
        const std::optional<float> size = stretches && word.empty() ? 0.0f : ParseNumber<float>(word);
        if (!size) return false;
        Along(m_size, axis) = *size;
        Along(m_stretch, axis) = stretches ? 1 : 0;
    }
    return true;
}

bool Placement::ReadFill(Words words)
{
    std::vector<float> margins;
    if (!FieldValue<std::vector<float>>::Read({words}, margins) || margins.empty() || 4 % margins.size() != 0)
        return false;
    const auto side = [&](size_t index) { return margins[index % margins.size()]; };
    const Vector2 low{side(0), side(1)};
    const Vector2 high{side(2), side(3)};
    m_corner = {0.5f, 0.5f};
    m_stretch = {1, 1};
    m_size = -(low + high);
    m_offset = (low - high) / 2;
    return true;
}

bool Placement::ReadPivot(Words words) { return Read(words, m_pivot.emplace()); }

bool Placement::ReadStep(Words words, int times)
{
    Vector2 step;
    if (!Read(words, step)) return false;
    m_offset += step * static_cast<float>(times);
    return true;
}

void Placement::ApplyTo(RectTransform& rect) const
{
    const Vector2 pivot = m_pivot.value_or(m_corner);
    const Vector2 inwards{m_corner.x == 1 ? -1.0f : 1.0f, m_corner.y == 1 ? -1.0f : 1.0f};
    const Vector2 anchor = m_corner * (Vector2{1, 1} - m_stretch);
    rect.SetAnchorMin(anchor);
    rect.SetAnchorMax(anchor + m_stretch);
    rect.SetPivot(pivot);
    rect.SetSizeDelta(m_size);
    rect.SetAnchoredPosition(m_offset * inwards + m_size * (pivot - m_corner));
}

} // namespace zolt::host
