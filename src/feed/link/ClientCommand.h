#pragma once

#include <cstdint>

namespace zolt {

/// Sends the player's actions to the race server as commands. False when the library refuses one. Places are
/// in centimetres.
struct ClientCommand
{
    /// Moves the hero until the next command; the angle 2^65 stops it.
    static bool SendUnitDirectMove(int unitId, float angle);
    static bool SendHeroAttackPos(int unitId, int targetX, int targetY, uint8_t attackType);
    static bool SendHeroAttackUnit(int unitId, int targetId);
    /// Casts a skill at a unit, or at a place when targetId is 0.
    static bool SendUnitSpell(int unitId, uint8_t skillPos, int targetId, int16_t x, int16_t y, int queue,
                              uint8_t targetType, uint8_t isAutoSelect, int skillTypeId, uint8_t itemPos);
    static bool SendUnitLearnSkill(int unitId, uint8_t learnPos, int skillId);
    static bool SendPlayerTuoGuan(int seat);
};

} // namespace zolt
