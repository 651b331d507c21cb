#include "host/motion/ParticleSystem.h"

#include "base/flow/Clock.h"
#include "base/math/Numbers.h"
#include "base/math/Random.h"
#include "host/scene/ForEachInChildren.h"

#include <algorithm>
#include <cmath>

namespace zolt::host {

namespace {

float Within(Vector2 range) { return Random::Range(range.x, range.y); }

} // namespace

void ParticleSystem::Describe(ComponentType& type)
{
    type.Add<&ParticleSystem::duration>("duration").Add<&ParticleSystem::isLooping>("isLooping");
    type.Add<&ParticleSystem::playsWhenEnabled>("playsWhenEnabled").Add<&ParticleSystem::speed>("speed");
    type.Add<&ParticleSystem::rate>("rate").Add<&ParticleSystem::burst>("burst");
    type.Add<&ParticleSystem::maxCount>("maxCount").Add<&ParticleSystem::lifetime>("lifetime");
    type.Add<&ParticleSystem::radius>("radius").Add<&ParticleSystem::angle>("angle");
    type.Add<&ParticleSystem::startSpeed>("startSpeed").Add<&ParticleSystem::acceleration>("acceleration");
    type.Add<&ParticleSystem::usesWorldSpace>("usesWorldSpace");
    type.Add<&ParticleSystem::size>("size").Add<&ParticleSystem::endSize>("endSize");
    type.Add<&ParticleSystem::degrees>("degrees").Add<&ParticleSystem::spin>("spin");
    type.Add<&ParticleSystem::startColor>("startColor").Add<&ParticleSystem::endColor>("endColor");
    type.Add<&ParticleSystem::fadeIn>("fadeIn")
        .Add<&ParticleSystem::drag>("drag")
        .Add<&ParticleSystem::isRing>("isRing");
    type.Add<&ParticleSystem::color>("color")
        .Add<&ParticleSystem::sheet>("sheet")
        .Add<&ParticleSystem::frames>("frames");
}

void ParticleSystem::OnCreate()
{
    Owner().GetOrAdd<ParticleRenderer>().onPrepare = bind<&ParticleSystem::Show>(this);
}

void ParticleSystem::OnEnable()
{
    if (playsWhenEnabled) Begin();
}

void ParticleSystem::OnDisable()
{
    m_isEmitting = false;
    m_particles.clear();
}

void ParticleSystem::Play()
{
    ForEachInChildren<ParticleSystem>(Owner(), [](ParticleSystem& system) { system.Begin(); });
}

void ParticleSystem::Stop()
{
    ForEachInChildren<ParticleSystem>(
        Owner(), [](ParticleSystem& system) { system.m_isEmitting = false; }, true);
}

void ParticleSystem::Clear()
{
    ForEachInChildren<ParticleSystem>(
        Owner(), [](ParticleSystem& system) { system.m_particles.clear(); }, true);
}

void ParticleSystem::Begin()
{
    if (m_isEmitting) return;
    m_isEmitting = m_isNewRound = true;
    m_time = m_waiting = 0;
}

void ParticleSystem::OnAnimate()
{
    const float seconds = Clock::deltaSeconds * speed;
    Move(seconds);
    if (m_isEmitting) Emit(seconds);
}

void ParticleSystem::Move(float seconds)
{
    const float kept = std::exp(-drag * seconds);
    for (FlyingParticle& particle : m_particles) {
        particle.age += seconds;
        particle.velocity = particle.velocity * kept + acceleration * seconds;
        particle.position += particle.velocity * seconds;
        particle.degrees += particle.spin * seconds;
    }
    std::erase_if(m_particles, [](const FlyingParticle& p) { return p.age >= p.lifetime; });
}

void ParticleSystem::Emit(float seconds)
{
    if (std::exchange(m_isNewRound, false)) Add(burst);
    m_waiting += rate * (isLooping ? seconds : std::min(seconds, duration - m_time));
    const int count = toInt(m_waiting);
    m_waiting -= static_cast<float>(count);
    Add(count);

    m_time += seconds;
    if (m_time < duration) return;
    m_time = duration > 0 ? std::fmod(m_time, duration) : 0;
    m_isEmitting = m_isNewRound = isLooping;
}

void ParticleSystem::Add(int count)
{
    const int room = maxCount - static_cast<int>(m_particles.size());
    for (int i = 0; i < std::min(count, room); ++i)
        m_particles.push_back(MakeParticle());
}

ParticleSystem::FlyingParticle ParticleSystem::MakeParticle() const
{
    const Quaternion heading = Quaternion::AngleAxis(Random::Range(0.0f, 360.0f), {0, 1, 0});
    const Quaternion tilt = Quaternion::AngleAxis(isRing ? angle : Random::Range(0.0f, angle), {1, 0, 0});
    FlyingParticle particle{.position = heading *
                                        Vector3{0, 0, isRing ? radius : radius * std::sqrt(Random::Value())},
                            .velocity = heading * (tilt * Vector3{0, Within(startSpeed), 0}),
                            .age = 0,
                            .lifetime = Within(lifetime),
                            .size = Within(size),
                            .degrees = Within(degrees),
                            .spin = Within(spin)};
    if (usesWorldSpace) {
        const Matrix4& place = Owner().LocalToWorld();
        particle.position = place.Point(particle.position);
        particle.velocity = place.Direction(particle.velocity);
        particle.size *= Owner().WorldScale().x;
    }
    return particle;
}

Rect ParticleSystem::FrameAt(float share) const
{
    const float frame = std::min(std::floor(frames.x + (frames.y - frames.x + 1) * share), frames.y);
    const float row = std::floor(ratio(frame, sheet.x));
    const Vector2 cell{ratio(1, sheet.x), ratio(1, sheet.y)};
    return {(frame - row * sheet.x) * cell.x, 1 - (row + 1) * cell.y, cell.x, cell.y};
}

void ParticleSystem::Show(std::vector<Particle>& shown)
{
    const Matrix4 place = usesWorldSpace ? Matrix4() : Owner().LocalToWorld();
    const float scale = usesWorldSpace ? 1 : Owner().WorldScale().x;
    shown.clear();
    for (const FlyingParticle& particle : m_particles) {
        const float share = ratio(particle.age, particle.lifetime);
        Color tint = color * (startColor + (endColor - startColor) * share);
        if (share < fadeIn) tint.a *= share / fadeIn;
        shown.push_back({.position = place.Point(particle.position),
                         .size = particle.size * scale * (1 + (endSize - 1) * share),
                         .degrees = particle.degrees,
                         .color = tint,
                         .uv = FrameAt(share),
                         .velocity = place.Direction(particle.velocity)});
    }
}

} // namespace zolt::host
