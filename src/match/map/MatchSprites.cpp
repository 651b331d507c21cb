#include "match/map/MatchSprites.h"

#include "core/log/Q7Debug.h"
#include "core/resources/GameResource.h"
#include "host/art/Sprite.h"

namespace zolt {

MatchSprites::Sprite MatchSprites::GetHeroBigHeadSprite(std::string_view name)
{
    if (const Sprite* known = m_bigHeadImage.Find(name)) return *known;
    Q7Debug::Log(Format("该资源没有预加载{0}", name));
    return m_bigHeadImage[std::string(name)] = GameResource::Load<host::Sprite>("UITex/HeroBigHead", name);
}

MatchSprites::Sprite MatchSprites::GetRaceAtlasSprite(std::string_view name)
{
    if (const Sprite* known = m_raceAtlasSprite.Find(name)) return *known;
    return m_raceAtlasSprite[std::string(name)] = GameResource::LoadSprite(GameResource::ATLAS_RACE, name);
}

MatchSprites::Sprite MatchSprites::GetWriteSprite()
{
    if (!m_whiteSprite) m_whiteSprite = GameResource::LoadSprite(GameResource::ATLAS_COMMON, "white");
    return m_whiteSprite;
}

void MatchSprites::Release()
{
    m_bigHeadImage.Clear();
    m_raceAtlasSprite.Clear();
    m_whiteSprite = nullptr;
}

} // namespace zolt
