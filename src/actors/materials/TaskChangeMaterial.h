#pragma once

#include "core/frame/TimeTask.h"
#include "host/art/Material.h"
#include "host/scene/Node.h"

namespace zolt {

/// Lets the first mesh of an object flash in a colour. Of flashes that overlap the last is seen, and the
/// colour from before the first comes back.
class TaskChangeMaterial : public TimeTask
{
public:
    static std::shared_ptr<TaskChangeMaterial> CreateTimeTask(host::Node& object, Color color, float seconds);
    /// Brings the colour back before the time is over.
    static void EndFlashOf(const host::Node& object);

    TaskChangeMaterial(host::Node& object, Color color, float seconds)
        : TimeTask(seconds), m_object(&object), m_color(color)
    {
    }

protected:
    void TaskBeing() override;
    void DoTask() override;
    void TaskEnd() override;

private:
    Ref<host::Node> m_object;
    Color m_color;
    std::shared_ptr<host::Material> m_material; // null once a later flash has taken over
    Color m_oldColor;
};

} // namespace zolt
