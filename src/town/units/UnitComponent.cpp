#include "town/units/UnitComponent.h"

#include "base/flow/Clock.h"
#include "base/text/Ids.h"
#include "core/log/Q7Debug.h"
#include "script/CallLuaFunctions.h"
#include "tables/NamedTables.h"
#include "tables/rows/TownNpcTable.h"
#include "tables/texts/LanguageString.h"
#include "town/units/TownSurroundings.h"

namespace zolt {

void UnitComponent::Init(UnitBase& unit)
{
    m_TownUnit = &unit;
    m_fLastEffectTime = Clock::time;
}

void UnitComponent::OnFrame()
{
    constexpr float kEffectStep = 0.5f;
    if (!m_TownUnit) return Q7Debug::LogError("TownUnit is not Initialized!");
    const auto unit = m_TownUnit->shared_from_this(); // its callbacks may drop it
    if (unit->IsAutoMove())
        unit->AutoMove();
    else if (unit->IsAutoTurn())
        unit->AutoTurn();

    if (Clock::time - m_fLastEffectTime <= kEffectStep) return;
    m_fLastEffectTime = Clock::time;
    unit->Effects().CountDown(kEffectStep);
}

void PlayerComponent::OnFrame()
{
    UnitComponent::OnFrame();
    if (!m_TownUnit || !m_TownUnit->IsAutoMove()) return;
    m_fRemainSendTime -= Clock::deltaSeconds;
    if (m_fRemainSendTime > 0) return;
    m_fRemainSendTime = m_TownUnit->GetUpdateStep();
    CallLuaFunctions::SendCT_PlayerGoPos(m_TownUnit->GetX(), m_TownUnit->GetY());
}

void TownNpcComponent::Init(UnitBase& unit)
{
    UnitComponent::Init(unit);
    m_NpcTable = TownNpcTableMgr::Get().GetTable(unit.GetNpcID());
    if (!m_NpcTable) return Q7Debug::LogError("Wrong NpcID:" + ID2String(unit.GetNpcID()));
    m_fBubbleCountDown = m_fShowBubbleStep = m_NpcTable->fbubbleTime + ScriptNumber("CHATBUBBLESHOWTIME");
}

void TownNpcComponent::OnFrame()
{
    UnitComponent::OnFrame();
    if (!m_NpcTable || m_NpcTable->fbubbleTime <= 0) return;
    m_fBubbleCountDown -= Clock::deltaSeconds;
    if (m_fBubbleCountDown >= 0) return;
    m_fBubbleCountDown = m_fShowBubbleStep;
    CallLuaFunctions::ShowTownNpcBubble(static_cast<int>(m_NpcTable->uiTypeID),
                                        LanguageString::GetString(m_NpcTable->ibubbleWordDes));
}

} // namespace zolt
