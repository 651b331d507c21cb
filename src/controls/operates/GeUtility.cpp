/*
 * Checks casts and passes the player's other actions on to the match. A cast is resolved from its
 * slot to a skill, tested against the hero's state and the rules of single skills, turned into a
 * point if the skill flies its full distance, and only then sent. The learning of skills also goes
 * out as a client command, while signals, item swaps and the remaining messages go through the Lua
 * functions.
 */
#include "controls/operates/GeUtility.h"

#include "base/text/Ids.h"
#include "controls/ControlsServices.h"
#include "controls/targets/Directions.h"
#include "core/events/Raise.h"
#include "feed/link/ClientCommand.h"
#include "feed/model/MatchFacts.h"
#include "match/registry/GeUnitMgr.h"
#include "match/registry/MatchUnits.h"
#include "script/CallLuaFunctions.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableExtension.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/TargetSelectionTable.h"

namespace zolt {

namespace {

/// A slot in the form that the command uses: one of the two positions is -1.
struct SlotUse
{
    // A skill of -1 means that the slot holds nothing to cast, and SendUnitSpell refuses it.
    int skill = -1;
    int skillPosition = -1, itemPosition = -1;
};

// Slots count skills from 0 and items from kFirstItemSlot, so item slot 18 becomes item position
// 2. A slot that doesn't fit its kind gives an empty result.
SlotUse Resolve(int slot, AttackFromType from)
{
    if (from == AttackFromType::Skill && slot >= 0)
        return {.skill = RaceData().GetSkillIDAt(slot, -1), .skillPosition = slot};
    if (from != AttackFromType::ItemSkill || slot < kFirstItemSlot) return {};

    const int position = slot - kFirstItemSlot;
    const int type = RaceData().GetItemTypeId(position, -1);
    const ItemTable* item = type >= 1 ? ItemTableMgr::Get().GetTable(static_cast<uint32_t>(type)) : nullptr;
    return {.skill = item ? item->iItemSkill.At(0, -1) : -1, .itemPosition = position};
}

// Skills of this operate type can be cast even while the hero can't be controlled; for others
// either flag is enough to refuse.
bool Obeys(const GeUnit& self, const SkillTable& skill)
{
    return skill.uiOperateType == SKILL_OPERATETYPE_LIJISHIFA ||
           !(self.GetCarryFlag() & (BUCF_CANNOTCONTROL | BUCF_CANNOTCONTROL_SELF));
}

/// Whether the skill always flies its full distance, even if it is cast at a unit.
bool FliesFullDistance(const SkillTable& skill)
{
    if (skill.uiOperateType != SKILL_OPERATETYPE_XIANXING && skill.uiOperateType != SKILL_OPERATETYPE_CHONGCI)
        return false;
    const TargetSelectionTable* rule = TargetSelectionTableMgr::Get().GetTable(skill.uiTargetSelectionID);
    return rule && rule->uiSkillTargetPosType & TARGETSELECTION_SKILLTARGETPOSTYPE_MAXDISTANCECASTTARGET;
}

// Rounds the point as the command will, so that the rules are checked against what is sent and not
// against the finer aim.
Vector2 AsSent(Vector2 point)
{
    return {static_cast<float>(toInt<int16_t>(point.x)), static_cast<float>(toInt<int16_t>(point.y))};
}

bool HasTargetInScope(const GeUnit& self, int slot, int skill)
{
    std::vector<GeUnit*> targets;
    const float scope = static_cast<float>(RaceData().GetEffectScope(slot, -1));
    GeUnitMgr::Instance().GetAreaUnitGroup(targets, self.GetX(), self.GetY(), scope, &self, skill, false);
    return !targets.empty();
}

// The least distance comes from the row by level: level 3 reads index 2, and an unknown level
// reads index 0. Without a row it is 0, so each point passes. Both sides are squared, which saves
// the root.
bool IsFarEnough(const GeUnit& self, int slot, int skill, Vector2 point)
{
    const SkillTable* row = GetSkillTable(static_cast<uint32_t>(skill));
    const float least = row ? row->fValueA.At(std::max(RaceData().GetSkillLevelAt(slot, -1) - 1, 0)) : 0;
    return SquaredDistance(self.GetPosition(), point) >= least * least;
}

int PlayerID() { return static_cast<int>(GlobalData().GetPlayerID()); }

} // namespace

bool GeUtility::SendUnitSpell(int slot, int targetId, bool isAutoSelected, Vector2 point, int skillTypeId,
                              TargetType targetType, AttackFromType from)
{
    const SlotUse use = Resolve(slot, from);
    const SkillTable* skill = use.skill == -1 ? nullptr : GetSkillTable(static_cast<uint32_t>(use.skill));
    const GeUnit* self = ControlledUnit();
    // UnitCanUseSkill comes last because it can show a tip, which should appear only if nothing
    // else refuses the cast.
    if (!skill || !self || !Obeys(*self, *skill) || !UnitCanUseSkill(slot, use.skill, AsSent(point)))
        return false;

    const GeUnit* target = targetType == TargetType::Unit ? FindUnit(targetId) : nullptr;
    // A unit cast becomes a point cast here. With a distance of 900 and a target 300 away, the
    // point lies 900 from the hero in the target's direction, and the target's id is dropped.
    if (target && FliesFullDistance(*skill)) {
        const float distance = static_cast<float>(RaceData().GetSpellDistance(slot, -1));
        point = self->GetPosition() + Heading(ShownDirection(*self, *target)) * distance;
        targetId = 0;
        targetType = TargetType::Range;
    }

    // The position that isn't used is -1, which the cast to uint8_t sends as 255.
    ClientCommand::SendUnitSpell(RaceData().GetCurrentControlID(), static_cast<uint8_t>(use.skillPosition),
                                 targetId, toInt<int16_t>(point.x), toInt<int16_t>(point.y), 0,
                                 static_cast<uint8_t>(targetType), isAutoSelected, skillTypeId,
                                 static_cast<uint8_t>(use.itemPosition));
    // The events are raised only after a cast was sent; a refused one leaves their listeners
    // untouched.
    Raise(events::ResetLastSendJoyTime);
    Raise(events::UI_Skill_Panel_Click_Check_All_Condition, from, use.skillPosition);
    return true;
}

bool GeUtility::UnitCanUseSkill(int slot, int skillTypeId, Vector2 point)
{
    const GeUnit* self = ControlledUnit();
    if (!self) return false;

    switch (static_cast<uint32_t>(skillTypeId)) {
    // These two skills need at least one target within their scope around the hero.
    case String2ID("S206"):
    case String2ID("S282"):
        if (HasTargetInScope(*self, slot, skillTypeId)) return true;
        AddOperateTip(OperateTipConditionType::UnitUseSkillResultType_ERROR_S206);
        return false;
    // These two skills need a point at their least distance or further, and share one tip. Skills
    // without a case are accepted.
    case String2ID("S225"):
    case String2ID("S302"):
        if (IsFarEnough(*self, slot, skillTypeId, point)) return true;
        AddOperateTip(OperateTipConditionType::UnitUseSkillResultType_ERROR_S225);
        return false;
    default:
        return true;
    }
}

void GeUtility::UISkillButton_OnClick_AddBtn(int slot)
{
    // The command names the unit that the player controls now, as casts do.
    ClientCommand::SendUnitLearnSkill(RaceData().GetCurrentControlID(), static_cast<uint8_t>(slot), 0);
}

void GeUtility::UISignalPanel_SendMapMessage(GE_PLAYER_MEESAGE_TYPE type, SignalMessageType kind,
                                             int targetId, int16_t x, int16_t y)
{
    CallLuaFunctions::OnSendMapMessage(PlayerID(), type, static_cast<uint8_t>(kind), targetId, x, y, false);
}

void GeUtility::UIRaceSkillButtonOperator_SendMessage(int16_t slot, int16_t seconds)
{
    CallLuaFunctions::OnSendMapMessageBroadcastSkillOperatorCd(
        PlayerID(), GPMT_SMALL_MAP_NO_EFFECT, static_cast<uint8_t>(SignalMessageType::SkillOperatorCd), slot,
        seconds);
}

void GeUtility::UIRecommentButton_OnClick_SelectXuYuan(int value, std::string_view command)
{
    CallLuaFunctions::OnGuanQiaCheat(value, 0, command);
}

void GeUtility::SendUnitSwapItem(int from, int to)
{
    // Swaps are sent for the local player's logic id, not for the controlled unit.
    CallLuaFunctions::OnSendUnitSwapItem(RaceData().GetLocalPlayerLogicID(), static_cast<uint8_t>(from),
                                         static_cast<uint8_t>(to));
}

} // namespace zolt
