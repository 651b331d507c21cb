#pragma once

#include "base/Life.h"

#include <cstdint>
#include <span>
#include <string>

namespace zolt {

struct UnitTable;
class GeUnit;

/// A unit of the match as the data model uses it. The scene's GeUnit derives from it.
class MatchUnit : public Living
{
public:
    virtual ~MatchUnit() = default;
    virtual GeUnit* AsGeUnit() = 0;

    virtual int GetID() const = 0;
    virtual uint32_t GetTypeID() const = 0;
    /// The unit's own type, also while it is transformed; 0 if the match doesn't tell it.
    virtual uint32_t GetUnitBeforeMorphUnitTypeId() const = 0;
    virtual const UnitTable* GetUnitTableData() const = 0;
    virtual std::string GetName() const = 0;
    virtual int GetCamp() const = 0;
    virtual int GetPlayer() const = 0;
    virtual int GetLevel() const = 0;
    virtual int GetDefenseType() const = 0;
    virtual bool IsDead() const = 0;
    virtual uint32_t GetCarryFlag() const = 0;

    virtual float GetX() const = 0;
    virtual float GetY() const = 0;
    virtual float GetDisplayX() const = 0;
    virtual float GetDisplayY() const = 0;

    /// In milliseconds of the match.
    virtual int GetDeathEndTime() const = 0;
    virtual void SetDeathBeginTime(int time) = 0;
    virtual void SetDeathEndTime(int time) = 0;

    virtual void SetVision(void* vision) = 0;
    virtual void SimulateMove(float direction) = 0;
    /// Marks: 0x1 the target, 0x4 the target that the player forced.
    virtual void TouchSelected(int marks) = 0;
    virtual void TouchUnSelected(int marks) = 0;
};

/// The unit's row in the table; during a morph, the row that it had before. Null when there is none.
const UnitTable* FindRowBeforeMorph(const MatchUnit& unit);

/// The functions of the match's scene that the feed calls. As long as FeedServices has no scene, there are no
/// units and nothing is shown.
class MatchScene
{
public:
    virtual ~MatchScene() = default;

    static MatchScene& Current();

    /// Milliseconds of the match.
    virtual int GetGameTime() { return 0; }
    virtual MatchUnit* GetUnitByID(int /*id*/) { return nullptr; }

    virtual void OnGameLoad(int /*map*/, std::span<const uint8_t> /*digest*/,
                            std::span<const uint8_t> /*seats*/)
    {
    }
    virtual void OnGameStart(int /*parameter*/) {}
    virtual void OnRecvGameShowData(int /*kind*/, std::span<const uint8_t> /*message*/) {}
    virtual void LogicUpdate(int /*milliseconds*/) {}
    virtual void LogicUpdate_UpdateOnce(int /*milliseconds*/) {}
    virtual void AdjustPosition(int /*frames*/) {}
    /// The library's handle for the vision of a unit, for the minimap.
    virtual void UpdateVisionCallBack(int /*unit*/, void* /*vision*/) {}
    /// Called after a message was sent on a link.
    virtual void ParseCmdBeforSend(int /*link*/, std::span<const uint8_t> /*message*/) {}

    /// Makes the camera of the match follow a unit, and nothing else.
    virtual void FollowUnit(int /*unit*/) {}
    virtual void SetRollDegree(float /*radians*/) {}
    virtual bool IsRoll() { return false; }
};

} // namespace zolt
