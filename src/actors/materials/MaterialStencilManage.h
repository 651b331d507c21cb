#pragma once

#include "base/Singleton.h"
#include "host/draw/Renderer.h"
#include "host/scene/Node.h"

#include <map>

namespace zolt {

/// Keeps one copy with stencil values for each material, by its name, while there are users of it.
class MaterialStencilManage : public Singleton<MaterialStencilManage>
{
public:
    struct MatEntry
    {
        int count = 0;
        std::shared_ptr<host::Material> baseMat;
        std::shared_ptr<host::Material> customMat; // null after the last user has removed it
    };

    /// All users share the copy, which has the values of the latest call.
    static std::shared_ptr<MatEntry> Add(const std::shared_ptr<host::Material>& baseMat, int stencilID,
                                         int operation, int compareFunction, int readMask, int writeMask);
    /// Takes the material or its copy. Null if it has no users.
    static std::shared_ptr<MatEntry> Remove(const host::Material& material);

private:
    std::map<std::string, std::shared_ptr<MatEntry>> m_entries;
};

/// Sets stencil values for the renderers below its node. By default, they are only drawn where another
/// material has written the same value.
class StencilValueSwitch : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    int stencilID = 1;
    int operation = static_cast<int>(host::StencilChange::Replace);
    int compareFunction = static_cast<int>(host::StencilCompare::Equal);
    int readMask = 255;
    int writeMask = 255;
    bool bDirectExcuteStencil = false; // sets the values when the component starts

    void UpdateStencilSetting();
    void Reset();

    void OnStart() override;
    void OnDestroy() override { Reset(); }

private:
    std::vector<std::pair<Ref<host::Renderer>, std::shared_ptr<host::Material>>>
        m_switched; // with their old materials
};

} // namespace zolt
