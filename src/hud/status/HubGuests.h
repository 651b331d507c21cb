#pragma once

#include "base/Life.h"

#include <cstdint>
#include <memory>
#include <type_traits>
#include <vector>

namespace zolt {

struct BeShareUIWindowData;

/// A panel that lives in the hub's template and hears from the hub: the tasks and the offer of a stage, the
/// items on the ground, the bars of interactions or the dead heroes.
class HubGuest
{
public:
    virtual ~HubGuest() = default;

    virtual void OnUpdate(float /*milliseconds*/) {}
    virtual void OnFocus(bool) {}
    virtual void OnBeginReLink() {}
    virtual void OnFinialize() {}

    virtual void HandleTask(int /*id*/, int /*status*/, int /*npc*/, int /*count*/, int /*removeTime*/,
                            float /*pauseTime*/)
    {
    }
    virtual void RemoveTask(int /*id*/) {}
    virtual void ShowRespawn(int /*seconds*/, int /*unit*/, uint32_t /*item*/, int /*mostRespawns*/) {}
    virtual void HideRespawn() {}
    /// Called when a unit has begun or ended an interaction.
    virtual void RecvShareData(const BeShareUIWindowData&) {}
};

/// The guests of one hub.
class HubGuests : public Living
{
public:
    void Add(std::unique_ptr<HubGuest> guest) { m_guests.push_back(std::move(guest)); }

    /// Calls a function of all guests.
    template<class... Args>
    void Tell(void (HubGuest::*call)(Args...), std::type_identity_t<Args>... args) const
    {
        for (const auto& guest : m_guests)
            (*guest.*call)(args...);
    }
    void RecvShareData(const BeShareUIWindowData& message) const { Tell(&HubGuest::RecvShareData, message); }

private:
    std::vector<std::unique_ptr<HubGuest>> m_guests;
};

} // namespace zolt
