#pragma once

#include "base/Life.h"
#include "base/math/Geometry.h"
#include "controls/operates/CastZoom.h"
#include "controls/operates/OperateTypes.h"

namespace zolt {

class GeUnit;
struct SkillTable;
struct TargetSelectionTable;
namespace host {
class Node;
}

/// Turns the touches on one slot into marks on the ground and, in the end, into a command. A button calls:
///
///     press    OnTouchBegin, after RaceOperateMgr::SetCurrentOperate
///     drag     SetStickControl(true), SetPositionRatio, SetTargetDirection, SetCurrentOperateValid,
///              SetSpellToSelf
///     release  OnTouchEnd, SetStickControl(false)
///     cancel   Reset, SetStickControl(false)
///
/// The base itself shows nothing and sends nothing; it serves the types that need no more.
class RaceOperate : public Living
{
public:
    RaceOperate();
    virtual ~RaceOperate() = default;

    /// Under which it is registered.
    int OperateType = -1;
    bool IsMapCastOperate() const;

    virtual void OnTouchBegin(int operateIndex, AttackFromType attackFromType);
    virtual void OnTouchEnd() {}
    virtual void OnTouchMove() {}
    virtual void OnTouchPressed(host::Node*) {}
    virtual void Update() {}
    virtual void Reset() {}
    void DeInit() { m_zoom.Stop(); }

    virtual bool IsOperateNeedMana(int /*logicIndex*/) const { return true; }

    // What the skill stick says
    virtual void SetStickControl(bool isControlled);
    bool GetStickControl() const { return m_isStickControl; }
    /// Radians on the screen; the camera's roll is added.
    void SetTargetDirection(float radians);
    void SetPositionRatio(float ratio) { m_positionRatio = std::min(ratio, 1.0f); }
    /// False over the cancel area.
    void SetCurrentOperateValid(bool isValid) { m_isValid = isValid; }
    bool GetCurrentOperateValid() const { return m_isValid; }
    void SetSpellToSelf(bool isSelf) { m_spellToSelf = isSelf; }
    bool GetSpellToSelf() const { return m_spellToSelf; }

    // The slot and its skill, as they were at the press
    int GetLogicIndex() const { return m_logicIndex; }
    int GetSkillID() const { return m_skillID; }
    int GetAutoTargetSkillID() const { return m_autoTargetSkillID; }
    const SkillTable* GetSkillTable() const { return m_skillTable; }

protected:
    /// The skill that the slot holds now, which may have changed since the press. Null without a row.
    const SkillTable* SlotSkill() const;
    int SlotSkillID() const;
    /// Into the skill's lists of values; -1 while it isn't learned.
    int LevelIndex() const;

    // Centimetres
    float GetEffectScope() const;
    virtual float GetSpellDistance() const;
    float GetAlertDistance() const { return GetSpellDistance() + static_cast<float>(AlertMargin()); }
    /// How far beyond its reach the skill looks for targets.
    int AlertMargin() const;
    float GetAutoSpellDistance(float distance) const;

    /// The skill's own rule, or the common one while the stick aims. May be null.
    const TargetSelectionTable* GetSkillTargetSelection() const;
    /// Of M_TARGETSELECTIONTABLE_SKILLTARGETPOSTYPE. Without the check it asks the skill's own rule.
    bool HasTargetPosType(uint32_t mask, bool checksControl = true) const;

    /// Where the stick points, within a distance.
    Vector2 CalculateTargetPos(Vector2 from, float distance) const;
    /// Where a cast without a target goes.
    float GetCastFace(const GeUnit& self) const;
    /// The unit around which the skill is cast in place of the hero, or 0.
    int GetCastCenterID() const;

    // False when the cast is refused.
    bool CastAtUnit(int unit, bool isAutoSelected, Vector2 point = {}) const;
    bool CastAtPoint(Vector2 point, bool isAutoSelected, int unit = 0) const;

    int m_logicIndex = -1;
    AttackFromType m_attackFromType = AttackFromType::ItemSkill;
    bool m_isStickControl = false;
    float m_targetDirection = 0; // radians on the ground
    float m_positionRatio = 0;
    int m_skillAutoTarget = -1;
    bool m_isValid = false;
    bool m_spellToSelf = false;

private:
    uint32_t CheckSpecialTargetSelection(uint32_t selection);

    int m_skillID = -1;
    int m_autoTargetSkillID = -1;
    const SkillTable* m_skillTable = nullptr;
    const TargetSelectionTable* m_selection = nullptr;
    const SkillTable* const m_specialSkillTable;
    const TargetSelectionTable* const m_defaultSelection;
    CastZoom m_zoom;
};

} // namespace zolt
