#pragma once

#include "base/Singleton.h"
#include "base/containers/OrderedMap.h"

#include <memory>
#include <string>
#include <string_view>

namespace zolt {

namespace host {
class Sprite;
}

/// The sprites that units and windows request by name, kept until the match ends. The preloader loads those
/// that will be needed.
class MatchSprites : public Singleton<MatchSprites>
{
public:
    using Sprite = std::shared_ptr<host::Sprite>;

    /// A hero's portrait, or null when there is no sprite with this name.
    Sprite GetHeroBigHeadSprite(std::string_view name);
    Sprite GetRaceAtlasSprite(std::string_view name);
    /// A plain white sprite.
    Sprite GetWriteSprite();

    void Release();

private:
    OrderedMap<std::string, Sprite> m_bigHeadImage;
    OrderedMap<std::string, Sprite> m_raceAtlasSprite;
    Sprite m_whiteSprite;
};

} // namespace zolt
