/*
 * Lets the effects of a deleted actor run out before its slot is freed. AddPartice stops what
 * would go on forever, notes what it changed and puts the actor in m_fading. A component on a
 * hidden node calls Update, which takes out those that have ended and has Reset undo the changes
 * and free the slot.
 */
#include "engine/actors/table/ParticleManager.h"

#include "base/flow/Clock.h"
#include "engine/actors/effects/Trails.h"
#include "engine/actors/table/ActorTable.h"
#include "engine/core/log/Q7Debug.h"
#include "host/draw/ParticleRenderer.h"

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

/// The switch of a trail; null for any other renderer.
bool* EmitSwitch(host::Renderer* renderer)
{
    // A dynamic_cast of null gives null, so Reset can pass a trail that has since been destroyed.
    if (auto* trail = dynamic_cast<host::TrailRenderer*>(renderer)) return &trail->isEmitting;
    if (auto* trail = dynamic_cast<WeaponTrail*>(renderer)) return &trail->Emit;
    return nullptr;
}

// Either the player or its clip can ask for a loop. Such an animation never ends by itself, so it
// doesn't hold the effect back.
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
    const ActorParameter* slot = ActorTable::Find(actor);
    // An actor that is already fading is turned away, or its slot would be freed twice.
    if (!slot || slot->eDeleteType == E_DEL_DEFAULT || Contains(actor)) return;
    if (!slot->obj) return Q7Debug::LogErrorFormat("{0} is deleted.ParticelActor", actor);

    ParticelActor effect{actor, Clock::time};
    // Nothing has been collected yet, so Reset only frees the slot.
    if (slot->eDeleteType == E_DEL_EFFECT_DELETE) return effect.Reset();

    const host::Node& object = *slot->obj;
    for (host::ParticleSystem* particles : object.GetAllInChildren<host::ParticleSystem>()) {
        effect.particleSystems.emplace_back(particles);
        if (particles->isLooping) particles->Stop();
    }
    for (host::Animation* animation : object.GetAllInChildren<host::Animation>())
        effect.animations.emplace_back(animation);
    for (host::Renderer* renderer : object.GetAllInChildren<host::Renderer>()) {
        bool* emits = EmitSwitch(renderer);
        // Only trails that were emitting are noted, so Reset doesn't switch on one that was off
        // before. The same holds for the renderers hidden below.
        if (emits && std::exchange(*emits, false)) effect.stoppedTrails.emplace_back(renderer);
        const bool isMesh = renderer->IsEnabled() && !dynamic_cast<host::ParticleRenderer*>(renderer);
        if (isMesh && slot->eDeleteType == E_DEL_EFFECT_DELAY_WITHOUT_MESH) {
            renderer->SetEnabled(false);
            effect.hidden.emplace_back(renderer);
        }
    }
    m_fading.push_back(std::move(effect));
}

bool ParticleManager::Contains(int actor) const
{
    return std::ranges::find(m_fading, actor, &ParticelActor::actor) != m_fading.end();
}

void ParticleManager::Update()
{
    // The index stays put after a removal, because the next entry has moved into its place.
    for (size_t i = 0; i < m_fading.size();) {
        if (!m_fading[i].IsStop()) {
            ++i;
            continue;
        }
        // Taken out of the list before Reset, so that the list is whole and without this actor
        // while the slot is being freed.
        const ParticelActor ended = std::move(m_fading[i]);
        m_fading.erase(m_fading.begin() + static_cast<std::ptrdiff_t>(i));
        ended.Reset();
    }
}

bool ParticleManager::ParticelActor::IsStop() const
{
    // The time limit comes first and ends the effect even if particles are still running.
    if (Clock::time - beginTime > kLongestFade) return true;
    const auto isRunning = [](const Ref<host::ParticleSystem>& each) { return each && !each->HasStopped(); };
    return std::ranges::none_of(particleSystems, isRunning) &&
           std::ranges::none_of(animations, IsPlayingOnce);
}

// A pooled object must be as it was for the next actor that takes it.
void ParticleManager::ParticelActor::Reset() const
{
    for (const auto& renderer : hidden)
        if (renderer) renderer->SetEnabled(true);
    for (const auto& trail : stoppedTrails)
        if (bool* emits = EmitSwitch(trail.Get())) *emits = true;

    // Freed last, once the renderers are restored, since the object may then be used again.
    if (ActorParameter* slot = ActorTable::Find(actor)) ActorTable::Instance().Free(*slot);
}

} // namespace zolt
