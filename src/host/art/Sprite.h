#pragma once

#include "base/containers/OrderedMap.h"
#include "host/art/Texture.h"
#include "host/scene/Field.h"

#include <memory>

namespace zolt::host {

struct AssetFile;

/// A part of a texture that is shown by itself. Every picture file is also a sprite. A file "*.sprite" beside
/// the picture can set rect, pivot, border and pixelsPerUnit, or texture for another picture.
struct Sprite : Asset
{
    std::shared_ptr<Texture> texture;
    Rect rect;                 // in pixels, from the lower left corner of the texture
    Vector2 pivot{0.5f, 0.5f}; // as a share of the rectangle
    Vector4 border;            // left, bottom, right, top: what a sliced image doesn't stretch
    float pixelsPerUnit = 100;

    /// The rectangle, as shares of the texture's width and height.
    Rect UvRect() const
    {
        if (!texture) return {0, 0, 1, 1};
        const float width = static_cast<float>(texture->Width());
        const float height = static_cast<float>(texture->Height());
        return {rect.x / width, rect.y / height, rect.width / width, rect.height / height};
    }

    void TakeWholeTexture();
    /// The lines that enclose the opaque pixels, in shares of the rectangle. A point is inside when its dot
    /// product with (x, y) is at most z for all lines. Computed at the first call.
    std::span<const Vector3> Outline() const;

    static std::shared_ptr<Sprite> Read(const AssetFile& file);
    /// Finds a sprite by the path of its atlas and its name: "UITex/Atlas/Common/star". The resource store
    /// also finds sprites in this way.
    static std::shared_ptr<Sprite> FindInAtlas(const std::string& path);
    /// Finds a sprite by its path in the resource store. "UITex/Atlas/" may be left out: "Common/star".
    static std::shared_ptr<Sprite> Find(const std::string& path);

private:
    mutable std::vector<Vector3> m_outline;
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

/// Sprites by name, which share a texture. A file "*.atlas" describes how they are drawn (content/README.md),
/// or where they are on a picture:
///
///     sprite coin { size = 32 32, disc { color = $gold } }
///     texture = "UITex/Common"         # without it, the picture beside the file
///     sprite button { rect = 0 0 64 32, border = 8 }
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
