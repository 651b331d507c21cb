#pragma once

#include "host/scene/Component.h"
#include "town/units/UnitBase.h"

namespace zolt {

struct TownNpcTable;

/// The component on the body of a town unit: updates its walk and its turn, and ends its timed effects.
class UnitComponent : public host::Component
{
public:
    virtual void Init(UnitBase& unit);
    void OnFrame() override;

protected:
    Ref<UnitBase> m_townUnit;

private:
    double m_lastEffectTime = 0;
};

/// The component of the player's own unit: also reports its walk.
class PlayerComponent : public UnitComponent
{
public:
    void OnFrame() override;

private:
    float m_remainSendTime = 0.2f;
};

/// The component of a person of the town: also shows a speech bubble at regular intervals.
class TownNpcComponent : public UnitComponent
{
public:
    void Init(UnitBase& unit) override;
    void OnFrame() override;

private:
    const TownNpcTable* m_npcTable = nullptr;
    float m_showBubbleStep = 0, m_bubbleCountDown = 0;
};

} // namespace zolt
