#pragma once

#include "base/OrderedMap.h"
#include "host/draw/Texture.h"

#include <memory>

namespace zolt::host {

/// A part of a texture, made to be shown by itself.
struct Sprite : Asset
{
    std::shared_ptr<Texture> texture;
    Rect rect;                 // in pixels, from the lower left corner of the texture
    Vector2 pivot{0.5f, 0.5f}; // as a share of the rectangle
    Vector4 border;            // left, bottom, right, top: what a sliced image doesn't stretch
    float pixelsPerUnit = 100;

    /// The rectangle in shares of the texture.
    Rect UvRect() const
    {
        if (!texture) return {0, 0, 1, 1};
        const float width = static_cast<float>(texture->Width());
        const float height = static_cast<float>(texture->Height());
        return {rect.x / width, rect.y / height, rect.width / width, rect.height / height};
    }
};

/// Sprites by name that lie on one texture.
struct SpriteAtlas : Asset
{
    OrderedMap<std::string, std::shared_ptr<Sprite>> sprites;

    std::shared_ptr<Sprite> Find(std::string_view spriteName) const
    {
        const auto found = sprites.Find(spriteName);
        return found ? *found : nullptr;
    }
};

} // namespace zolt::host
