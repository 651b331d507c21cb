#include "ui/text/SpanBoxes.h"

#include "base/math/Plane.h"

#include <algorithm>

namespace zolt {

namespace {

constexpr float kBoxHeight = 1.15f; // in font sizes

} // namespace

void MeasureSpans(const host::TextLayout& layout, std::vector<TextSpan>& spans)
{
    const size_t seen = std::min(layout.VisibleCount(), layout.Units().size());
    for (TextSpan& span : spans) {
        span.boxes.clear();
        float baseLine = 0;
        for (size_t i = span.first; i < std::min(span.end, seen); ++i) {
            const host::TextUnit& unit = layout.Units()[i];
            if (unit.width <= 0) continue;
            const Rect box{unit.place.x, unit.place.y - kBelowBaseLine * unit.size, unit.width,
                           kBoxHeight * unit.size};
            if (span.boxes.empty() || unit.place.y != baseLine)
                span.boxes.push_back(box);
            else
                span.boxes.back() = Enclosing(span.boxes.back(), box);
            baseLine = unit.place.y;
        }
    }
}

} // namespace zolt
