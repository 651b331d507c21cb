#pragma once

#include "base/containers/OrderedMap.h"
#include "host/art/Texture.h"
#include "host/scene/Field.h"

#include <memory>

namespace zolt::host {

struct AssetFile;

/// A part of a texture, made to be shown by itself. Every picture file is one; a file "*.sprite" beside it
/// may say more: rect, pivot, border, pixelsPerUnit, and texture for a picture elsewhere.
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

    static std::shared_ptr<Sprite> Read(const AssetFile& file);
    /// By its path in the resource store, or that of its atlas with its name behind:
    /// "UITex/Atlas/Common/star".
    static std::shared_ptr<Sprite> Find(const std::string& path);
};

template<>
struct FieldValue<std::shared_ptr<Sprite>> : detail::PlainValue<std::shared_ptr<Sprite>>
{
    static constexpr const char* kExpects = "the path of a sprite";
    static bool Read(const FieldText& text, std::shared_ptr<Sprite>& value)
    {
        value = text.words.size() == 1 ? Sprite::Find(text.words[0]) : nullptr;
        return value != nullptr;
    }
};

/// Sprites by name that lie on one texture. The text form, files "*.atlas":
///
///     texture = "UITex/Common"         # without it, the picture beside the file
///     sprite button { rect = 0 0 64 32, border = 8 8 8 8 }
struct SpriteAtlas : Asset
{
    OrderedMap<std::string, std::shared_ptr<Sprite>> sprites;

    std::shared_ptr<Sprite> Find(std::string_view spriteName) const
    {
        const auto found = sprites.Find(spriteName);
        return found ? *found : nullptr;
    }

    static std::shared_ptr<SpriteAtlas> Read(const AssetFile& file);
};

} // namespace zolt::host
