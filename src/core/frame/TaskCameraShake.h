#pragma once

#include "core/frame/TimeTask.h"
#include "host/scene/Node.h"

namespace zolt {

/// Shakes a node forwards and backwards for some time, then moves it back to its place.
class TaskCameraShake : public TimeTask
{
public:
    static std::shared_ptr<TaskCameraShake> CreateCameraShakeTask(host::Node& node, float maxAmplitude,
                                                                  float duration);
    TaskCameraShake(host::Node& node, float maxAmplitude, float duration)
        : TimeTask(duration), obj(&node), MaxAmplitude(maxAmplitude)
    {
    }

    Ref<host::Node> obj;
    float MaxAmplitude;

protected:
    void TaskBeing() override;
    void DoTask() override;
    void TaskEnd() override;

private:
    Vector3 m_originalPos;
    bool m_isShaking = false;
};

} // namespace zolt
