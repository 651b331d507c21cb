#pragma once

#include "host/art/Texture.h"
#include "host/text/FontFace.h"

#include <memory>
#include <optional>
#include <vector>

namespace zolt::host {

/// Glyphs side by side on one texture. When it is full, a higher texture replaces it; the old one stays
/// unchanged for the code that still draws with it.
class GlyphAtlas
{
public:
    GlyphAtlas();

    /// The lower left pixel of the texture is empty.
    const std::shared_ptr<Texture>& GetTexture() const { return m_texture; }

    /// Adds a picture, and returns its place in pixels; nothing when it doesn't fit any more.
    std::optional<Rect> Add(const GlyphPicture& picture);

private:
    /// A row of pictures of about the same height.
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
