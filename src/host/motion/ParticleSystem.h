#pragma once

#include "host/draw/ParticleRenderer.h"

#include <vector>

namespace zolt::host {

/// Emits particles that fly for some time. The ParticleRenderer of the node shows them; it is added if it is
/// missing.
class ParticleSystem : public Component
{
public:
    static void Describe(ComponentType& type);

    float duration = 5; // seconds of one round
    bool isLooping = true;
    bool playsWhenEnabled = true;
    float speed = 1; // factor for the time of the whole system

    /// Starts to emit particles, here and in the active systems below. A system that is emitting already
    /// continues.
    void Play();
    /// Stops emitting, here and in the systems below. Flying particles stay until the end of their lifetime.
    void Stop();
    /// Removes all particles at once, here and in the systems below.
    void Clear();
    /// Whether the system has stopped emitting and no particle is left.
    bool HasStopped() const { return !m_isEmitting && m_particles.empty(); }
    size_t Count() const { return m_particles.size(); }

    // The new particles. Where there are two numbers, each particle gets a random value between them.

    float rate = 10; // particles a second
    int burst = 0;   // particles at once, at the start of each round
    int maxCount = 1000;
    Vector2 lifetime{1, 1}; // seconds
    float radius = 0;       // of the disc round the node on which particles start
    float angle = 0;        // degrees by which their direction may differ from the node's upward direction
    Vector2 startSpeed{1, 1};
    Vector3 acceleration;
    bool usesWorldSpace = false; // otherwise the particles move with the node
    Vector2 size{1, 1};
    float endSize = 1; // at the end of the lifetime, as a share of the size
    Vector2 degrees{0, 0};
    Vector2 spin{0, 0}; // degrees a second
    Color startColor;
    Color endColor;
    Color color;         // multiplied with both
    float fadeIn = 0;    // the share of the lifetime in which a particle fades in
    float drag = 0;      // how fast a particle loses its speed
    bool isRing = false; // particles start on the disc's edge, and differ by the whole angle
    /// The columns and rows of pictures on the texture, counted from the top left; and the first and the last
    /// picture that a particle shows during its lifetime.
    Vector2 sheet{1, 1};
    Vector2 frames{0, 0};

    void OnCreate() override;
    void OnEnable() override;
    void OnAnimate() override;
    void OnDisable() override;

private:
    struct FlyingParticle
    {
        Vector3 position, velocity; // relative to the node, or in the world
        float age, lifetime;        // seconds
        float size;
        float degrees, spin;
    };

    void Begin();
    void Move(float seconds);
    void Emit(float seconds);
    void Add(int count);
    FlyingParticle MakeParticle() const;
    Rect FrameAt(float share) const;
    void Show(std::vector<Particle>& shown);

    std::vector<FlyingParticle> m_particles;
    bool m_isEmitting = false;
    bool m_isNewRound = false;
    float m_time = 0;    // since the start of the round
    float m_waiting = 0; // the fraction of the next particle that is due
};

} // namespace zolt::host
