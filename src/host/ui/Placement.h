#pragma once

#include "host/ui/RectTransform.h"

#include <span>
#include <string>

namespace zolt::host {

/// A rectangle as templates write it in short: a corner of the parent, an offset and a size. The readers
/// give false for words that don't fit.
class Placement
{
public:
    using Words = std::span<const std::string>;

    /// "TopRight", "TopRight 16 8", or with the size behind. Offsets run inwards from an edge; from the
    /// middle they run right and up.
    bool ReadAt(Words words);
    /// "200 40". A "*" is the parent's size, "*-32" that much less.
    bool ReadSize(Words words);
    /// All of the parent but a margin: one for all sides, "x y", or "left bottom right top".
    bool ReadFill(Words words);
    /// What the node turns and grows about; the corner, unless this is given. It doesn't move the rectangle.
    bool ReadPivot(Words words);
    /// Adds to the offset, so many times.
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
