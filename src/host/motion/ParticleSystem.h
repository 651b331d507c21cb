#pragma once

#include "host/draw/ParticleRenderer.h"

#include <vector>

namespace zolt::host {

/// Throws out particles that fly for a while. The ParticleRenderer of its node shows them; it adds one when
/// there is none.
class ParticleSystem : public Component
{
public:
    static void Describe(ComponentType& type);

    float duration = 5; // seconds of one round
    bool isLooping = true;
    bool playsWhenEnabled = true;
    float speed = 1; // of everything

    /// Begins to throw out particles, as do the systems below its node; one that does it already goes on.
    void Play();
    /// Throws out no more, as do those below; the particles that fly finish their way.
    void Stop();
    /// The particles are gone at once, also those below.
    void Clear();
    /// Nothing comes out any more, and nothing flies.
    bool HasStopped() const { return !m_isEmitting && m_particles.empty(); }
    size_t Count() const { return m_particles.size(); }

    // What comes out. Two numbers are the ends of a range.

    float rate = 10; // a second
    int burst = 0;   // at once, at the start of each round
    int maxCount = 1000;
    Vector2 lifetime{1, 1}; // seconds
    float radius = 0;       // of the disc round the node from which they start
    float angle = 0;        // degrees, how far they stray from the node's upward direction
    Vector2 startSpeed{1, 1};
    Vector3 acceleration;
    bool usesWorldSpace = false; // else they stay with the node
    Vector2 size{1, 1};
    float endSize = 1; // the share that is left at the end
    Vector2 degrees{0, 0};
    Vector2 spin{0, 0}; // degrees a second
    Color startColor;
    Color endColor;
    Color color;         // times both
    float fadeIn = 0;    // the share of its life in which a particle comes out of nothing
    float drag = 0;      // how soon it loses its speed
    bool isRing = false; // they start from the edge of the disc, and stray by the whole angle
    /// The texture as a sheet of so many columns and rows of pictures, counted from the top left; and the
    /// first and the last of those that a particle runs through in its life.
    Vector2 sheet{1, 1};
    Vector2 frames{0, 0};

    void OnCreate() override;
    void OnEnable() override;
    void OnAnimate() override;
    void OnDisable() override;

private:
    struct FlyingParticle
    {
        Vector3 position, velocity; // beside the node, or in the world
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
    float m_time = 0;    // in the round
    float m_waiting = 0; // the part of the next particle that has come up
};

} // namespace zolt::host
