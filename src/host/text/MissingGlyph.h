#pragma once

#include "host/text/FontFace.h"

namespace zolt::host {

constexpr float kMissingGlyphAdvance = 0.6f; // share of the font size

/// Draws the box for a character that no font has. Its edge fades over so many pixels.
GlyphPicture DrawMissingGlyph(float pixelSize, float edge);

} // namespace zolt::host
