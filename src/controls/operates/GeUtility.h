#pragma once

#include "base/math/Geometry.h"
#include "controls/operates/OperateTypes.h"
#include "match/dispatch/TeamSignal.h"

#include <string_view>

namespace zolt {

/// How what the player does with skills, items and signals leaves the client.
struct GeUtility
{
    /// The one way of a cast from a slot into the match. False when it is refused. The point is cut to whole
    /// centimetres, and to what the command can carry.
    static bool SendUnitSpell(int slot, int targetId, bool isAutoSelected, Vector2 point, int skillTypeId,
                              TargetType targetType, AttackFromType from);
    /// The rules that single skills have of their own. A refusal shows its tip.
    static bool UnitCanUseSkill(int slot, int skillTypeId, Vector2 point);

    /// Learns the skill of a slot.
    static void UISkillButton_OnClick_AddBtn(int slot);

    // These go through the scripts.
    static void UISignalPanel_SendMapMessage(GE_PLAYER_MESSAGE_TYPE type, SignalMessageType kind,
                                             int targetId, int16_t x, int16_t y);
    /// Tells the team in how many seconds a skill is ready.
    static void UIRaceSkillButtonOperator_SendMessage(int16_t slot, int16_t seconds);
    static void UIRecommentButton_OnClick_SelectXuYuan(int value, std::string_view command);
    static void SendUnitSwapItem(int from, int to);
};

} // namespace zolt
