#pragma once

#include <cstdint>

namespace zolt {

/// What the player does, as commands to the race server. False when the library refuses one. Places
/// are in centimetres.
struct ClientCommand
{
    /// Moves until told otherwise; 2^65 as angle stops.
    static bool SendUnitDirectMove(int unitId, float angle);
    static bool SendHeroAttackPos(int unitId, int targetX, int targetY, uint8_t attackType);
    static bool SendHeroAttackUnit(int unitId, int targetId);
    /// At a unit, or at a place when the target's id is 0.
    static bool SendUnitSpell(int unitId, uint8_t skillPos, int targetId, int16_t x, int16_t y, int queue,
                              uint8_t targetType, uint8_t isAutoSelect, int skillTypeId, uint8_t itemPos);
    static bool SendUnitLearnSkill(int unitId, uint8_t learnPos, int skillId);
    static bool SendPlayerTuoGuan(int seat);
};

} // namespace zolt
