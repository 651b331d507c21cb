#pragma once

#include "base/containers/OrderedMap.h"
#include "host/art/Texture.h"

#include <memory>
#include <optional>

namespace zolt {

/// The corners of a sprite as shares of its texture, counted from the upper left.
struct PUVRect
{
    Vector2 LT, RT, LB, RB;
};

/// An atlas that a property list describes. If the list or the texture can't be read, an error is logged and
/// the atlas has no sprites. Throws for a malformed entry.
class PListTexture
{
public:
    explicit PListTexture(std::string_view file);

    const std::shared_ptr<host::Texture>& Texture() const { return m_texture; }
    /// The sprite's name may be without the file extension.
    std::optional<PUVRect> GetTextureUV(std::string_view sprite) const;

private:
    std::shared_ptr<host::Texture> m_texture;
    OrderedMap<std::string, Rect> m_frames; // the sprites' areas in pixels
};

} // namespace zolt
