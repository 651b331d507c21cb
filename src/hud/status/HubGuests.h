#pragma once

#include "base/Life.h"

#include <cstdint>

namespace zolt {

struct BeShareUIWindowData;

/// The views of the panels that live in the hub's template: the tasks and the offer of a stage, the items on
/// the ground, the bars of interactions and the dead heroes. They are destroyed with this object. This base
/// class does nothing.
class HubGuests : public Living
{
public:
    virtual ~HubGuests() = default;

    virtual void OnUpdate(float /*milliseconds*/) {}
    virtual void OnFocus(bool) {}
    virtual void OnBeginReLink() {}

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

} // namespace zolt
