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
#include "tables/texts/TableTexts.h"
#include "ui/helpers/AtlasSprites.h"

namespace zolt {

namespace {

constexpr std::string_view kIconSelfCamp = "lansetankuang-1", kIconEnemyCamp = "hongsetankuang-1";
constexpr const char* kShopGuideTarget = "ShopEnterBtn";

} // namespace

void UIWidgetPanel::OnInit()
{
    Bind(m_view);
    SelfCampChange();
    m_view.killStatusInfo->Init(*gameObject);
    m_deathStatusInfo = std::make_unique<UiTipPlayerDeathAndSkillCdPanel>(*gameObject);
    m_view.mapMechanismInfo->OnInit();
    m_clock.Init(m_view.gameTime, m_view.timeText);

    if (m_view.shop && RaceData().IsNewPlayerMap())
        GlobalData().AddGuideTarget(kShopGuideTarget, m_view.shop->GetRect());
    AddListenerToBtn("Button/BtShop", bind<&UIWidgetPanel::ShowRaceShopUI>(this));
    const auto openFight = bind<&UIWidgetPanel::OpenRaceHeroFightPropertyUI>(this);
    AddListenerToBtn("HeroKillStatusPanel", openFight);
    AddListenerToBtn("FightInfo", openFight);
    m_view.nearbySwitch.button->onClick.Add(bind<&UIWidgetPanel::OnClickSwitchUIBtn>(this));
    if (m_view.voiceChat) CallLuaFunctions::InitVoiceChat(*m_view.voiceChat);

    Subscribe();
    LayOut();
}

void UIWidgetPanel::AddListenerToBtn(std::string_view path, Handler<> onClick)
{
    if (auto* button = Common::FindChildGetComponentAnyway<host::Button>(gameObject.Get(), path))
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
    for (const auto& score : {m_view.selfScore, m_view.enemyScore})
        score->SetText("0");
    m_view.taskList->SetActive(layout.hasTaskList);
    m_view.time->SetActive(layout.hasStageClock);
    NewPlayerMapShowUIByServer(layout.hasShop);
    SetSwitchUIBtnActive(RaceData().CanShowUINearTargetAttributesPanel() &&
                         GlobalData().IsNearbyTargetAttributesSettingSwitch);
    m_guests = HudServices::Instance().hub.makeGuests(*gameObject, layout);
}

void UIWidgetPanel::OnUpdate(float deltaTime)
{
    m_clock.Update();
    m_deathStatusInfo->OnUpdate(deltaTime);
    m_guests->Tell(&HubGuest::OnUpdate, deltaTime); // this calls scripts, which may end the window
}

void UIWidgetPanel::OnFinialize()
{
    if (RaceData().IsNewPlayerMap()) GlobalData().RemoveGuideTarget(kShopGuideTarget);
    m_deathStatusInfo->OnFinialize();
    m_view.mapMechanismInfo->OnFinialize();
    m_downTimer.Cancel();
    m_guests->Tell(&HubGuest::OnFinialize);
    host::Host::Bury(std::exchange(m_guests, std::make_unique<HubGuests>()));
}

void UIWidgetPanel::ShowRaceShopUI() { HudServices::Instance().hub.openShop(); }

void UIWidgetPanel::OpenRaceHeroFightPropertyUI()
{
    const GeRaceData& race = RaceData();
    const HudServices& above = HudServices::Instance();
    if (static_cast<uint32_t>(race.GetRaceMapID()) == String2ID("M098"))
        return above.addTip(GetText("LR790"), 2);
    if (race.IsGuanQiaMap()) return above.hub.openStageFight();
    race.IsPeachForrestMap() ? above.hub.openPeachForestRecord() : above.hub.openScoreboard();
}

void UIWidgetPanel::SetScore(int camp, int score)
{
    const auto& text = camp == RaceData().GetSelfCamp() ? m_view.selfScore : m_view.enemyScore;
    text->SetText(std::to_string(score));
}

void UIWidgetPanel::SelfCampChange()
{
    m_view.selfScore->SetColor(kOwnCampText);
    m_view.enemyScore->SetColor(kOtherCampText);
}

void UIWidgetPanel::AddKillEffect(int, int comboKill)
{
    Q7Debug::Log(Format("-------------------------iComboKill:{0}", comboKill));
}

void UIWidgetPanel::SetPlayerSelfGold(int gold)
{
    m_view.selfMoney->SetText(m_selfMoneyTextStr.Clear().Append(gold).ToString());
}

void UIWidgetPanel::NewPlayerMapShowUIByServer(bool isShow)
{
    GameObjectEx::ExSetActive(m_view.shop.Get(), isShow);
    m_view.selfMoney->Owner().SetActive(isShow);
}

void UIWidgetPanel::OnTaoLinUnitCanNotRelive(int seat, bool canNotReLive)
{
    const GeRaceData& race = RaceData();
    if (!canNotReLive || !race.IsPeachForrestMap() || race.IsWatching() || seat != race.GetLocalPlayerIndex())
        return;
    NewPlayerMapShowUIByServer(false);
    m_view.recommended->SetActive(false);
}

void UIWidgetPanel::SetSwitchUIBtnActive(bool isActive) { m_view.nearbySwitch.root->SetActive(isActive); }

void UIWidgetPanel::SetSwitchUIBtnInteractable(bool isEnable)
{
    SetGrey(*m_view.nearbySwitch.picture, !isEnable);
}

void UIWidgetPanel::OnClickSwitchUIBtn() { Raise(events::UIWidgetPanel_NearBySwitchBtn_OnClick); }

void UIWidgetPanel::OnSetAttackingUnitID(int unitId)
{
    if (auto* box = gameObject->GetInChildren<UITipSelectTargetInfoPanel>())
        box->OnSetAttackingUnitID(unitId);
}

void UIWidgetPanel::OnSetMapMode(UIMapMode, UIMapMode curr)
{
    if (curr != UIMM_Jump) GameObjectEx::ExSetActive(m_view.voiceChat.Get(), curr == UIMM_Small);
}

void UIWidgetPanel::UpdateRaceMissionInfo(const BeShareUIWindowData& data)
{
    if (data.bRemove) return RemoveTask(data.iSkillID);
    HandleTask(data.iSkillID, data.iUnitID, data.iID, data.iResID, data.iRemoveTime, data.fValue1);
}

void UIWidgetPanel::HandleTask(int id, int status, int npc, int curNum, int removeTime, float pauseTime)
{
    m_guests->Tell(&HubGuest::HandleTask, id, status, npc, curNum, removeTime, pauseTime);
}

void UIWidgetPanel::ShowLevelRespawnUI(int unitId, int removeTime, uint32_t respawnItemId, int maxRespawnTime)
{
    const int seconds = TimeUntil(removeTime) / 1000;
    if (seconds >= 1) m_guests->Tell(&HubGuest::ShowRespawn, seconds, unitId, respawnItemId, maxRespawnTime);
}

void UIWidgetPanel::AddSurrenderMessage(uint32_t camp, int time)
{
    const SurrenderView& notice = m_view.surrender;
    const bool isOwnCamp = static_cast<int>(camp) == RaceData().GetSelfCamp();
    notice.root->SetActive(true);
    m_downTimer = Timer::Wait(static_cast<float>(time), bind<&UIWidgetPanel::HideSurrenderMessage>(this));
    notice.ground->SetSprite(RaceSprite(isOwnCamp ? kIconSelfCamp : kIconEnemyCamp));
    notice.text->SetText(GetText(SurrenderTextKey(HubMap::Current(), isOwnCamp)));
}

} // namespace zolt
