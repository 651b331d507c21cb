#include "actors/materials/TaskChangeMaterial.h"

#include "actors/materials/Play.h"
#include "core/log/Q7Debug.h"

#include <algorithm>

namespace zolt {

namespace {

/// Stores the latest flash of its node.
struct LatestFlash : host::Component
{
    std::weak_ptr<TimeTask> task;
};

} // namespace

std::shared_ptr<TaskChangeMaterial> TaskChangeMaterial::CreateTimeTask(host::Node& object, Color color,
                                                                       float seconds)
{
    const auto task = std::make_shared<TaskChangeMaterial>(object, color, seconds);
    task->StartTask();
    return task;
}

void TaskChangeMaterial::EndFlashOf(const host::Node& object)
{
    const LatestFlash* latest = object.Get<LatestFlash>();
    if (const auto task = latest ? latest->task.lock() : nullptr)
        static_cast<TaskChangeMaterial&>(*task).TaskEnd();
}

void TaskChangeMaterial::TaskBeing()
{
    const auto renderers = m_object->GetAllInChildren<host::Renderer>(true);
    const auto mesh =
        std::ranges::find_if(renderers, [](const host::Renderer* each) { return IsMeshRenderer(*each); });
    if (mesh == renderers.end() || !(*mesh)->SharedMaterial())
        return Q7Debug::LogError("TaskBeing logic error");

    EndFlashOf(*m_object);
    m_object->GetOrAdd<LatestFlash>().task = weak_from_this();
    m_material = (*mesh)->OwnMaterial();
    m_oldColor = m_material->GetColor();
}

void TaskChangeMaterial::DoTask()
{
    if (m_material) m_material->SetColor(m_color);
}

void TaskChangeMaterial::TaskEnd()
{
    if (const auto material = std::exchange(m_material, nullptr)) material->SetColor(m_oldColor);
}

} // namespace zolt
