#include "core/frame/TaskCameraShake.h"

#include "base/Singleton.h"
#include "base/math/Random.h"

namespace zolt {

namespace {

struct Shakes : Singleton<Shakes>
{
    std::weak_ptr<TaskCameraShake> latest;
};

} // namespace

std::shared_ptr<TaskCameraShake> TaskCameraShake::CreateCameraShakeTask(host::Node& node, float maxAmplitude,
                                                                        float duration)
{
    auto task = std::make_shared<TaskCameraShake>(node, maxAmplitude, duration);
    task->StartTask();
    Shakes::Instance().latest = task;
    return task;
}

void TaskCameraShake::TaskBeing()
{
    const auto latest = Shakes::Instance().latest.lock();
    const bool isShakenAlready = latest && latest->m_isShaking && latest->obj == obj;
    m_originalPos = isShakenAlready ? latest->m_originalPos : obj->LocalPosition();
    m_isShaking = true;
}

void TaskCameraShake::DoTask()
{
    const Vector3 offset{0, 0, Random::InsideUnitSphere().z * MaxAmplitude};
    if (obj) obj->SetLocalPosition(m_originalPos + offset);
}

void TaskCameraShake::TaskEnd()
{
    m_isShaking = false;
    if (obj) obj->SetLocalPosition(m_originalPos);
}

} // namespace zolt
