#pragma once

#include "base/containers/OrderedMap.h"
#include "base/math/Geometry.h"
#include "feed/FeedServices.h"
#include "feed/MatchScene.h"

#include <memory>

namespace zolt {

/// A unit whose values a test sets.
class TestUnit : public MatchUnit
{
public:
    explicit TestUnit(int unitId) : id(unitId) {}

    int id;
    uint32_t type = 0;
    int camp = 0, player = -1, level = 1, defense = 0;
    bool isDead = false;
    uint32_t carryFlags = 0;
    Vector2 place;
    float face = 0;
    int deathBegin = 0, deathEnd = 0;
    int marks = 0;
    void* vision = nullptr;
    float simulated = 0;

    GeUnit* AsGeUnit() override { return nullptr; }
    int GetID() const override { return id; }
    uint32_t GetTypeID() const override { return type; }
    uint32_t GetUnitBeforeMorphUnitTypeId() const override { return 0; }
    const UnitTable* GetUnitTableData() const override { return nullptr; }
    std::string GetName() const override { return "unit " + std::to_string(id); }
    int GetCamp() const override { return camp; }
    int GetPlayer() const override { return player; }
    int GetLevel() const override { return level; }
    int GetDefenseType() const override { return defense; }
    bool IsDead() const override { return isDead; }
    uint32_t GetCarryFlag() const override { return carryFlags; }
    float GetX() const override { return place.x; }
    float GetY() const override { return place.y; }
    float GetDisplayX() const override { return place.x; }
    float GetDisplayY() const override { return place.y; }
    int GetDeathEndTime() const override { return deathEnd; }
    void SetDeathBeginTime(int time) override { deathBegin = time; }
    void SetDeathEndTime(int time) override { deathEnd = time; }
    void SetVision(void* handle) override { vision = handle; }
    void SimulateMove(float direction) override { simulated = direction; }
    void TouchSelected(int bits) override { marks |= bits; }
    void TouchUnSelected(int bits) override { marks &= ~bits; }
};

/// The scene of a test, installed while it lives.
class TestScene : public MatchScene
{
public:
    TestScene() { FeedServices::Instance().scene = this; }
    ~TestScene() override { FeedServices::Instance().scene = nullptr; }

    TestUnit& Add(int id) { return *(units[id] = std::make_unique<TestUnit>(id)); }

    int GetGameTime() override { return time; }
    MatchUnit* GetUnitByID(int id) override
    {
        const std::unique_ptr<TestUnit>* unit = units.Find(id);
        return unit ? unit->get() : nullptr;
    }
    void FollowUnit(int unit) override { followed = unit; }
    void SetRollDegree(float radians) override { roll = radians; }
    bool IsRoll() override { return true; }

    OrderedMap<int, std::unique_ptr<TestUnit>> units;
    int time = 0;
    int followed = 0;
    float roll = 0;
};

} // namespace zolt
