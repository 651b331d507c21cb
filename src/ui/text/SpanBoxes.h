#pragma once

#include "host/text/TextLayout.h"
#include "ui/text/RichText.h"

namespace zolt {

/// How far a box reaches below the base line, and an inline picture hangs there, in font sizes.
inline constexpr float kBelowBaseLine = 0.18f;

/// Gives each span a box for every line on which something of it is seen.
void MeasureSpans(const host::TextLayout& layout, std::vector<TextSpan>& spans);

} // namespace zolt
