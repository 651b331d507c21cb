#pragma once

#include "host/ui/RectTransform.h"

#include <span>
#include <string>

namespace zolt::host {

/// The short form of a rectangle in templates: a corner of the parent, an offset and a size. The Read
/// functions return false for words that don't fit.
class Placement
{
public:
    using Words = std::span<const std::string>;

    /// "TopRight", "TopRight 16 8", or with a size behind the offset. Offsets go inwards from an edge; from
    /// the middle they go right and up.
    bool ReadAt(Words words);
    /// "200 40". A "*" is the parent's size, "*-32" is 32 less.
    bool ReadSize(Words words);
    /// The whole parent except for a margin: one for all sides, "x y", or "left bottom right top".
    bool ReadFill(Words words);
    /// The point about which the node turns and scales; without it, the corner. It doesn't move the
    /// rectangle.
    bool ReadPivot(Words words);
    /// Adds a step to the offset, so many times.
    bool ReadStep(Words words, int times);

    void ApplyTo(RectTransform& rect) const;

private:
    Vector2 m_corner{0.5f, 0.5f};
    Vector2 m_offset;
    Vector2 m_size{100, 100};
    Vector2 m_stretch; // 1 along an axis where the size is added to the parent's
    std::optional<Vector2> m_pivot;
};

} // namespace zolt::host
