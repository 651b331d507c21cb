#pragma once

#include "match/motion/SmoothComponent.h"
#include "match/motion/SmoothMove.h"
#include "match/units/UnitContexts.h"

namespace zolt {

/// Where a unit is and where it is shown: walks on between records, smooths and turns.
class UnitMover
{
public:
    explicit UnitMover(GeUnit& unit) : m_unit(&unit) {}

    /// The smoothed path gives the shown position. For buildings the last two positions do.
    bool isOnPath = true;
    /// It has moved since it was last filed in the grid.
    bool needsFiling = true;

    Vector2 Shown() const { return isOnPath ? m_path.getPosition() : m_steps.GetCurrent(); }
    /// Shows it where it is, without a way there.
    void ShowAtLogicPosition();

    // What records say

    void SetUnitPos(float x, float y, float z, bool direct);
    /// A step of 30 cm or more is not smoothed.
    void CorrectPosition(Vector2 position, bool isNew, bool isLocalPlayer);
    void SetUnitFace(float face);
    void ResetFace(float face);
    void SetTargetFace(float face);
    void SetWalkTarget(float x, float y);
    /// The walk target becomes a far point in the direction that the unit is to face.
    void WalkAheadFrom(Vector2 from);
    void SetWalking(bool isWalking);
    /// The joystick's direction is forgotten.
    void FaceAsSimulated();

    // Logic frames

    void Predict(const UnitUpdateContext& context, int milliseconds);
    void ClientUpdatePosWithContext(const UnitUpdateContext& context, int milliseconds);
    /// Hands the position of a logic frame to the smoothing, with the number of frames that led there.
    void UpdateUnitPosByFrame(int frame, int frames);
    /// The local player begins to move before the simulation says so.
    void SimulateMove(float direction);

    // Display frames

    void Show(bool isLocalPlayer, float milliseconds);
    void PreExeTurn(float milliseconds);

private:
    void Place(Vector3 position, bool direct, bool isLocalPlayer);
    bool FollowSteps();
    bool FollowPath(float milliseconds);
    float WantedFace() const;
    bool CanTurn() const;
    float FaceToTurnTo() const;

    GeUnit* m_unit;
    SmoothComponent m_path;
    SmoothMove m_steps;
    float m_targetFace = kNoValue; // what the smoothing wants
    float m_showTargetFace = 0;    // what the joystick wants
    bool m_isPreparingMove = false;
};

} // namespace zolt
