#pragma once

#include "actors/table/OwnedActor.h"
#include "host/scene/Node.h"

namespace zolt {

/// Fills the scene "Actors" with every look, every way of animating, and the things that no match uses.
class ActorShowcase : public host::Component
{
public:
    static void Register();

    void OnStart() override;

private:
    int Add(std::string_view model, Vector3 position, std::string_view clip);
    host::Node& Part(std::string_view name) const;

    void ShowLooks();
    void ShowAnimations();
    void ShowMerges();
    void ShowEffects();
    void ShowMapFile() const;

    std::vector<OwnedActor> m_actors;
};

} // namespace zolt
