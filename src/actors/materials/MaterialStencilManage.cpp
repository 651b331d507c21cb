#include "actors/materials/MaterialStencilManage.h"

namespace zolt {

using MatEntry = MaterialStencilManage::MatEntry;

std::shared_ptr<MatEntry> MaterialStencilManage::Add(const std::shared_ptr<host::Material>& baseMat,
                                                     int stencilID, int operation, int compareFunction,
                                                     int readMask, int writeMask)
{
    std::shared_ptr<MatEntry>& entry = Instance().m_entries[need(baseMat.get(), "a material").name];
    if (!entry)
        entry = std::make_shared<MatEntry>(MatEntry{0, baseMat, std::make_shared<host::Material>(*baseMat)});
    ++entry->count;
    entry->customMat->Set("_Stencil", stencilID);
    entry->customMat->Set("_StencilOp", operation);
    entry->customMat->Set("_StencilComp", compareFunction);
    entry->customMat->Set("_StencilReadMask", readMask);
    entry->customMat->Set("_StencilWriteMask", writeMask);
    return entry;
}

std::shared_ptr<MatEntry> MaterialStencilManage::Remove(const host::Material& material)
{
    auto& entries = Instance().m_entries;
    const auto found = entries.find(material.name);
    if (found == entries.end()) return nullptr;
    const std::shared_ptr<MatEntry> entry = found->second;
    if (--entry->count > 0) return entry;
    entries.erase(found);
    entry->customMat = nullptr;
    return entry;
}

void StencilValueSwitch::Describe(host::ComponentType& type)
{
    using Self = StencilValueSwitch;
    type.Add<&Self::stencilID>("stencilID").Add<&Self::operation>("operation");
    type.Add<&Self::compareFunction>("compareFunction")
        .Add<&Self::bDirectExcuteStencil>("bDirectExcuteStencil");
    type.Add<&Self::readMask>("readMask").Add<&Self::writeMask>("writeMask");
}

void StencilValueSwitch::OnStart()
{
    if (bDirectExcuteStencil) UpdateStencilSetting();
}

void StencilValueSwitch::UpdateStencilSetting()
{
    Reset();
    for (host::Renderer* renderer : Owner().GetAllInChildren<host::Renderer>(true)) {
        const auto own = renderer->SharedMaterial();
        if (!own) continue;
        const auto entry =
            MaterialStencilManage::Add(own, stencilID, operation, compareFunction, readMask, writeMask);
        renderer->SetSharedMaterial(entry->customMat);
        m_switched.emplace_back(renderer, own);
    }
}

void StencilValueSwitch::Reset()
{
    for (const auto& [renderer, own] : std::exchange(m_switched, {})) {
        MaterialStencilManage::Remove(*own);
        if (renderer) renderer->SetSharedMaterial(own);
    }
}

} // namespace zolt
