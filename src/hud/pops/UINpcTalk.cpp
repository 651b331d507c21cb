#include "hud/pops/UINpcTalk.h"

#include "base/text/Ids.h"
#include "core/log/Q7Debug.h"
#include "hud/bars/OverUnits.h"
#include "match/registry/MatchUnits.h"
#include "match/units/GeUnit.h"
#include "script/CallLuaFunctions.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/UIUtility.h"

namespace zolt {

void UINpcTalk::OnInit()
{
    Bind(m_view);
    m_view.bodyButton->onClick.Add(bind<&UINpcTalk::OnBodyButtonClick>(this));
}

void UINpcTalk::AddOneTalk(int npc, int removeTime, std::string_view content)
{
    FinishCurrentTalk();
    if (removeTime < 1) return;
    m_speaker = npc;
    const GeUnit* unit = FindUnit(npc);
    if (!unit) return Q7Debug::LogError(Format("获取Npc的Geunit实例失败,iLogicID:{0}", npc));

    const UnitTable* row = nullptr;
    if (!unit->TryGetUnitOrgTypeIdTable(row)) row = unit->GetUnitTableData();
    if (!row)
        Q7Debug::LogErrorFormat("the talking unit {0} ({1}) has no row",
                                ID2String(static_cast<uint32_t>(npc)), npc);
    m_view.icon->SetSprite(UIUtility::LoadUITexSprite("HeroBigHead", row ? row->kIcon.View() : kDefaultIcon));
    m_view.npcName->SetText(row ? GetText(row->iUnitName) : GetText("LR748"));
    m_view.contentText->SetText(content);

    Show();
    m_view.bodyButton->Owner().SetActive(true);
    m_curTimer = Timer::Wait(static_cast<float>(removeTime), bind<&UINpcTalk::FinishCurrentTalk>(this));
}

void UINpcTalk::FinishCurrentTalk()
{
    m_view.bodyButton->Owner().SetActive(false);
    m_curTimer.Cancel();
}

void UINpcTalk::OnBodyButtonClick()
{
    constexpr int16_t kTalkClicked = 4;
    FinishCurrentTalk();
    if (const std::optional<int> speaker = std::exchange(m_speaker, std::nullopt))
        CallLuaFunctions::SendPlayerOperateUI(*speaker, kTalkClicked, 1);
}

} // namespace zolt
