#pragma once

#include "core/events/Subscriptions.h"
#include "host/draw/Light.h"
#include "host/draw/MeshRenderer.h"
#include "host/scene/RecordField.h"

namespace zolt {

// Parts of a map's scene that change their look: on an event of the match, with the quality, or with a theme.

class ChangeLightColor : public host::Component
{
public:
    static void Describe(host::ComponentType& type) { type.Add<&ChangeLightColor::mRenderers>("mRenderers"); }

    std::vector<Ref<host::Light>> mRenderers;

    void UpdateLightColor(Color color);
    void OnStart() override;

private:
    Subscriptions m_events;
};

class ChangeScenceShaderColor : public host::Component
{
public:
    /// Sets "_TintColor" for its node's mesh alone.
    void OnChangeSceneShaderColor(Color color);
    void OnStart() override;

private:
    Subscriptions m_events;
};

class ChangeSceneMaterial : public host::Component
{
public:
    static void Describe(host::ComponentType& type)
    {
        type.Add<&ChangeSceneMaterial::materials>("materials");
    }

    std::vector<std::shared_ptr<host::Material>> materials;

    void OnChangeSceneMaterial(int index);
    void OnStart() override;

private:
    Subscriptions m_events;
};

/// Lets the meshes below it, and the map's grid, cast shadows at the highest quality only.
class SwitchCastShadow : public host::Component
{
public:
    void UpdateQualityLevel();
    void ChangeOn() { SetCasting(true); }
    void ChangeOff() { SetCasting(false); }
    static void ChangeTreeShadow(bool open);

    void OnStart() override;

private:
    void SetCasting(bool isOn);

    std::vector<Ref<host::MeshRenderer>> m_renderers;
    Subscriptions m_events;
};

struct ThemeMaterialMap
{
    std::shared_ptr<host::Material> oldMat, newMat;
};

struct ThemeGameObjectMap
{
    Ref<host::Node> oldGo, newGo;
};

template<>
struct host::FieldValue<ThemeMaterialMap>
    : host::RecordValue<&ThemeMaterialMap::oldMat, &ThemeMaterialMap::newMat>
{
    static constexpr const char* kExpects = "the paths of two materials";
};

template<>
struct host::FieldValue<ThemeGameObjectMap>
    : host::RecordValue<&ThemeGameObjectMap::oldGo, &ThemeGameObjectMap::newGo>
{
    static constexpr const char* kExpects = "the paths of two nodes";
};

/// Gives its scene another look when it starts, if the scripts' table "ThemeSwitcherConfig" says true for its
/// theme. Then it removes itself.
class ThemeSwitcher : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    std::string themeDesc;
    std::vector<ThemeMaterialMap> matMap; // for the renderers below it
    std::vector<ThemeGameObjectMap> goMap;
    std::shared_ptr<host::Material> fakeMat;         // for the map's grid
    std::shared_ptr<host::Material> fakeMatInstance; // the same on a device without instancing

    // Each call changes to the theme, the next one back.
    void DoSceneMaterialChange();
    void DoFakeMaterialChange();
    void DoGameObjectChange();

    void OnStart() override;

private:
    bool m_hasThemeMaterials = false;
    bool m_hasThemeGrid = false;
    bool m_hasThemeNodes = false;
};

/// Marks for the tools of a map's makers.
class Sprite3D : public host::Component
{
};
class DecalManage : public host::Component
{
};

} // namespace zolt
