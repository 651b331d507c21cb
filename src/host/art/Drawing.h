#pragma once

#include "host/art/Texture.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace zolt::host {

/// A small picture made of shapes and glyphs. Lengths are in units of the UI, and y runs up.
struct Drawing
{
    enum class Shape
    {
        Box,
        Disc,
        Polygon,
        Star,
        Glow,    // fades from the middle to the edge
        Glyph,   // a character of the icon font, in its own colours
        Letters, // of the default font
        Picture
    };

    struct Layer
    {
        Shape shape = Shape::Box;
        std::vector<float> inset;   // from the drawing's edge: one for all, "x y", or left bottom right top
        std::optional<Color> color; // the drawing's color unless given
        float alpha = 1;
        Vector2 shade{1, 1}; // at the top and at the bottom: below 1 towards black, above towards white
        Vector2 fade{1, 1};  // the same for the alpha
        float degrees = 0;
        float corner = 0;
        float line = 0; // when above 0, draws only the edge, in this width
        float soft = 0; // the width in which it fades out beyond the edge
        int tips = 5;
        float waist = 0.5f;          // the reach of a star's inner corners, as a share of the tips'
        std::vector<Vector2> points; // from -1 to 1 across the layer
        std::string text;            // the drawing's glyph unless given
        float outline = 0;           // a dark edge round glyphs and letters
        bool clips = false;          // clips the layers above to this one
        std::shared_ptr<Texture> texture;
    };

    Vector2 size{64, 64};
    Color color;
    std::string glyph;
    std::vector<Layer> layers; // the lowest first

    Texture Draw(float pixelsPerUnit) const;
};

} // namespace zolt::host
