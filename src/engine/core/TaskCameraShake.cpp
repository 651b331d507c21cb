/*
 * Shakes a node along its local z axis while the task runs and puts it back at the end.
 */
#include "engine/core/TaskCameraShake.h"

#include "base/Random.h"

namespace zolt {

std::shared_ptr<TaskCameraShake> TaskCameraShake::CreateCameraShakeTask(host::Node& node, float maxAmplitude,
                                                                        float duration)
{
    auto task = std::make_shared<TaskCameraShake>(node, maxAmplitude, duration);
    task->StartTask();
    return task;
}

void TaskCameraShake::TaskBeing() { m_originalPos = obj->LocalPosition(); }

void TaskCameraShake::DoTask()
{
    // Added to the saved position, so shakes don't pile up: an amplitude of 0.2 stays within 0.2
    // either way.
    const Vector3 offset{0, 0, Random::InsideUnitSphere().z * MaxAmplitude};
    if (obj) obj->SetLocalPosition(m_originalPos + offset);
}

void TaskCameraShake::TaskEnd()
{
    if (obj) obj->SetLocalPosition(m_originalPos);
}

} // namespace zolt
