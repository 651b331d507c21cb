#pragma once

#include "base/containers/OrderedMap.h"
#include "host/art/Texture.h"

#include <memory>
#include <optional>

namespace zolt {

/// The corners of a sprite as shares of its texture, counted from the upper left.
struct UVRect
{
    Vector2 LT, RT, LB, RB;
};

/// An atlas that a property list describes. One that can't be read is reported and has no sprites.
class PListTexture
{
public:
    explicit PListTexture(std::string_view file);

    const std::shared_ptr<host::Texture>& Texture() const { return m_texture; }
    /// The name may leave out the ending of a picture.
    std::optional<UVRect> GetTextureUV(std::string_view sprite) const;

private:
    std::shared_ptr<host::Texture> m_texture;
    OrderedMap<std::string, Rect> m_frames; // in pixels
};

} // namespace zolt
