#include "town/movement/TownMoveMgr.h"

#include "base/flow/Clock.h"
#include "core/frame/UpdateMgr.h"
#include "script/CallLuaFunctions.h"
#include "town/movement/Pathfinder.h"
#include "town/movement/Steps.h"

namespace zolt {

namespace {

constexpr size_t kMostWaypoints = 1000;
constexpr float kLookAhead = 256;

/// Finds a path. Each query returns the next waypoint, until the target can be reached directly.
FindResult FindWay(Vector2 from, Vector2 to, std::vector<Vector2>& way, std::vector<Vector2>& found)
{
    way.clear();
    while (way.size() < kMostWaypoints) {
        const FindResult result = Pathfinder::FindPath(found, way.empty() ? from : way.back(), to);
        if (result == BFR_NONE || result >= BFR_ARRIVED) return result;
        if (found.empty()) return BFR_NONE;
        way.push_back(found.front());
        if (result == BFR_DIRECT) return result;
    }
    return BFR_NONE;
}

} // namespace

void TownMoveMgr::Init()
{
    m_isShutDown = false;
    UpdateMgr::Instance().Add("TownMoveMgr.Update", bind<&TownMoveMgr::Update>(this),
                              UpdateFramerate::Fastest);
}

void TownMoveMgr::Dispose()
{
    if (std::exchange(m_isShutDown, true)) return;
    StopAllMove();
    UpdateMgr::Instance().Remove(bind<&TownMoveMgr::Update>(this), UpdateFramerate::Fastest);
}

void TownMoveMgr::Update(float milliseconds)
{
    std::vector<Task> pass = std::move(m_pass); // callbacks may change the tasks
    pass.assign(m_tasks.begin(), m_tasks.end());
    for (const Task& task : pass) {
        UnitBase& unit = task->TargetUnit();
        if (GetTask(unit) != task) continue;
        task->Execute(milliseconds);
        AfterMove(unit, unit.GetFace());
    }
    std::erase_if(m_tasks, [](const Task& task) { return task->State() != MoveTask::MOVING; });
    pass.clear();
    m_pass = std::move(pass);
}

TownMoveMgr::Task TownMoveMgr::NaviMove(UnitBase& unit, float x, float y,
                                        const MoveTask::StateChangeCallBack& callback)
{
    const FindResult result = FindWay(unit.Place(), {x, y}, m_way, m_found);
    if (result == BFR_ARRIVED) callback(MoveTask::ARRIVED);
    if (result == BFR_NONE || result == BFR_ARRIVED) return nullptr;

    const Task task = std::make_shared<MoveTask>(unit, m_way, callback);
    StopNavi(unit);
    DropTask(unit); // a task that the old one's callback may have started
    m_tasks.push_back(task);
    task->Begin();
    return task;
}

TownMoveMgr::Task TownMoveMgr::GetTask(const UnitBase& unit) const
{
    const auto found =
        std::ranges::find_if(m_tasks, [&](const Task& task) { return &task->TargetUnit() == &unit; });
    return found == m_tasks.end() ? nullptr : *found;
}

void TownMoveMgr::StopNavi(const UnitBase& unit)
{
    const Task task = GetTask(unit);
    if (!task) return;
    DropTask(unit);
    task->Cancel();
}

void TownMoveMgr::DropTask(const UnitBase& unit) { std::erase(m_tasks, GetTask(unit)); }

void TownMoveMgr::JoyStickMove(UnitBase& unit, float angle, float seconds)
{
    StopNavi(unit);
    const float length = unit.GetMoveSpeed() * seconds;
    const Vector2 from = unit.Place(), direction{std::cos(angle), std::sin(angle)};
    unit.SetUnitFace(angle);
    unit.Loop(BAN_walk);
    if (Pathfinder::IsObstacle(from)) {
        unit.SetPlace(from + direction * length); // without checks, until it has left the obstacle
    } else {
        const Vector2 reached = ReachByStick(from, direction, length);
        if (reached == from) return;
        unit.SetPlace(StepTowards(from, reached, length));
    }
    AfterMove(unit, angle);
}

Vector2 TownMoveMgr::ReachByStick(Vector2 from, Vector2 direction, float length)
{
    Pathfinder::FindPath(m_found, from, from + direction * (length + kLookAhead));
    if (!m_found.empty()) {
        const Vector2 around = Normalized(m_found.front() - from);
        if (const float agreement = Dot(direction, around); agreement > 0 && agreement < 1)
            direction = around;
    }
    return Pathfinder::FindDirectPos(from, from + ProbeOf(direction * length));
}

void TownMoveMgr::AfterMove(UnitBase& unit, float face)
{
    if (m_isShutDown || CallLuaFunctions::GetMyTownUnit() != &unit) return;
    const auto kept = unit.shared_from_this();
    unit.SetCameraFollow();
    m_onPlayerMove(unit);
    if (Clock::time - m_lastSendTime <= SendDelta) return;
    m_lastSendTime = Clock::time;
    CallLuaFunctions::PlayerMove(unit.GetX(), unit.GetY(), face);
}

} // namespace zolt
