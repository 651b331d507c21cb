#pragma once

#include "town/movement/MoveTask.h"

namespace zolt {

/// Moves the units of the town by the stick and along paths, in logic centimetres.
class TownMoveMgr : public Living
{
public:
    using Task = std::shared_ptr<MoveTask>;
    static constexpr float SendDelta = 0.2f; // seconds between two reports of the player's position

    explicit TownMoveMgr(Handler<UnitBase&> onPlayerMove) : m_onPlayerMove(std::move(onPlayerMove)) {}

    /// Starts the updates in every frame.
    void Init();
    void Dispose();
    void Update(float milliseconds);

    /// Moves the unit to a point. Returns null when there is no path, or the unit is there already; a running
    /// task then continues.
    Task NaviMove(UnitBase& unit, float x, float y, const MoveTask::StateChangeCallBack& callback = {});
    Task GetTask(const UnitBase& unit) const;
    void StopNavi(const UnitBase& unit);
    // These don't call the callbacks.
    void DropTask(const UnitBase& unit);
    void StopAllMove() { m_tasks.clear(); }

    /// Moves the unit by one step in a direction, in radians, and along obstacles.
    void JoyStickMove(UnitBase& unit, float angle, float seconds);

private:
    Vector2 ReachByStick(Vector2 from, Vector2 direction, float length);
    void AfterMove(UnitBase& unit, float face);

    Handler<UnitBase&> m_onPlayerMove;
    std::vector<Task> m_tasks; // at most one per unit
    std::vector<Task> m_pass;
    std::vector<Vector2> m_found, m_way; // kept to reuse their memory
    double m_lastSendTime = 0;
    bool m_isShutDown = true;
};

} // namespace zolt
