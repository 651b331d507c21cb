#pragma once

#include "core/events/Subscriptions.h"
#include "host/draw/Light.h"
#include "host/draw/MeshRenderer.h"
#include "host/scene/RecordField.h"

namespace zolt {

// Components that change the look of a map's scene: on an event of the match, with the quality, or with a
// theme.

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
    /// Sets "_TintColor" only for the mesh of its node.
    void OnChangeScenceShaderColor(Color color);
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

/// Lets the meshes below its node, and the map's grid, cast shadows only at the highest quality.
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

/// Changes the look of its scene when it starts, if the scripts' table "ThemeSwitcherConfig" has the value
/// true for its theme. Then it removes itself.
class ThemeSwitcher : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    std::string themeDesc;
    std::vector<ThemeMaterialMap> matMap; // for the renderers below this node
    std::vector<ThemeGameObjectMap> goMap;
    std::shared_ptr<host::Material> fakeMat;         // for the map's grid
    std::shared_ptr<host::Material> fakeMatInstance; // the same for devices without instancing

    // Each call switches to the theme, or back.
    void DoSceneMaterialChange();
    void DoFakeMaterialChange();
    void DoGameObjectChange();

    void OnStart() override;

private:
    bool m_hasThemeMaterials = false;
    bool m_hasThemeGrid = false;
    bool m_hasThemeNodes = false;
};

/// Markers for the tools of the map's authors.
class Sprite3D : public host::Component
{
};
class DecalManage : public host::Component
{
};

} // namespace zolt
