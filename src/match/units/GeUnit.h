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

/// How a unit thinks.
enum BeUnitAIType : int32_t
{
    BUAT_HERO = 0,
    BUAT_SOLDIER = 1,
    BUAT_TOWER = 3,
    BUAT_MONSTER = 4,
    BUAT_BOSS = 5,
    BUAT_NOAI = 6
};

/// The view of one unit of the match: its state, and the parts that show it. Views are used again and
/// again, each time with a new life, so keep a unit by its id or by a Ref. Who may be whose target is in
/// UnitTargets.h.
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

    // Its life, as the registry leads it

    void Reuse(int logicId);
    /// Puts it on the ground. False for a type without a row.
    bool AddNewActor(int logicId, uint32_t type, float x, float y, float z, float face, int player);
    void Dispose();
    /// Forgets its state; the next records build it up again.
    void OnRelinkBegin();
    void MorphOP(uint32_t type);

    void LogicUpdateUnitDataWithContext(const UpdateUnitDataContext& context, const BeShareUnitData& record,
                                        bool bNew);
    /// Every logic frame: walks on.
    void LogicUpdateWithContext(const UnitUpdateContext& context, int milliseconds);
    /// Every logic frame: what is done for a few units at a time, oftener near the watch point.
    void LogicUpdateWithContext_UpdateOnce(const UnitUpdateContext& context, Vector2 watchPoint);
    /// Every display frame. Units other than heroes skip frames while they stand or attack.
    void ShowUpdate(const UpdateUnitClientShowContext& context, float milliseconds);
    void UpdateUnitClientShowWithContext(const UpdateUnitClientShowContext& context, float milliseconds);
    void ClientUpdateMPAndHP();

    void ForceLogicUpdateNextFrame() { m_pace.forcesLogic = true; }
    bool GetNeedForceUpdateShow() const { return m_pace.forcesShow; }
    void SetNeedForceUpdateShow(bool forces) { m_pace.forcesShow = forces; }
    // The milliseconds that wait for the next display frame that isn't skipped, and for the next refresh
    float GetClientShowDeltaTime() const { return m_pace.showTime; }
    void SetClientShowDeltaTime(float time) { m_pace.showTime = std::max(time, 0.0f); }
    int GetLogicUpdateDeltaTime() const { return m_pace.logicTime; }
    void SetLogicUpdateDeltaTime(int time) { m_pace.logicTime = time; }

    // Flags that change how it looks

    void SetFlag(uint32_t flags);
    void SetClientFlag(uint32_t flags);
    void SetUnitCarryFlag(uint32_t flags);
    /// Shows or hides its actors, with all that is attached.
    void SetVisible(bool isVisible);

    // What everybody asks

    float GetDisplayX() const override { return Mover.Shown().x; }
    float GetDisplayY() const override { return Mover.Shown().y; }
    Vector3 GetDisplayPosition() const { return {GetDisplayX(), GetDisplayY(), GetZ()}; }
    bool IsShow(bool ignoreDeath) const { return (ignoreDeath || !IsDead()) && Sight.IsShown(); }
    bool IsShowHpBar();
    bool IsOutScreen() const;
    /// It is dead, and its death animation is over.
    bool IsDeathOk() const;
    bool IsDeathOkWithGameTime(int time) const { return m_iDeathStartTime + Action.GetDeathTime() < time; }
    int AIGetType() const; // BeUnitAIType
    bool TryGetUnitTableIconSprite(std::shared_ptr<host::Sprite>& sprite) const;

    void SetVision(void* vision) override { Sight.SetVision(vision); }
    void SimulateMove(float direction) override { Mover.SimulateMove(direction); }
    void TouchSelected(int marks) override { Marks.TouchSelected(marks); }
    void TouchUnSelected(int marks) override { Marks.TouchUnSelected(marks); }

private:
    /// When the work that is not done in every frame is due.
    struct Pace
    {
        bool forcesLogic = false;
        bool forcesShow = false;
        int logicTime = 0; // since the last refresh
        float showTime = 0;
        std::optional<int> regeneratedAt = {}; // since its first record
    };

    void DropTargetIfInvalid(const UnitUpdateContext& context);
    void Refresh(const UnitUpdateContext& context);
    void RemoveCorpse(float milliseconds);

    Pace m_pace;
    int m_logicFrames = 0; // goes on from one life to the next
};

/// Null while the scene doesn't show the unit that the local player controls.
GeUnit* ControlledUnit();

} // namespace zolt
