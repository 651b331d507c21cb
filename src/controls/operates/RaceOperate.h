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

/// Converts the touches on one slot into marks on the ground and, at the end, into a command. A button calls:
///
///     press    OnTouchBegin, after RaceOperateMgr::SetCurrentOperate
///     drag     SetStickControl(true), SetPositionRatio, SetTargetDirection, SetCurrentOperateValid,
///              SetSpellToSelf
///     release  OnTouchEnd, SetStickControl(false)
///     cancel   Reset, SetStickControl(false)
///
/// The base class shows and sends nothing. It is used itself for types that need no operate.
class RaceOperate : public Living
{
public:
    RaceOperate();
    virtual ~RaceOperate() = default;

    /// The type under which the operate is registered.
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

    // The state of the skill stick
    virtual void SetStickControl(bool isControlled);
    bool GetStickControl() const { return m_isStickControl; }
    /// Radians on the screen; the camera's roll is added.
    void SetTargetDirection(float radians);
    void SetPositionRatio(float ratio) { m_positionRatio = std::min(ratio, 1.0f); }
    /// False while the finger is over the cancel area.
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
    /// The skill that is in the slot now, which may have changed since the press. Null if it has no row.
    const SkillTable* SlotSkill() const;
    int SlotSkillID() const;
    /// The index in the skill's lists of values; -1 while the skill isn't learned.
    int LevelIndex() const;

    // Centimetres
    float GetEffectScope() const;
    virtual float GetSpellDistance() const;
    float GetAlertDistance() const { return GetSpellDistance() + static_cast<float>(AlertMargin()); }
    /// The distance beyond the skill's range in which it still looks for targets.
    int AlertMargin() const;
    float GetAutoSpellDistance(float distance) const;

    /// The skill's own rule, or the default rule while the stick aims. May be null.
    const TargetSelectionTable* GetSkillTargetSelection() const;
    /// Whether the rule has one of the bits of M_TARGETSELECTIONTABLE_SKILLTARGETPOSTYPE. Without
    /// checksControl this uses the skill's own rule even while the stick aims.
    bool HasTargetPosType(uint32_t mask, bool checksControl = true) const;

    /// The point in the stick's direction, within a distance.
    Vector2 CalculateTargetPos(Vector2 from, float distance) const;
    /// The direction of a cast without a target.
    float GetCastFace(const GeUnit& self) const;
    /// The unit around which the skill is cast instead of the hero, or 0.
    int GetCastCenterID() const;

    // Both return false when the cast is refused.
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
