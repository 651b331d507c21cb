#include "hud/status/UIWidgetPanel.h"

#include "base/text/Ids.h"
#include "core/events/Raise.h"
#include "core/log/Q7Debug.h"
#include "core/nodes/GameObjectEx.h"
#include "feed/model/MatchFacts.h"
#include "host/Host.h"
#include "hud/HudServices.h"
#include "hud/bars/OverUnits.h"
#include "hud/status/HubRules.h"
#include "script/CallLuaFunctions.h"
#include "tables/texts/LanguageString.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/AtlasSprites.h"
#include "ui/windows/UIManager.h"

namespace zolt {

namespace {

constexpr std::string_view kIconSelfCamp = "lansetankuang-1", kIconEnemyCamp = "hongsetankuang-1";
constexpr const char* kShopGuideTarget = "ShopEnterBtn";

void OpenFightDetails()
{
    const GeRaceData& race = RaceData();
    const HudServices& above = HudServices::Instance();
    if (static_cast<uint32_t>(race.GetRaceMapID()) == String2ID("M098"))
        return above.addTip(GetText("LR790"), 2);
    if (race.IsGuanQiaMap()) return above.hub.openStageFight();
    race.IsPeachForestMap() ? above.hub.openPeachForestRecord() : above.hub.openScoreboard();
}

} // namespace

void UIWidgetPanel::OnInit()
{
    Bind(m_view);
    SelfCampChange();
    m_view.killStatusInfo->Init(*gameObject);
    m_view.mapMechanismInfo->OnInit();
    m_deathStatusInfo = std::make_unique<UiTipPlayerDeathAndSkillCdPanel>(*gameObject);
    m_clock.Init(*m_view.gameTime, *m_view.timeText);
    HideSurrenderMessage();

    if (RaceData().IsNewPlayerMap()) GlobalData().AddGuideTarget(kShopGuideTarget, m_view.btShop->GetRect());
    AddListenerToBtn("Button/BtShop", [] { HudServices::Instance().hub.openShop(); });
    AddListenerToBtn("HeroKillStatusPanel", &OpenFightDetails);
    AddListenerToBtn("FightInfo", &OpenFightDetails);
    m_view.switchUIBtn->onClick.Add(bind<&UIWidgetPanel::OnClickSwitchUIBtn>(this));
    CallLuaFunctions::InitVoiceChat(*m_view.voiceChat);

    Subscribe();
    LayOut();
}

void UIWidgetPanel::AddListenerToBtn(std::string_view path, Handler<> onClick)
{
    if (auto* button = FindChild<host::Button>(path))
        button->onClick.Add(std::move(onClick));
    else
        Q7Debug::LogErrorFormat("AddListenerToBtn failed, {0}/{1}", gameObject->Name(), path);
}

void UIWidgetPanel::Subscribe()
{
    using W = UIWidgetPanel;
    m_events.Add(events::SelfCampChange, bind<&W::SelfCampChange>(this));
    m_events.Add(events::SetAScore, bind<&W::SetAScore>(this));
    m_events.Add(events::SetBScore, bind<&W::SetBScore>(this));
    m_events.Add(events::SetHeroAssistNum, bind<&W::SetHeroAssistNum>(this));
    m_events.Add(events::SetHeroDeathNum, bind<&W::SetHeroDeathNum>(this));
    m_events.Add(events::SetHeroKillNum, bind<&W::SetHeroKillNum>(this));
    m_events.Add(events::SetPlayerSelfGold, bind<&W::SetPlayerSelfGold>(this));
    m_events.Add(events::AddKillEffectSeat, bind<&W::AddKillEffect>(this));
    m_events.Add(events::UIMinimap_SetMapMode, bind<&W::OnSetMapMode>(this));
    m_events.Add(events::UI_New_Player_Map_Shop_Enter_Btn_Show, bind<&W::NewPlayerMapShowUIByServer>(this));
    m_events.Add(events::UI_MapMechinismInfo_Update, bind<&W::UpdateMapMechinismInfo>(this));
    m_events.Add(events::UI_RaceMissinInfo_Update, bind<&W::UpdateRaceMissionInfo>(this));
    m_events.Add(events::CannotRelive, bind<&W::OnTaoLinUnitCanNotRelive>(this));
    m_events.Add(events::AddSurrenderMessage, bind<&W::AddSurrenderMessage>(this));
    m_events.Add(events::SetNearbyTargetAttributes_Setting_Switch, bind<&W::SetSwitchUIBtnActive>(this));
}

void UIWidgetPanel::LayOut()
{
    const HubLayout layout = HubLayout::Of(HubMap::Current());
    m_view.fightInfo->SetActive(layout.hasScores);
    for (const auto& text : {m_view.gameTime, m_view.selfScore, m_view.enemyScore})
        text->Owner().SetActive(layout.hasScores);
    m_view.selfScore->SetText("0");
    m_view.enemyScore->SetText("0");
    m_view.taskList->SetActive(layout.hasTaskList);
    m_view.time->SetActive(layout.hasStageClock);
    NewPlayerMapShowUIByServer(layout.hasShop);
    SetSwitchUIBtnActive(RaceData().CanShowUINearTargetAttributesPanel() &&
                         GlobalData().IsNearbyTargetAttributesSettingSwitch);
    if (auto guests = HudServices::Instance().hub.makeGuests(*gameObject, layout))
        m_guests = std::move(guests);
}

void UIWidgetPanel::OnUpdate(float fDeltaTime)
{
    m_clock.Update();
    m_deathStatusInfo->OnUpdate(fDeltaTime);
    m_guests->OnUpdate(fDeltaTime); // this calls scripts, which may end the window
}

void UIWidgetPanel::OnFinialize()
{
    if (RaceData().IsNewPlayerMap()) GlobalData().RemoveGuideTarget(kShopGuideTarget);
    host::Host::Bury(std::exchange(m_guests, std::make_unique<HubGuests>()));
    if (m_deathStatusInfo) m_deathStatusInfo->OnFinialize();
    if (m_view.mapMechanismInfo) m_view.mapMechanismInfo->OnFinialize();
    m_downTimer.Cancel();
}

void UIWidgetPanel::SetScore(int camp, int score)
{
    (camp == RaceData().GetSelfCamp() ? m_view.selfScore : m_view.enemyScore)->SetText(std::to_string(score));
}

void UIWidgetPanel::SelfCampChange()
{
    m_view.selfScore->SetColor(kOwnCampText);
    m_view.enemyScore->SetColor(kOtherCampText);
}

void UIWidgetPanel::AddKillEffect(int, int iComboKill)
{
    Q7Debug::Log(Format("-------------------------iComboKill:{0}", iComboKill));
}

void UIWidgetPanel::SetPlayerSelfGold(int iGold)
{
    m_view.selfMoneyText->SetText(m_selfMoneyTextStr.Clear().Append(iGold).ToString());
}

void UIWidgetPanel::NewPlayerMapShowUIByServer(bool isShow)
{
    m_view.btShop->SetActive(isShow);
    m_view.selfMoneyText->Owner().SetActive(isShow);
}

void UIWidgetPanel::OnTaoLinUnitCanNotRelive(int seat, bool canNotReLive)
{
    const GeRaceData& race = RaceData();
    if (!canNotReLive || !race.IsPeachForestMap() || race.IsWatching() || seat != race.GetLocalPlayerIndex())
        return;
    NewPlayerMapShowUIByServer(false);
    GameObjectEx::ExSetActive(gameObject->Find("CanvasDynamic/RcmdItemList"), false);
}

void UIWidgetPanel::SetSwitchUIBtnInteractable(bool isEnable)
{
    UIManager& ui = UIManager::Instance();
    if (auto* image = m_view.switchUIBtn->Owner().Get<host::Image>())
        image->SetMaterial(isEnable ? ui.UIDefaultMaterial() : ui.UISpriteGrayMaterial());
}

void UIWidgetPanel::OnClickSwitchUIBtn() { Raise(events::UIWidgetPanel_NearBySwitchBtn_OnClick); }

void UIWidgetPanel::OnSetAttackingUnitID(int iUnitID)
{
    if (auto* box = gameObject->GetInChildren<UITipSelectTargetInfoPanel>())
        box->OnSetAttackingUnitID(iUnitID);
}

void UIWidgetPanel::OnSetMapMode(UIMapMode, UIMapMode curr)
{
    if (curr != UIMM_Jump) m_view.voiceChat->SetActive(curr == UIMM_Small);
}

void UIWidgetPanel::UpdateMapMechinismInfo(const BeShareUIWindowData& kData)
{
    m_view.mapMechanismInfo->Take(kData);
}

void UIWidgetPanel::UpdateRaceMissionInfo(const BeShareUIWindowData& kData)
{
    if (kData.bRemove) return RemoveTask(kData.iSkillID);
    HandleTask(kData.iSkillID, kData.iUnitID, kData.iID, kData.iResID, kData.iRemoveTime, kData.fValue1);
}

void UIWidgetPanel::HandleTask(int id, int status, int NPC, int curNum, int iRemoveTime, float pauseTime)
{
    m_guests->HandleTask(id, status, NPC, curNum, iRemoveTime, pauseTime);
}

void UIWidgetPanel::ShowLevelRespawnUI(int iUnitID, int iRemoveTime, uint32_t uiRespawnItemID,
                                       int iMaxRespawnTime)
{
    const auto seconds = static_cast<int>((int64_t{iRemoveTime} - MatchTime()) / 1000);
    if (seconds >= 1) m_guests->ShowRespawn(seconds, iUnitID, uiRespawnItemID, iMaxRespawnTime);
}

void UIWidgetPanel::AddSurrenderMessage(uint32_t camp, int iTime)
{
    const bool isOwnCamp = static_cast<int>(camp) == RaceData().GetSelfCamp();
    m_view.surrenderMessageTrans->SetActive(true);
    m_downTimer = Timer::Wait(static_cast<float>(iTime), bind<&UIWidgetPanel::HideSurrenderMessage>(this));
    m_view.surrenderCampImg->SetSprite(RaceSprite(isOwnCamp ? kIconSelfCamp : kIconEnemyCamp));
    m_view.surrenderTxt->SetText(LanguageString::GetString(SurrenderTextKey(HubMap::Current(), isOwnCamp)));
}

} // namespace zolt
