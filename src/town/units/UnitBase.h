#pragma once

#include "base/Handler.h"
#include "base/Ref.h"
#include "town/map/TownGrid.h"
#include "town/units/UnitEffects.h"

#include <ShowData.h>

namespace zolt {

namespace host {
class Node;
}

enum TownUnitType : int32_t
{
    TOWNUNIT_TOWN, // a player
    TOWNUNIT_ROOM,
    TOWNUNIT_NPC,
    TOWNUNIT_PlayerNpc,
    TOWNUNIT_ANIM
};

struct TownUnitData
{
    float fPosX = 0, fPosY = 0;
    float fPosZ = 0; // above the ground
    float fTargetX = 0, fTargetY = 0;
    float fScale = 0;
    float fFace = 0, fTarFace = 0;
    float fMoveSpeed = 0;
    Vector3 kTarDirection;
};

/// Base of all units in the town: they walk, turn and follow a target. Positions are logic centimetres,
/// directions radians. Units must be created as a std::shared_ptr.
class UnitBase : public Living, public IGridMgrUnit, public std::enable_shared_from_this<UnitBase>
{
public:
    static constexpr float MAX_DEGREE = 233; // stands for no direction
    static constexpr Vector3 kNoDirection{MAX_DEGREE, MAX_DEGREE, MAX_DEGREE};
    static constexpr float kBlendTime = 0.2f;

    TownUnitData m_kUnitData;
    float m_fRotateSpeed = 300; // degrees a second

    virtual ~UnitBase() = default;

    Vector2 Pos() const override { return Place() / 100; }
    Vector2 Place() const { return {GetX(), GetY()}; }
    float GetX() const { return m_kUnitData.fPosX; }
    float GetY() const { return m_kUnitData.fPosY; }
    float GetZ() const { return m_kUnitData.fPosZ; }
    /// Sets the position. Players are kept on the map.
    bool SetUnitPos(float x, float y, float z);
    void SetPlace(Vector2 place) { SetUnitPos(place.x, place.y, 0); }
    void UpdateHeight();
    void SetCameraFollow() const;

    float GetFace() const { return m_kUnitData.fFace; }
    bool SetUnitFace(float face);
    float GetTargetFace() const { return m_kUnitData.fTarFace; }
    void SetTarFace(float face) { m_kUnitData.fTarFace = face; }
    /// Makes one step of a turn.
    void TurnAlong(Vector2 direction, float mostDegrees);
    /// The same with the direction as (x, 0, y).
    void TurnToDirection(Vector3 direction, float seconds);

    float GetMoveSpeed() const { return m_kUnitData.fMoveSpeed; }
    void SetMoveSpeed(float speed) { m_kUnitData.fMoveSpeed = speed; }
    /// Seconds between two reports of a walk.
    float GetUpdateStep() const { return m_updatePosStep; }

    // Other players follow the target that the scripts set.
    float GetTargetX() const { return m_kUnitData.fTargetX; }
    float GetTargetY() const { return m_kUnitData.fTargetY; }
    void SetTargetPos(float x, float y) { m_kUnitData.fTargetX = x, m_kUnitData.fTargetY = y; }
    virtual void Move(float milliseconds);

    // An automatic walk on a straight line, and an automatic turn. The UnitComponent of the body updates
    // them. The turn starts after the walk.
    void BeginAutoMove(float x, float y, Handler<> onArrival)
    {
        m_walk = {true, {x, y}, std::move(onArrival)};
    }
    void BeginAutoTurn(float face, Handler<> onEnd) { m_turn = {true, face, std::move(onEnd)}; }
    bool IsAutoMove() const { return m_walk.isOn; }
    bool IsAutoTurn() const { return m_turn.isOn; }
    void AutoMove();
    void AutoTurn();
    void StopAutoMove();
    void StopAutoTurn() { m_turn = {}; }

    /// Returns true when the action has changed.
    virtual bool SetUnitAction(BeActionName action, float speed, float blendTime, bool loops) = 0;
    virtual bool SetUnitActionForceWithRider(BeActionName, float, float, bool) { return true; }
    void Loop(BeActionName action) { SetUnitAction(action, 1, kBlendTime, true); }
    BeActionName GetCurAction() const { return m_curActionName; }

    TownUnitType GetUnitType() const { return m_curUnitType; }
    void SetUnitType(TownUnitType type) { m_curUnitType = type; }
    uint32_t GetNpcID() const { return m_npcID; }
    uint32_t GetLogicID() const { return m_logicID; }

    /// The actor that is moved and turned: the body, or the one that carries it.
    virtual int GetEngineActor() const { return m_mainActor; }
    host::Node* GetEngineActorObj() const;
    int GetMainActorID() const { return m_mainActor; }
    UnitEffects& Effects() { return m_effects; }

protected:
    UnitBase();

    bool HasOwnPlayersId() const;
    Vector3 PlaceWithoutGround() const { return {GetX(), GetY(), GetZ()}; }
    Vector3 PlaceOnGround() const { return {GetX(), GetY(), GetZ() + m_curAbsZ}; }
    void EnterTown();
    /// Removes the unit from the town, which may have the last reference to it.
    void LeaveTown();

    OwnedActor m_mainActor;
    UnitEffects m_effects;
    BeActionName m_curActionName = {};
    uint32_t m_npcID = 0, m_logicID = 0;

private:
    template<class Goal>
    struct AutoMotion
    {
        bool isOn = false;
        Goal goal = {};
        Handler<> onEnd = {};
    };

    float HurriedStep(float seconds) const;
    void TurnTo(float face, float mostDegrees);
    void Settle(float milliseconds);

    TownUnitType m_curUnitType = TOWNUNIT_TOWN;
    AutoMotion<Vector2> m_walk;
    AutoMotion<float> m_turn;
    float m_standWait = 0; // the milliseconds that the unit has been close to the target
    float m_updatePosStep;
    float m_curAbsZ = 0; // the height of the ground
};

} // namespace zolt
