#pragma once

#include "host/art/Texture.h"
#include "host/text/FontFace.h"

#include <memory>
#include <optional>
#include <vector>

namespace zolt::host {

/// Glyphs side by side on one texture. When that is full a higher one takes its place; who still draws with
/// the old one keeps it as it was.
class GlyphAtlas
{
public:
    GlyphAtlas();

    /// Its lower left pixel is empty.
    const std::shared_ptr<Texture>& GetTexture() const { return m_texture; }

    /// Where a picture was put, in pixels; nothing when it doesn't fit any more.
    std::optional<Rect> Add(const GlyphPicture& picture);

private:
    /// A row of pictures that are about as high.
    struct Shelf
    {
        int bottom;
        int height;
        int used;
    };

    Shelf* FindShelf(int width, int height);
    void Grow();

    std::shared_ptr<Texture> m_texture;
    std::vector<Shelf> m_shelves; // from the bottom
};

} // namespace zolt::host
