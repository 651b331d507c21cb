#pragma once

#include <array>
#include <cstdint>
#include <utility>

/// The sounds that the code uses: keys of the table Voice.
namespace zolt::GeSoundID {

#define SOUND_IDS(V)                                                                                         \
    V(ESI_BGM_LOGIN, 8026)                                                                                   \
    V(ESI_BGM_TOWN, 8033)                                                                                    \
    V(ESI_BGM_TOWN_ROOM, 8031)                                                                               \
    V(ESI_BGM_SELECT, 8031)                                                                                  \
    V(ESI_BGM_ANIM, 8050)                                                                                    \
    V(ESI_GAME_START, 10036)                                                                                 \
    V(ESI_LEVEL_UP, 10045)                                                                                   \
    V(ESI_LEVELTASK_FINISH, 10116)                                                                           \
    V(ESI_GAME_WIN, 10117)                                                                                   \
    V(ESI_GAME_LOSE, 10118)                                                                                  \
    V(EST_UIMINIMAP_SIGNAL, 10119)                                                                           \
    V(ESI_RECOMMEND_BUTTON_DOWN, 10029)                                                                      \
    V(ESI_GOLD, 10042)                                                                                       \
    V(ESI_STRENGTHEN_SUCCESS, 10124)                                                                         \
    V(ESI_STRENGTHEN_FAILED, 10128)                                                                          \
    V(ESI_ATTACK_BOSS, 10178)                                                                                \
    V(ESI_TOWER_DEFENSE, 10059)                                                                              \
    V(ESI_SKILL_LEVEL_UP, 10029)                                                                             \
    V(ESI_BASE_BOMB, 10137)                                                                                  \
    V(ESI_MATCH_SUCCESS, 10138)                                                                              \
    V(ESI_BEDAMAGE1, 10161)                                                                                  \
    V(ESI_BEDAMAGE2, 10162)                                                                                  \
    V(ESI_BEDAMAGE3, 10163)                                                                                  \
    V(ESI_BEDAMAGE4, 10164)                                                                                  \
    V(ESI_BEDAMAGE5, 10165)                                                                                  \
    V(ESI_NOTICE_RUNE, 11342)                                                                                \
    V(ESI_ATTACK_TOWER, 11343)                                                                               \
    V(ESI_ATTACK_BASE, 11344)                                                                                \
    V(ESI_ATTACK_HERO, 11345)                                                                                \
    V(ESI_PROTECT_TOWER, 11346) V(ESI_PROTECT_BASE, 11347) V(ESI_PROTECT_HERO, 11348)

#define SOUND_ID(Name, id) inline constexpr uint32_t Name = id;
SOUND_IDS(SOUND_ID)
#undef SOUND_ID

inline constexpr uint32_t kOwnHorn = 10174, kEnemyHorn = 10175;

/// The sound of each kind of signal on the map.
inline constexpr std::array<std::pair<int, uint32_t>, 4> ESI_SIGNAL{
    {{1, 10123}, {3, 10122}, {2, 10121}, {4, 10120}}};

inline constexpr std::array<uint32_t, 7> ESI_QUICKMESSAGE_SOUNDIDLIST{10130, 10131, 10132, 10133,
                                                                      10134, 10135, 10136};

constexpr bool TryGetQuickMessageSoundId(int index, uint32_t& soundId)
{
    if (index < 0 || std::cmp_greater_equal(index, ESI_QUICKMESSAGE_SOUNDIDLIST.size())) return false;
    soundId = ESI_QUICKMESSAGE_SOUNDIDLIST[static_cast<size_t>(index)];
    return true;
}

} // namespace zolt::GeSoundID
