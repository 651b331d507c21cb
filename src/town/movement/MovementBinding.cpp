// The town's movement for scripts.
#include "town/TownBinding.h"

#include "script/binding/Class.h"
#include "town/movement/Pathfinder.h"
#include "town/movement/TownMoveMgr.h"

namespace zolt {

namespace {

/// The callback may be nil.
std::shared_ptr<MoveTask> MakeTask(UnitBase& unit, const std::vector<Vector2>& points,
                                   std::optional<MoveTask::StateChangeCallBack> callback)
{
    const auto task =
        std::make_shared<MoveTask>(unit, points, callback.value_or(MoveTask::StateChangeCallBack()));
    task->Begin();
    return task;
}

FindResult FindPath(std::vector<Vector2>& points, float x, float y, float toX, float toY, float distance,
                    int size, int obstacles)
{
    return Pathfinder::FindPath(points, {x, y}, {toX, toY}, distance, size, obstacles);
}

} // namespace

void BindTownMovement(LuaMachine& lua)
{
    // The points of a way.
    Class<Vector2>(lua, "Vector2").Member<&Vector2::x>("fX").Member<&Vector2::y>("fY");

    using Task = MoveTask;
    Class<Task>(lua, "MoveTask")
        .MadeBy<&MakeTask>()
        .Members<&Task::Execute, &Task::TurnToDirection, &Task::Cancel>()
        .Properties<&Task::TargetUnit, &Task::NaviPoints, &Task::State>();
    Class<Task::MoveTaskSate>(lua, "MoveTask.MoveTaskSate")
        .Members<Task::DEFAULT, Task::MOVING, Task::ARRIVED, Task::CANCEL>();

    using M = TownMoveMgr;
    Class<M>(lua, "TownMoveMgr")
        .Members<&M::SendDelta, &M::Init, &M::Dispose, &M::Update, &M::NaviMove, &M::GetTask, &M::StopNavi,
                 &M::StopAllMove, &M::JoyStickMove>();

    using P = Pathfinder;
    Class<P>(lua, "Pathfinder")
        .MemberWith<&FindPath, Out<std::vector<Vector2>>, float, float, float, float, float, int, int>()
        .Members<&P::ExecutePathFinderCmd, &P::FindDirectPos, &P::GetFistCanStay, &P::IsObstacle>();
    Class<FindResult>(lua, "FindResult")
        .Members<BFR_NONE, BFR_NOT_ARRIVE, BFR_DIRECT, BFR_ARRIVE, BFR_ARRIVED>();
}

} // namespace zolt
