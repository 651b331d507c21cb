#pragma once

#include "base/Life.h"

#include <cstdint>
#include <span>
#include <string>

namespace zolt {

struct UnitTable;
class GeUnit;

/// A unit of the match as the data model sees it. The scene's GeUnit is one.
class MatchUnit : public Living
{
public:
    virtual ~MatchUnit() = default;
    virtual GeUnit* AsGeUnit() = 0;

    virtual int GetID() const = 0;
    virtual uint32_t GetTypeID() const = 0;
    /// 0 while the unit is not transformed.
    virtual uint32_t GetUnitBeforeMorphUnitTypeId() const = 0;
    virtual const UnitTable* GetUnitTableData() const = 0;
    virtual std::string GetName() const = 0;
    virtual int GetCamp() const = 0;
    virtual int GetPlayer() const = 0;
    virtual int GetLevel() const = 0;
    virtual int GetDefenseType() const = 0;
    virtual bool IsDead() const = 0;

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

/// What the feed asks of the scene that shows the match, and tells it. Without one in
/// FeedServices there are no units and nothing is shown.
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
    /// The library's handle for what a unit sees, for the minimap.
    virtual void UpdateVisionCallBack(int /*unit*/, void* /*vision*/) {}
    /// A message went out on a link.
    virtual void ParseCmdBeforSend(int /*link*/, std::span<const uint8_t> /*message*/) {}

    /// The camera of the match follows a unit, and nothing else.
    virtual void FollowUnit(int /*unit*/) {}
    virtual void SetRollDegree(float /*radians*/) {}
    virtual bool IsRoll() { return false; }
};

} // namespace zolt
