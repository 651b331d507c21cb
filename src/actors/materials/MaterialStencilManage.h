#pragma once

#include "base/Singleton.h"
#include "host/draw/Renderer.h"
#include "host/scene/Node.h"

#include <map>

namespace zolt {

/// One copy with stencil values for each material, by its name, for as long as somebody holds it.
class MaterialStencilManage : public Singleton<MaterialStencilManage>
{
public:
    struct MatEntry
    {
        int count = 0;
        std::shared_ptr<host::Material> baseMat;
        std::shared_ptr<host::Material> customMat; // null once the last holder has gone
    };

    /// All holders share the copy, which takes the values of the latest.
    static std::shared_ptr<MatEntry> Add(const std::shared_ptr<host::Material>& baseMat, int stencilID,
                                         int operation, int compareFunction, int readMask, int writeMask);
    /// By the material or its copy. Null for one that nobody holds.
    static std::shared_ptr<MatEntry> Remove(const host::Material& material);

private:
    std::map<std::string, std::shared_ptr<MatEntry>> m_entries;
};

/// Gives the renderers below it stencil values, so that a mask of the UI cuts them too.
class StencilValueSwitch : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    int stencilID = 1;
    int operation = static_cast<int>(host::StencilChange::Replace);
    int compareFunction = static_cast<int>(host::StencilCompare::Equal);
    int readMask = 255;
    int writeMask = 255;
    bool bDirectExcuteStencil = false; // when it starts

    void UpdateStencilSetting();
    void Reset();

    void OnStart() override;
    void OnDestroy() override { Reset(); }

private:
    std::vector<std::pair<Ref<host::Renderer>, std::shared_ptr<host::Material>>>
        m_switched; // with what they had
};

} // namespace zolt
