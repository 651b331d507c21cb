#pragma once

#include "base/math/Numbers.h"
#include "host/draw/Renderer.h"
#include "host/motion/ParticleSystem.h"
#include "host/scene/Node.h"

#include <optional>
#include <span>
#include <vector>

// Particles and meshes in the UI are drawn between the canvases, by their sorting order. The effects in a
// window have the window's order + 1.
namespace zolt {

constexpr int EffectOrder(int windowOrder) { return clampToInt(int64_t{windowOrder} + 1); }

using RendererList = std::vector<Ref<host::Renderer>>;

/// Sets the order of the renderers below its node. It collects them only once, at its creation.
class UIEffectSort : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    int sortingOrder = 100;
    void SetSort(int order);

    void OnCreate() override { SetSort(sortingOrder); }

private:
    std::optional<RendererList> m_effectRend;
};

/// Plays the particle system of its node, and sets the order of the renderers below it.
class UIParticleSystem : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    int SortOrder = 100;

    /// The other functions do nothing before Init.
    void Init();
    void SetSort(int order);
    void Play();
    void Stop();
    bool Active() const { return Owner().IsActive(); }
    void SetActive(bool isActive) { Owner().SetActive(isActive); }

private:
    Ref<host::ParticleSystem> m_particles;
    std::optional<RendererList> m_effectRend;
};

/// The numbers are sorting orders.
enum class UIRenderSort
{
    Default,
    First,
    Second,
    MsgBox,
    Tips,
    Guide,
    Loading,
    Mask,
    End
};
std::span<const std::string_view> NamesOf(UIRenderSort);

/// Sets a fixed order for the canvas of its node, or else for the active renderers below it.
class UIRenderOrder : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    UIRenderSort order = UIRenderSort::Default;
    void SetRender(UIRenderSort enumSort);

    void OnStart() override { SetRender(order); }
};

} // namespace zolt
