#include "match/map/MatchSprites.h"

#include "core/log/Q7Debug.h"
#include "core/resources/GameResource.h"
#include "host/art/Sprite.h"

namespace zolt {

MatchSprites::Sprite MatchSprites::GetHeroBigHeadSprite(std::string_view name)
{
    if (const Sprite* known = m_BigHeadImage.Find(name)) return *known;
    Q7Debug::Log(Format("该资源没有预加载{0}", name));
    return m_BigHeadImage[std::string(name)] = GameResource::Load<host::Sprite>("UITex/HeroBigHead", name);
}

MatchSprites::Sprite MatchSprites::GetRaceAtlasSprite(std::string_view name)
{
    if (const Sprite* known = m_RaceAtlasSprite.Find(name)) return *known;
    return m_RaceAtlasSprite[std::string(name)] = GameResource::LoadSprite(GameResource::ATLAS_RACE, name);
}

MatchSprites::Sprite MatchSprites::GetWriteSprite()
{
    if (!m_WhiteSprite) m_WhiteSprite = GameResource::LoadSprite(GameResource::ATLAS_COMMON, "white");
    return m_WhiteSprite;
}

void MatchSprites::Release()
{
    m_BigHeadImage.Clear();
    m_RaceAtlasSprite.Clear();
    m_WhiteSprite = nullptr;
}

} // namespace zolt
