/*
 * Holds what the aiming operates share: the slot and skill of a press, the rule for choosing
 * targets, the stick's state and the sending of casts. The press loads the skill, its rule and the
 * zoom settings, so it has to come before the other steps. While the stick aims, a general rule
 * replaces the skill's own. Levels, scope and distance are read from RaceData by slot when asked
 * for, and casts end in GeUtility.
 */
#include "controls/operates/RaceOperate.h"

#include "base/text/Ids.h"
#include "controls/operates/GeUtility.h"
#include "feed/model/MatchFacts.h"
#include "match/motion/Ground.h"
#include "match/units/GeUnit.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableExtension.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/TargetSelectionTable.h"

namespace zolt {

namespace {

// The rule for skills that name none of their own.
constexpr uint32_t kUsualSelection = String2ID("T001");
// The rule in force while the player aims with the stick, whatever the skill.
constexpr uint32_t kStickSelection = String2ID("T002");
constexpr uint32_t kSpecialSkill = String2ID("IC07");

const TargetSelectionTable* FindSelection(uint32_t id) { return TargetSelectionTableMgr::Get().GetTable(id); }

/// Whether this hero chooses the targets of this skill by the rules of the special skill.
bool AimsAsSpecialSkill(uint32_t hero, uint32_t originSkill)
{
    // Both must match: the hero's type and the origin of the skill.
    constexpr uint32_t kHeroes[] = {String2ID("U019"), String2ID("U020"), String2ID("U060")};
    constexpr uint32_t kSkills[] = {String2ID("IA52"), String2ID("D026")};
    return std::ranges::count(kHeroes, hero) > 0 && std::ranges::count(kSkills, originSkill) > 0;
}

} // namespace

// Both rows are looked up once for the operate's lifetime. Either may be null, which the functions
// that use them check.
RaceOperate::RaceOperate()
    : m_specialSkillTable(SkillTableMgr::Get().GetTable(kSpecialSkill)),
      m_defaultSelection(FindSelection(kStickSelection))
{
}

bool RaceOperate::IsMapCastOperate() const { return OperateType == SKILL_OPERATETYPE_MAPSKILL; }

void RaceOperate::OnTouchBegin(int operateIndex, AttackFromType attackFromType)
{
    m_skillAutoTarget = -1;
    m_isValid = true;
    m_spellToSelf = false;
    // The slot must be set before SlotSkill is called below, as that reads it.
    m_logicIndex = operateIndex;
    m_attackFromType = attackFromType;

    m_skillID = m_autoTargetSkillID = RaceData().GetSkillIDAt(operateIndex, -1);
    m_skillTable = SlotSkill();
    const uint32_t own = m_skillTable ? m_skillTable->uiTargetSelectionID : 0;
    // This call may replace m_autoTargetSkillID, so it comes after that field got the slot's
    // skill.
    m_selection = FindSelection(CheckSpecialTargetSelection(own ? own : kUsualSelection));
    m_zoom.Read(m_selection);
}

uint32_t RaceOperate::CheckSpecialTargetSelection(uint32_t selection)
{
    const GeUnit* self = ControlledUnit();
    if (!self || m_isStickControl) return selection;

    if (m_specialSkillTable && m_specialSkillTable->uiTargetSelectionID &&
        AimsAsSpecialSkill(self->GetTypeID(), GetOriginTypeID(m_skillTable))) {
        // Targets are now searched as if for the special skill, while the cast still uses the
        // slot's own.
        m_autoTargetSkillID = kSpecialSkill;
        return m_specialSkillTable->uiTargetSelectionID;
    }
    if (m_autoTargetSkillID != static_cast<int>(String2ID("IA25"))) return selection;
    // For this skill the player's cast setting chooses the rule: 0 and 1 have their own, and other
    // values keep the one passed in.
    switch (GlobalData().GetSettingSetCast()) {
    case 0:
        return String2ID("T080");
    case 1:
        return String2ID("T009");
    default:
        return selection;
    }
}

void RaceOperate::SetStickControl(bool isControlled)
{
    // The zoom reacts only when the control changes, so repeated calls don't restart it. Slot 0
    // and a missing slot use the first level.
    if (isControlled && !m_isStickControl) m_zoom.ZoomOut(m_logicIndex < 1 ? 0 : LevelIndex());
    // A valid release waits for the delay after a cast, an invalid one for that after a cancel.
    if (!isControlled && m_isStickControl) m_zoom.Return(m_isValid);
    m_skillAutoTarget = -1;
    m_isStickControl = isControlled;
}

void RaceOperate::SetTargetDirection(float radians)
{
    m_targetDirection = radians + RaceData().GetRaceRollCameraDegree();
}

const SkillTable* RaceOperate::SlotSkill() const
{
    return zolt::GetSkillTable(static_cast<uint32_t>(SlotSkillID()));
}

int RaceOperate::SlotSkillID() const { return RaceData().GetSkillIDAt(m_logicIndex, -1); }

// Level 1 gives 0, and an unknown level gives -2, so callers limit it before they use it as an
// index.
int RaceOperate::LevelIndex() const { return RaceData().GetSkillLevelAt(m_logicIndex, -1) - 1; }

float RaceOperate::GetEffectScope() const
{
    return static_cast<float>(RaceData().GetEffectScope(m_logicIndex, -1));
}

float RaceOperate::GetSpellDistance() const
{
    return static_cast<float>(RaceData().GetSpellDistance(m_logicIndex, -1));
}

int RaceOperate::AlertMargin() const
{
    if (!m_skillTable) return 0;
    // A level without an entry gets 200, and a negative entry counts as 0, which GetSkillTarget
    // relies on for its clamp.
    return std::max(m_skillTable->iSkillAlertDistance.At(std::max(LevelIndex(), 0), 200), 0);
}

float RaceOperate::GetAutoSpellDistance(float distance) const
{
    const TargetSelectionTable* rule = GetSkillTargetSelection();
    // The rule can only shorten the distance: a limit of 600 turns 900 into 600 and leaves 500
    // alone. Zero or less means no limit.
    return rule && rule->iSpellDistance > 0 ? std::min(distance, static_cast<float>(rule->iSpellDistance))
                                            : distance;
}

const TargetSelectionTable* RaceOperate::GetSkillTargetSelection() const
{
    return m_isStickControl ? m_defaultSelection : m_selection;
}

bool RaceOperate::HasTargetPosType(uint32_t mask, bool checksControl) const
{
    // Without checksControl the skill's own rule is asked even while the stick aims.
    const TargetSelectionTable* rule = checksControl ? GetSkillTargetSelection() : m_selection;
    return rule && rule->uiSkillTargetPosType & mask;
}

Vector2 RaceOperate::CalculateTargetPos(Vector2 from, float distance) const
{
    // The ratio scales the distance, so 800 at a ratio of 0.5 gives a point 400 away.
    return from + Heading(m_targetDirection) * distance * m_positionRatio;
}

float RaceOperate::GetCastFace(const GeUnit& self) const
{
    // The movement stick gives the face only if the rule wants it and the stick is in use;
    // otherwise the hero's own face counts.
    const bool followsStick =
        HasTargetPosType(TARGETSELECTION_SKILLTARGETPOSTYPE_JOYDIRECTION) && RaceData().IsInJoyStick();
    return followsStick ? RaceData().GetSelfJoyFace() : self.GetFace();
}

int RaceOperate::GetCastCenterID() const
{
    constexpr int kCastAroundAnother = String2ID("SX95");
    const GeUnit* self = ControlledUnit();
    // Returns 0 for other skills or without a hero. The skill is the one stored at the press, not
    // the one now in the slot.
    return self && m_skillID == kCastAroundAnother ? self->UserData.GetUD_Int(UDK_YD57_YD58_TARGET) : 0;
}

bool RaceOperate::CastAtUnit(int unit, bool isAutoSelected, Vector2 point) const
{
    return GeUtility::SendUnitSpell(m_logicIndex, unit, isAutoSelected, point, 0, TargetType::Unit,
                                    m_attackFromType);
}

bool RaceOperate::CastAtPoint(Vector2 point, bool isAutoSelected, int unit) const
{
    // The unit's id is sent along, but the type Range makes this a cast at the point.
    return GeUtility::SendUnitSpell(m_logicIndex, unit, isAutoSelected, point, 0, TargetType::Range,
                                    m_attackFromType);
}

} // namespace zolt
