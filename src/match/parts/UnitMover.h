#pragma once

#include "match/motion/SmoothComponent.h"
#include "match/motion/SmoothMove.h"
#include "match/units/UnitContexts.h"

namespace zolt {

/// Moves a unit: keeps it walking between records, smooths the shown position, and turns it.
class UnitMover
{
public:
    explicit UnitMover(GeUnit& unit) : m_unit(&unit) {}

    /// True when the shown position comes from the smoothed path. Buildings are shown by their last two
    /// positions instead.
    bool isOnPath = true;
    /// True when the unit has moved since it was last entered in the grid.
    bool needsFiling = true;

    Vector2 Shown() const { return isOnPath ? m_path.getPosition() : m_steps.GetCurrent(); }
    /// Shows the unit at its logic position at once.
    void ShowAtLogicPosition();

    // Values of the records

    void SetUnitPos(float x, float y, float z, bool direct);
    /// A step of 30 cm or more is not smoothed.
    void CorrectPosition(Vector2 position, bool isNew, bool isLocalPlayer);
    void SetUnitFace(float face);
    void ResetFace(float face);
    void SetTargetFace(float face);
    void SetWalkTarget(float x, float y);
    /// Sets the walk target to a far point in the direction that the unit has to face.
    void WalkAheadFrom(Vector2 from);
    void SetWalking(bool isWalking);
    /// Discards the joystick's direction, and faces as the simulation says.
    void FaceAsSimulated();

    // Logic frames

    void Predict(const UnitUpdateContext& context, int milliseconds);
    void ClientUpdatePosWithContext(const UnitUpdateContext& context, int milliseconds);
    /// Passes the position of a logic frame to the smoothing, with the number of frames since the last one.
    void UpdateUnitPosByFrame(int frame, int frames);
    /// Starts to move the local player's unit before the simulation does.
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
    float m_targetFace = kNoValue; // from the smoothing
    float m_showTargetFace = 0;    // from the joystick
    bool m_isPreparingMove = false;
};

} // namespace zolt
