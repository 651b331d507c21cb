#pragma once

#include "core/frame/TimeTask.h"
#include "host/art/Material.h"
#include "host/scene/Node.h"

namespace zolt {

/// Lets the first mesh of an object flash in a colour. When flashes overlap, only the last one shows. At the
/// end the original colour returns.
class TaskChangeMaterial : public TimeTask
{
public:
    static std::shared_ptr<TaskChangeMaterial> CreateTimeTask(host::Node& object, Color color, float seconds);
    /// Ends the flash early and restores the colour.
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
    std::shared_ptr<host::Material> m_material; // null after a later flash has replaced this one
    Color m_oldColor;
};

} // namespace zolt
