#pragma once

#include "match/parts/UnitAction.h"
#include "match/parts/UnitAttachments.h"
#include "match/parts/UnitBody.h"
#include "match/parts/UnitBuffs.h"
#include "match/parts/UnitMarks.h"
#include "match/parts/UnitMover.h"
#include "match/parts/UnitSight.h"
#include "match/parts/UnitTint.h"
#include "match/parts/UnitVoice.h"
#include "match/registry/GeEntityMgr.h"
#include "match/units/UnitState.h"
#include "match/units/UnitUserData.h"

#include <memory>
#include <optional>

namespace zolt {

namespace host {
class Sprite;
}

/// Shows one unit of the match: it has the unit's state, and a part for each aspect of its look. The objects
/// are reused for later units, so store a unit's id or a Ref. UnitTargets.h has the rules about who may
/// attack whom.
class GeUnit final : public UnitState, public GeSingleLinkEntity
{
public:
    GeUnit() = default;
    GeUnit(const GeUnit&) = delete;
    GeUnit* AsGeUnit() override { return this; }

    UnitBody Body{*this};
    UnitMover Mover{*this};
    UnitAction Action{*this};
    UnitTint Tint{*this};
    UnitAttachments Attachments{*this};
    UnitBuffs Buffs{*this};
    UnitMarks Marks{*this};
    UnitVoice Voice{*this};
    UnitSight Sight{*this};
    UnitUserData UserData{*this};

    // Creation, updates and removal; the registry calls these

    void Reuse(int logicId);
    /// Creates the unit's actors on the ground. Returns false when the table has no row for the type.
    bool AddNewActor(int logicId, uint32_t type, float x, float y, float z, float face, int player);
    void Dispose();
    /// Resets the unit's state but for its place, camp and player; the next records fill it again.
    void OnRelinkBegin();
    void MorphOP(uint32_t type);

    void LogicUpdateUnitDataWithContext(const UpdateUnitDataContext& context, const BeShareUnitData& record,
                                        bool isNew);
    /// Called every logic frame: moves the unit.
    void LogicUpdateWithContext(const UnitUpdateContext& context, int milliseconds);
    /// Called every logic frame: does the slower updates, which only some of the units get in each frame.
    /// Units on the screen and near the watch point get them more often.
    void LogicUpdateWithContext_UpdateOnce(const UnitUpdateContext& context, Vector2 watchPoint);
    /// Called every display frame. Units other than heroes skip frames while they stand or attack.
    void ShowUpdate(const UpdateUnitClientShowContext& context, float milliseconds);
    void UpdateUnitClientShowWithContext(const UpdateUnitClientShowContext& context, float milliseconds);
    void ClientUpdateMPAndHP();

    void ForceLogicUpdateNextFrame() { m_pace.forcesLogic = true; }
    bool GetNeedForceUpdateShow() const { return m_pace.forcesShow; }
    void SetNeedForceUpdateShow(bool forces) { m_pace.forcesShow = forces; }
    // The milliseconds that have passed since the last display frame that wasn't skipped, and since the last
    // slow update
    float GetClientShowDeltaTime() const { return m_pace.showTime; }
    void SetClientShowDeltaTime(float time) { m_pace.showTime = std::max(time, 0.0f); }
    int GetLogicUpdateDeltaTime() const { return m_pace.logicTime; }
    void SetLogicUpdateDeltaTime(int time) { m_pace.logicTime = std::max(time, 0); }

    // Flags that change the unit's look

    void SetFlag(uint32_t flags);
    void SetClientFlag(uint32_t flags);
    void SetUnitCarryFlag(uint32_t flags);
    /// Shows or hides the unit's actors and everything attached to them.
    void SetVisible(bool isVisible);

    // General questions

    float GetDisplayX() const override { return Mover.Shown().x; }
    float GetDisplayY() const override { return Mover.Shown().y; }
    Vector3 GetDisplayPosition() const { return {GetDisplayX(), GetDisplayY(), GetZ()}; }
    bool IsShow(bool ignoreDeath) const { return (ignoreDeath || !IsDead()) && Sight.IsShown(); }
    bool IsShowHpBar();
    bool IsOutScreen() const;
    /// Whether the unit is dead and its death animation is over.
    bool IsDeathOk() const;
    bool IsDeathOkWithGameTime(int time) const { return m_iDeathStartTime + Action.GetDeathTime() < time; }
    int AIGetType() const; // BeUnitAIType
    bool TryGetUnitTableIconSprite(std::shared_ptr<host::Sprite>& sprite) const;

    void SetVision(void* vision) override { Sight.SetVision(vision); }
    void SimulateMove(float direction) override { Mover.SimulateMove(direction); }
    void TouchSelected(int marks) override { Marks.TouchSelected(marks); }
    void TouchUnSelected(int marks) override { Marks.TouchUnSelected(marks); }

private:
    /// Says when the updates that aren't done in every frame are due.
    struct Pace
    {
        bool forcesLogic = false;
        bool forcesShow = false;
        int logicTime = 0; // since the last refresh
        float showTime = 0;
        std::optional<int> regeneratedAt = {}; // the match time of the last regeneration
    };

    void DropTargetIfInvalid(const UnitUpdateContext& context);
    void Refresh(const UnitUpdateContext& context);
    void RemoveCorpse(float milliseconds);

    Pace m_pace;
    int m_logicFrames = 0; // isn't reset when the object is reused
};

/// The unit that the local player controls, or null while the scene doesn't show it.
GeUnit* ControlledUnit();

} // namespace zolt
