#include "town/units/UnitComponent.h"

#include "base/flow/Clock.h"
#include "base/text/Ids.h"
#include "core/log/Q7Debug.h"
#include "script/CallLuaFunctions.h"
#include "tables/NamedTables.h"
#include "tables/rows/TownNpcTable.h"
#include "tables/texts/TableTexts.h"
#include "town/units/TownSurroundings.h"

namespace zolt {

void UnitComponent::Init(UnitBase& unit)
{
    m_townUnit = &unit;
    m_lastEffectTime = Clock::time;
}

void UnitComponent::OnFrame()
{
    constexpr float kEffectStep = 0.5f;
    if (!m_townUnit) return Q7Debug::LogError("TownUnit is not Initialized!");
    const auto unit = m_townUnit->shared_from_this(); // the unit's callbacks may remove it
    if (unit->IsAutoMove())
        unit->AutoMove();
    else if (unit->IsAutoTurn())
        unit->AutoTurn();

    if (Clock::time - m_lastEffectTime <= kEffectStep) return;
    m_lastEffectTime = Clock::time;
    unit->Effects().CountDown(kEffectStep);
}

void PlayerComponent::OnFrame()
{
    UnitComponent::OnFrame();
    if (!m_townUnit || !m_townUnit->IsAutoMove()) return;
    m_remainSendTime -= Clock::deltaSeconds;
    if (m_remainSendTime > 0) return;
    m_remainSendTime = m_townUnit->GetUpdateStep();
    CallLuaFunctions::SendCT_PlayerGoPos(m_townUnit->GetX(), m_townUnit->GetY());
}

void TownNpcComponent::Init(UnitBase& unit)
{
    UnitComponent::Init(unit);
    m_npcTable = TownNpcTableMgr::Get().GetTable(unit.GetNpcID());
    if (!m_npcTable) return Q7Debug::LogError("Wrong NpcID:" + ID2String(unit.GetNpcID()));
    m_bubbleCountDown = m_showBubbleStep = m_npcTable->fbubbleTime + ScriptNumber("CHATBUBBLESHOWTIME");
}

void TownNpcComponent::OnFrame()
{
    UnitComponent::OnFrame();
    if (!m_npcTable || m_npcTable->fbubbleTime <= 0) return;
    m_bubbleCountDown -= Clock::deltaSeconds;
    if (m_bubbleCountDown >= 0) return;
    m_bubbleCountDown = m_showBubbleStep;
    CallLuaFunctions::ShowTownNpcBubble(static_cast<int>(m_npcTable->uiTypeID),
                                        GetText(m_npcTable->ibubbleWordDes));
}

} // namespace zolt
