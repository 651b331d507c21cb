#include "actors/map/SceneSwitches.h"

#include "actors/map/FakeInstance.h"
#include "core/events/Events.h"
#include "core/log/Q7Debug.h"
#include "core/settings/QualityControllerMgr.h"
#include "host/scene/Scene.h"
#include "host/system/Device.h"
#include "script/LuaManage.h"

namespace zolt {

void ChangeLightColor::OnStart()
{
    m_events.Add(events::UpdateLightColor, bind<&ChangeLightColor::UpdateLightColor>(this));
}

void ChangeLightColor::UpdateLightColor(Color color)
{
    for (const Ref<host::Light>& light : mRenderers)
        if (light) light->color = color;
}

void ChangeScenceShaderColor::OnStart()
{
    m_events.Add(events::OnChangeScenceShaderColor,
                 bind<&ChangeScenceShaderColor::OnChangeScenceShaderColor>(this));
}

void ChangeScenceShaderColor::OnChangeScenceShaderColor(Color color)
{
    host::MeshRenderer* renderer = Owner().Get<host::MeshRenderer>();
    if (renderer && renderer->SharedMaterial()) renderer->OwnMaterial()->Set("_TintColor", color);
}

void ChangeSceneMaterial::OnStart()
{
    m_events.Add(events::OnChangeSceneMaterial, bind<&ChangeSceneMaterial::OnChangeSceneMaterial>(this));
}

void ChangeSceneMaterial::OnChangeSceneMaterial(int index)
{
    host::Renderer* renderer = Owner().Get<host::Renderer>();
    const auto place = static_cast<size_t>(index);
    if (renderer && place < materials.size() && materials[place])
        renderer->SetSharedMaterial(materials[place]);
}

void SwitchCastShadow::OnStart()
{
    const auto renderers = Owner().GetAllInChildren<host::MeshRenderer>();
    m_renderers.assign(renderers.begin(), renderers.end());
    m_events.Add(events::UpdateQualityLevel, bind<&SwitchCastShadow::UpdateQualityLevel>(this));
    UpdateQualityLevel();
}

void SwitchCastShadow::UpdateQualityLevel()
{
    const bool isHigh = QualityControllerMgr::GetGameQuality() == EGameQuality::High;
    SetCasting(isHigh);
    ChangeTreeShadow(isHigh);
}

void SwitchCastShadow::SetCasting(bool isOn)
{
    for (const Ref<host::MeshRenderer>& renderer : m_renderers)
        if (renderer) renderer->castsShadows = isOn;
}

void SwitchCastShadow::ChangeTreeShadow(bool open)
{
    if (FakeInstance* grid = host::Scenes::FindFirst<FakeInstance>()) grid->IsShadow = open;
}

void ThemeSwitcher::Describe(host::ComponentType& type)
{
    using Self = ThemeSwitcher;
    type.Add<&Self::themeDesc>("themeDesc").Add<&Self::matMap>("matMap").Add<&Self::goMap>("goMap");
    type.Add<&Self::fakeMat>("fakeMat").Add<&Self::fakeMatInstance>("fakeMatInstance");
}

void ThemeSwitcher::OnStart()
{
    try {
        const auto config =
            LuaManage::Instance().mkLuaEnv().Get<std::optional<ScriptTable>>("ThemeSwitcherConfig");
        if (config && config->Get<std::optional<bool>>(themeDesc).value_or(false)) {
            DoSceneMaterialChange();
            DoFakeMaterialChange();
            DoGameObjectChange();
        }
    } catch (const std::exception& error) {
        Q7Debug::LogErrorFormat("场景主题配置错误, config.lua获取开关配置异常:{0}\n{1}", themeDesc,
                                zolt::Describe(error));
    }
    Destroy();
}

void ThemeSwitcher::DoSceneMaterialChange()
{
    m_hasThemeMaterials = !m_hasThemeMaterials;
    const auto from = m_hasThemeMaterials ? &ThemeMaterialMap::oldMat : &ThemeMaterialMap::newMat;
    const auto to = m_hasThemeMaterials ? &ThemeMaterialMap::newMat : &ThemeMaterialMap::oldMat;
    for (host::Renderer* renderer : Owner().GetAllInChildren<host::Renderer>()) {
        auto materials = renderer->Materials();
        for (auto& material : materials) {
            const auto entry = std::ranges::find(matMap, material, from);
            if (entry != matMap.end() && entry->oldMat && entry->newMat) material = (*entry).*to;
        }
        if (materials != renderer->Materials()) renderer->SetMaterials(std::move(materials));
    }
}

void ThemeSwitcher::DoFakeMaterialChange()
{
    FakeInstance* grid = host::Scenes::FindFirst<FakeInstance>();
    if (!grid || !grid->BIO) return;
    m_hasThemeGrid = !m_hasThemeGrid;
    const bool isInstancing = host::thisDevice.hasInstancing;
    const auto& material = isInstancing ? fakeMat : fakeMatInstance;
    if (!material) return;
    for (const std::string& name : isInstancing ? grid->BIO->ListOrgPreFabName : grid->BIO->ListAssetName)
        grid->ReplaceMaterial(name, m_hasThemeGrid ? material : nullptr);
}

void ThemeSwitcher::DoGameObjectChange()
{
    m_hasThemeNodes = !m_hasThemeNodes;
    for (const auto& [oldGo, newGo] : goMap) {
        if (oldGo) oldGo->SetActive(!m_hasThemeNodes);
        if (newGo) newGo->SetActive(m_hasThemeNodes);
    }
}

} // namespace zolt
