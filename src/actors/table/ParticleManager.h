#pragma once

#include "base/Singleton.h"
#include "host/draw/Renderer.h"
#include "host/motion/Animation.h"
#include "host/motion/ParticleSystem.h"

namespace zolt {

/// Lets deleted effects end: they emit no more particles, and are removed when their particles and clips have
/// ended.
class ParticleManager : public Singleton<ParticleManager>, public Living
{
public:
    static constexpr double kLongestFade = 3; // seconds

    /// Creates the node "AutoDeletePaticle", which calls Update in every frame.
    ParticleManager();

    /// Adds an effect that was deleted.
    void AddPartice(int actor);
    bool Contains(int actor) const;
    void Clear() { m_fading.clear(); }

    void Update();

private:
    struct ParticelActor
    {
        int actor = -1;
        double beginTime = 0;
        std::vector<Ref<host::ParticleSystem>> particleSystems;
        std::vector<Ref<host::Animation>> animations;
        std::vector<Ref<host::Renderer>> hidden;
        std::vector<Ref<host::Renderer>> stoppedTrails;

        void Begin(const host::Node& object, bool hidesMeshes);
        bool IsStop() const;
        /// Restores the object for its next actor, and empties the lists.
        void Reset();
    };

    std::vector<ParticelActor> m_fading;
    std::vector<ParticelActor> m_ended; // kept to reuse the memory of their lists
};

} // namespace zolt
