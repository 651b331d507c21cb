#include "feed/link/ClientCommand.h"

#include "base/Log.h"
#include "base/math/Bytes.h"
#include "feed/link/NetMgr.h"
#include "feed/link/RaceCommand.h"

#include <array>

namespace zolt {

namespace {

/// Sends the head of a command and its values, one after the other.
template<class... Values>
bool Send(SeRaceCmdType command, Values... values)
{
    std::array<uint8_t, sizeof(uint32_t) + (sizeof(Values) + ...)> bytes;
    auto end = bytes.begin();
    const auto put = [&end](auto value) { end = std::ranges::copy(BitConverter::GetBytes(value), end).out; };
    put(GeRaceCmd{.dwCmd = static_cast<uint32_t>(command)}.Pack());
    (put(values), ...);

    bool isSent = false;
    guarded("race command",
            [&] { isSent = NetMgr::Instance().Send(NET_RACESERVER, CMD_CR_RACECMD, bytes, GNET_SOCK_NULL); });
    return isSent;
}

} // namespace

bool ClientCommand::SendUnitDirectMove(int, float angle) { return Send(SRC_HERO_DIRECT_MOVE, angle); }

bool ClientCommand::SendHeroAttackPos(int, int targetX, int targetY, uint8_t attackType)
{
    return Send(SRC_HERO_ATTACK_POS, static_cast<int16_t>(targetX), static_cast<int16_t>(targetY),
                attackType);
}

bool ClientCommand::SendHeroAttackUnit(int, int targetId) { return Send(SRC_HERO_ATTACK_UNIT, targetId); }

bool ClientCommand::SendUnitSpell(int unitId, uint8_t skillPos, int targetId, int16_t x, int16_t y, int,
                                  uint8_t targetType, uint8_t isAutoSelect, int skillTypeId, uint8_t itemPos)
{
    if (targetId >= 1)
        return Send(SRC_UNIT_SPELL, unitId, skillTypeId, skillPos, targetType, isAutoSelect, itemPos,
                    targetId);
    return Send(SRC_UNIT_SPELL, unitId, skillTypeId, skillPos, targetType, isAutoSelect, itemPos, x, y);
}

bool ClientCommand::SendUnitLearnSkill(int unitId, uint8_t learnPos, int skillId)
{
    return Send(SRC_UNIT_LEARN_SKILL, unitId, learnPos, skillId);
}

bool ClientCommand::SendPlayerTuoGuan(int seat) { return Send(SRC_PLAYER_TUOGUAN, seat); }

} // namespace zolt
