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

/// The sprites that units and windows ask for by name, kept for the length of a match. The preloader fills
/// in what it can foresee.
class MatchSprites : public Singleton<MatchSprites>
{
public:
    using Sprite = std::shared_ptr<host::Sprite>;

    /// A portrait; null when there is none of that name.
    Sprite GetHeroBigHeadSprite(std::string_view name);
    Sprite GetRaceAtlasSprite(std::string_view name);
    /// A plain white one.
    Sprite GetWriteSprite();

    void Release();

private:
    OrderedMap<std::string, Sprite> m_bigHeadImage;
    OrderedMap<std::string, Sprite> m_raceAtlasSprite;
    Sprite m_whiteSprite;
};

} // namespace zolt
