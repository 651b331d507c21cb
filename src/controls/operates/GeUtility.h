#pragma once

#include "base/math/Geometry.h"
#include "controls/operates/OperateTypes.h"
#include "match/dispatch/TeamSignal.h"

#include <string_view>

namespace zolt {

/// Sends the player's actions with skills, items and signals.
struct GeUtility
{
    /// Sends a cast from a slot to the match; all casts go through here. Returns false when it is refused.
    /// The point is truncated to whole centimetres, and limited to the range of the command.
    static bool SendUnitSpell(int slot, int targetId, bool isAutoSelected, Vector2 point, int skillTypeId,
                              TargetType targetType, AttackFromType from);
    /// Checks the special rules of single skills. A refusal shows its tip.
    static bool UnitCanUseSkill(int slot, int skillTypeId, Vector2 point);

    /// Learns the skill of a slot.
    static void UISkillButton_OnClick_AddBtn(int slot);

    // These are sent by the scripts.
    static void UISignalPanel_SendMapMessage(GE_PLAYER_MEESAGE_TYPE type, SignalMessageType kind,
                                             int targetId, int16_t x, int16_t y);
    /// Sends the team a message with the seconds until a skill is ready.
    static void UIRaceSkillButtonOperator_SendMessage(int16_t slot, int16_t seconds);
    static void UIRecommentButton_OnClick_SelectXuYuan(int value, std::string_view command);
    static void SendUnitSwapItem(int from, int to);
};

} // namespace zolt
