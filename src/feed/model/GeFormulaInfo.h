#pragma once

#include "base/math/Geometry.h"

#include <array>
#include <cstdint>
#include <string_view>
#include <vector>

namespace zolt {

/// Two corners of the area of a monster camp, in centimetres of the match.
struct MonsterPointConfig
{
    float x1 = 0, y1 = 0, x2 = 0, y2 = 0;

    bool operator==(const MonsterPointConfig&) const = default;
};

/// Numbers of a map that its designers can set in its configuration text.
class GeFormulaInfo
{
public:
    static constexpr int HERO_MAX_LEVEL = 50;

    void Reset() { *this = GeFormulaInfo(); }
    /// Reads the configuration of a map; a map without one has the common values.
    void InitConfigLevelExp(int mapId);
    /// An error ends the reading. Values that were read before it stay.
    void Read(std::string_view text);

    /// The experience that a hero needs for a level.
    int GetLevelUpExp(int heroLevel, uint32_t mapId) const;
    int GetBuyLiveGold() const { return m_buyLiveGold; }
    float GetCameraFixedPosX() const { return m_cameraFixedPos.x; }
    float GetCameraFixedPosY() const { return m_cameraFixedPos.y; }
    const std::vector<MonsterPointConfig>& GetMonsterPointConfigs() const { return m_monsterConfig; }
    bool IsInRuneArea(Vector2 position, float distance) const;

    std::vector<Vector2> RunePos;

private:
    void Apply(int kind, const std::vector<std::string_view>& fields);

    std::array<int, HERO_MAX_LEVEL> m_levelExp{}; // 0 for levels that the map doesn't set
    std::vector<MonsterPointConfig> m_monsterConfig;
    Vector2 m_cameraFixedPos;
    int m_buyLiveGold = 0;
};

} // namespace zolt
