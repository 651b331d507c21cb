#pragma once

#include "host/text/FontFace.h"

namespace zolt::host {

constexpr float kMissingGlyphAdvance = 0.6f; // share of the font size

/// The box for a character that no font has. Its edge falls from inside to outside over so many pixels.
GlyphPicture DrawMissingGlyph(float pixelSize, float edge);

} // namespace zolt::host
