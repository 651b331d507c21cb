#include "actors/table/ParticleManager.h"

#include "actors/effects/Trails.h"
#include "actors/table/ActorTable.h"
#include "base/flow/Clock.h"
#include "core/log/Q7Debug.h"
#include "host/draw/ParticleRenderer.h"
#include "host/scene/ForEachInChildren.h"

#include <algorithm>

namespace zolt {

namespace {

struct FadeFrames : host::Component
{
    void OnFrame() override
    {
        if (ParticleManager* manager = ParticleManager::GetSingle()) manager->Update();
    }
};

/// The emitting flag of a trail; null for any other renderer.
bool* EmitSwitch(host::Renderer* renderer)
{
    if (auto* trail = dynamic_cast<host::TrailRenderer*>(renderer)) return &trail->isEmitting;
    if (auto* trail = dynamic_cast<WeaponTrail*>(renderer)) return &trail->Emit;
    return nullptr;
}

bool IsMesh(const host::Renderer& renderer)
{
    const auto* particles = dynamic_cast<const host::ParticleRenderer*>(&renderer);
    return !particles || particles->mode == host::ParticleRenderer::Mode::Mesh;
}

bool IsPlayingOnce(const Ref<host::Animation>& animation)
{
    return animation && animation->clip && animation->wrapMode != host::WrapMode::Loop &&
           animation->clip->wrapMode != host::WrapMode::Loop && animation->IsPlaying();
}

} // namespace

ParticleManager::ParticleManager()
{
    host::Node& node = host::Node::Create("AutoDeletePaticle");
    node.isHidden = true;
    node.SurviveSceneLoads();
    node.Add<FadeFrames>();
}

void ParticleManager::AddPartice(int actor)
{
    ActorParameter* slot = ActorTable::Find(actor);
    if (!slot || slot->eDeleteType == E_DEL_DEFAULT || Contains(actor)) return;
    if (!slot->obj) return Q7Debug::LogErrorFormat("{0} is deleted.ParticelActor", actor);
    if (slot->eDeleteType == E_DEL_EFFECT_DELETE) return ActorTable::Instance().Free(*slot);

    if (m_ended.empty()) m_ended.emplace_back();
    ParticelActor& effect = m_fading.emplace_back(std::move(m_ended.back()));
    m_ended.pop_back();
    effect.actor = actor;
    effect.Begin(*slot->obj, slot->eDeleteType == E_DEL_EFFECT_DELAY_WITHOUT_MESH);
}

bool ParticleManager::Contains(int actor) const
{
    return std::ranges::find(m_fading, actor, &ParticelActor::actor) != m_fading.end();
}

void ParticleManager::Update()
{
    for (size_t i = 0; i < m_fading.size();) {
        if (!m_fading[i].IsStop()) {
            ++i;
            continue;
        }
        ParticelActor& ended = m_ended.emplace_back(std::move(m_fading[i]));
        m_fading.erase(m_fading.begin() + static_cast<std::ptrdiff_t>(i));
        ended.Reset();
        if (ActorParameter* slot = ActorTable::Find(ended.actor)) ActorTable::Instance().Free(*slot);
    }
}

void ParticleManager::ParticelActor::Begin(const host::Node& object, bool hidesMeshes)
{
    beginTime = Clock::time;
    host::ForEachInChildren<host::ParticleSystem>(object, [this](host::ParticleSystem& particles) {
        particleSystems.emplace_back(&particles);
        if (particles.isLooping) particles.Stop();
    });
    host::ForEachInChildren<host::Animation>(
        object, [this](host::Animation& animation) { animations.emplace_back(&animation); });
    host::ForEachInChildren<host::Renderer>(object, [&](host::Renderer& renderer) {
        bool* emits = EmitSwitch(&renderer);
        if (emits && std::exchange(*emits, false)) stoppedTrails.emplace_back(&renderer);
        if (!hidesMeshes || !renderer.IsEnabled() || !IsMesh(renderer)) return;
        renderer.SetEnabled(false);
        hidden.emplace_back(&renderer);
    });
}

bool ParticleManager::ParticelActor::IsStop() const
{
    if (Clock::time - beginTime > kLongestFade) return true;
    const auto isRunning = [](const Ref<host::ParticleSystem>& each) { return each && !each->HasStopped(); };
    return std::ranges::none_of(particleSystems, isRunning) &&
           std::ranges::none_of(animations, IsPlayingOnce);
}

void ParticleManager::ParticelActor::Reset()
{
    for (const auto& renderer : hidden)
        if (renderer) renderer->SetEnabled(true);
    for (const auto& trail : stoppedTrails)
        if (bool* emits = EmitSwitch(trail.Get())) *emits = true;
    particleSystems.clear();
    animations.clear();
    hidden.clear();
    stoppedTrails.clear();
}

} // namespace zolt
