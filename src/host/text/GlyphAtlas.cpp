#include "host/text/GlyphAtlas.h"

namespace zolt::host {

namespace {

constexpr int kWidth = 2048;
constexpr int kFirstHeight = 512;
constexpr int kLastHeight = 4096;
constexpr int kGap = 1; // so that a smoothed glyph doesn't take in its neighbour

} // namespace

GlyphAtlas::GlyphAtlas()
    : m_texture(std::make_shared<Texture>(kWidth, kFirstHeight, TextureFormat::Alpha8)),
      m_shelves{{0, kGap, kWidth}}
{
}

std::optional<Rect> GlyphAtlas::Add(const GlyphPicture& picture)
{
    Shelf* shelf = FindShelf(picture.width + kGap, picture.height + kGap);
    if (!shelf) return std::nullopt;
    while (shelf->bottom + shelf->height > m_texture->Height())
        Grow();

    Texture glyph(picture.width, picture.height, TextureFormat::Alpha8);
    glyph.SetPixels(picture.pixels);
    const int x = shelf->used;
    shelf->used += picture.width + kGap;
    m_texture->Copy(glyph, 0, 0, picture.width, picture.height, x, shelf->bottom);
    return Rect{static_cast<float>(x), static_cast<float>(shelf->bottom), static_cast<float>(picture.width),
                static_cast<float>(picture.height)};
}

GlyphAtlas::Shelf* GlyphAtlas::FindShelf(int width, int height)
{
    constexpr int kStep = 8; // heights are rounded up to it
    const int shelfHeight = (height + kStep - 1) / kStep * kStep;
    for (Shelf& shelf : m_shelves)
        if (shelf.height == shelfHeight && shelf.used + width <= kWidth) return &shelf;
    const int bottom = m_shelves.back().bottom + m_shelves.back().height;
    if (width > kWidth || bottom + shelfHeight > kLastHeight) return nullptr;
    return &m_shelves.emplace_back(bottom, shelfHeight, 0);
}

void GlyphAtlas::Grow()
{
    const std::shared_ptr<Texture> old = m_texture;
    m_texture = std::make_shared<Texture>(kWidth, 2 * old->Height(), TextureFormat::Alpha8);
    m_texture->Copy(*old, 0, 0, old->Width(), old->Height(), 0, 0);
}

} // namespace zolt::host
