#pragma once

#include "base/math/Numbers.h"
#include "host/draw/Renderer.h"
#include "host/motion/ParticleSystem.h"
#include "host/scene/Node.h"

#include <optional>
#include <span>
#include <vector>

// Particles and meshes in the UI are drawn between the canvases, by their sorting order. A window gives its
// effects its own order + 1.
namespace zolt {

constexpr int EffectOrder(int windowOrder) { return clampToInt(int64_t{windowOrder} + 1); }

using RendererList = std::vector<Ref<host::Renderer>>;

/// Orders the renderers that were below it when it first did so.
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

/// The particle system of its node, and the order of the renderers below it.
class UIParticleSystem : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    int SortOrder = 100;

    /// Before this the other calls do nothing.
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

/// Its number is the sorting order.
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

/// Gives a fixed order to the canvas of its node, or else to the active renderers below it.
class UIRenderOrder : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    UIRenderSort order = UIRenderSort::Default;
    void SetRender(UIRenderSort enumSort);

    void OnStart() override { SetRender(order); }
};

} // namespace zolt
