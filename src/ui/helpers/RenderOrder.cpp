#include "ui/helpers/RenderOrder.h"

#include "host/ui/Canvas.h"

namespace zolt {

namespace {

RendererList RenderersBelow(const host::Node& node, bool includeInactive)
{
    const std::vector<host::Renderer*> found = node.GetAllInChildren<host::Renderer>(includeInactive);
    return {found.begin(), found.end()};
}

void Sort(const RendererList& renderers, int order)
{
    for (const Ref<host::Renderer>& renderer : renderers)
        if (renderer) renderer->sortingOrder = order;
}

} // namespace

void UIEffectSort::Describe(host::ComponentType& type)
{
    type.Add<&UIEffectSort::sortingOrder>("sortingOrder");
}

void UIEffectSort::SetSort(int order)
{
    if (!m_effectRend) m_effectRend = RenderersBelow(Owner(), true);
    Sort(*m_effectRend, sortingOrder = order);
}

void UIParticleSystem::Describe(host::ComponentType& type)
{
    type.Add<&UIParticleSystem::SortOrder>("SortOrder");
}

void UIParticleSystem::Init()
{
    m_particles = Owner().Get<host::ParticleSystem>();
    m_effectRend = RenderersBelow(Owner(), true);
    SetSort(SortOrder);
}

void UIParticleSystem::SetSort(int order)
{
    if (m_effectRend) Sort(*m_effectRend, SortOrder = order);
}

void UIParticleSystem::Play()
{
    if (m_particles) m_particles->Play();
}

void UIParticleSystem::Stop()
{
    if (m_particles) m_particles->Stop();
}

std::span<const std::string_view> NamesOf(UIRenderSort)
{
    static constexpr std::string_view kNames[] = {"Default", "First",   "Second", "MsgBox", "Tips",
                                                  "Guide",   "Loading", "Mask",   "End"};
    return kNames;
}

void UIRenderOrder::Describe(host::ComponentType& type) { type.Add<&UIRenderOrder::order>("order"); }

void UIRenderOrder::SetRender(UIRenderSort enumSort)
{
    order = enumSort;
    auto* canvas = Owner().Get<host::Canvas>();
    if (!canvas) return Sort(RenderersBelow(Owner(), false), static_cast<int>(order));
    canvas->overridesSorting = true;
    canvas->sortingOrder = static_cast<int>(order);
}

} // namespace zolt
