#pragma once

#include "town/movement/MoveTask.h"

namespace zolt {

/// Moves the units of the town by the stick and along paths, in logic centimetres.
class TownMoveMgr : public Living
{
public:
    using Task = std::shared_ptr<MoveTask>;
    static constexpr float SendDelta = 0.2f; // seconds between two reports of the player's place

    explicit TownMoveMgr(Handler<UnitBase&> onPlayerMove) : m_onPlayerMove(std::move(onPlayerMove)) {}

    /// From now on it is updated in every frame.
    void Init();
    void Dispose();
    void Update(float milliseconds);

    /// Null where there is no way, or the unit is there already; a task that it has goes on then.
    Task NaviMove(UnitBase& unit, float x, float y, const MoveTask::StateChangeCallBack& callback = {});
    Task GetTask(const UnitBase& unit) const;
    void StopNavi(const UnitBase& unit);
    // No callback hears of these.
    void DropTask(const UnitBase& unit);
    void StopAllMove() { m_tasks.clear(); }

    /// One step in a direction, in radians, bent along what is in the way.
    void JoyStickMove(UnitBase& unit, float angle, float seconds);

private:
    Vector2 ReachByStick(Vector2 from, Vector2 direction, float length);
    void AfterMove(UnitBase& unit, float face);

    Handler<UnitBase&> m_onPlayerMove;
    std::vector<Task> m_tasks; // one a unit at most
    std::vector<Task> m_pass;
    std::vector<Vector2> m_found, m_way; // kept for their storage
    double m_lastSendTime = 0;
    bool m_isShutDown = true;
};

} // namespace zolt
