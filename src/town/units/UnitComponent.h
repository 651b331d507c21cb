#pragma once

#include "host/scene/Component.h"
#include "town/units/UnitBase.h"

namespace zolt {

struct TownNpcTable;

/// On the body of a unit of the town: steps its walk and its turn, and ends its timed effects.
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

/// On the player's own: also reports where it walks.
class PlayerComponent : public UnitComponent
{
public:
    void OnFrame() override;

private:
    float m_remainSendTime = 0.2f;
};

/// On a person's: also says its words, now and then.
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
