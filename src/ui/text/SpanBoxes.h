#pragma once

#include "host/text/TextLayout.h"
#include "ui/text/RichText.h"

namespace zolt {

/// The depth below the base line of boxes and inline pictures, in font sizes.
inline constexpr float kBelowBaseLine = 0.18f;

/// Sets the boxes of each span: one for every line with a visible part of it.
void MeasureSpans(const host::TextLayout& layout, std::vector<TextSpan>& spans);

} // namespace zolt
