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

void OpenFightDetails()
{
    const GeRaceData& race = RaceData();
    const HudServices& above = HudServices::Instance();
    if (static_cast<uint32_t>(race.GetRaceMapID()) == String2ID("M098"))
        return above.addTip(GetText("LR790"), 2);
    if (race.IsGuanQiaMap()) return above.hub.openStageFight();
    race.IsPeachForrestMap() ? above.hub.openPeachForestRecord() : above.hub.openScoreboard();
}

} // namespace

void UIWidgetPanel::OnInit()
{
    Bind(m_view);
    SelfCampChange();
    // The hub does without a view whose nodes its template lacks.
    if (m_view.killStatusInfo)
        guarded("UITipHeroKillStatus", [this] { m_view.killStatusInfo->Init(*gameObject); });
    guarded("UiTipPlayerDeathAndSkillCdPanel", [this] { m_deathStatusInfo.emplace(*gameObject); });
    if (m_view.mapMechanismInfo) m_view.mapMechanismInfo->OnInit();
    m_clock.Init(m_view.gameTime, m_view.timeText);

    if (m_view.btShop && RaceData().IsNewPlayerMap())
        GlobalData().AddGuideTarget(kShopGuideTarget, m_view.btShop->GetRect());
    AddListenerToBtn("Button/BtShop", [] { HudServices::Instance().hub.openShop(); });
    AddListenerToBtn("HeroKillStatusPanel", &OpenFightDetails);
    AddListenerToBtn("FightInfo", &OpenFightDetails);
    if (m_view.switchUIBtn.button)
        m_view.switchUIBtn.button->onClick.Add(bind<&UIWidgetPanel::OnClickSwitchUIBtn>(this));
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
    GameObjectEx::ExSetActive(m_view.fightInfo.Get(), layout.hasScores);
    for (const auto& text : {m_view.gameTime, m_view.selfScore, m_view.enemyScore})
        if (text) text->Owner().SetActive(layout.hasScores);
    for (const auto& score : {m_view.selfScore, m_view.enemyScore})
        if (score) score->SetText("0");
    GameObjectEx::ExSetActive(m_view.taskList.Get(), layout.hasTaskList);
    GameObjectEx::ExSetActive(m_view.time.Get(), layout.hasStageClock);
    NewPlayerMapShowUIByServer(layout.hasShop);
    SetSwitchUIBtnActive(RaceData().CanShowUINearTargetAttributesPanel() &&
                         GlobalData().IsNearbyTargetAttributesSettingSwitch);
    if (auto guests = HudServices::Instance().hub.makeGuests(*gameObject, layout))
        m_guests = std::move(guests);
}

void UIWidgetPanel::OnUpdate(float deltaTime)
{
    m_clock.Update();
    if (m_deathStatusInfo) m_deathStatusInfo->OnUpdate(deltaTime);
    m_guests->OnUpdate(deltaTime); // this calls scripts, which may end the window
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
    const auto& text = camp == RaceData().GetSelfCamp() ? m_view.selfScore : m_view.enemyScore;
    if (text) text->SetText(std::to_string(score));
}

void UIWidgetPanel::SetCounter(KILL_INFO counter, int count)
{
    if (m_view.killStatusInfo) m_view.killStatusInfo->SetKillStatusText(counter, count);
}

void UIWidgetPanel::SelfCampChange()
{
    if (m_view.selfScore) m_view.selfScore->SetColor(kOwnCampText);
    if (m_view.enemyScore) m_view.enemyScore->SetColor(kOtherCampText);
}

void UIWidgetPanel::AddKillEffect(int, int comboKill)
{
    Q7Debug::Log(Format("-------------------------iComboKill:{0}", comboKill));
}

void UIWidgetPanel::SetPlayerSelfGold(int gold)
{
    if (m_view.selfMoneyText)
        m_view.selfMoneyText->SetText(m_selfMoneyTextStr.Clear().Append(gold).ToString());
}

void UIWidgetPanel::NewPlayerMapShowUIByServer(bool isShow)
{
    GameObjectEx::ExSetActive(m_view.btShop.Get(), isShow);
    GameObjectEx::ExSetActive(m_view.selfMoney.Get(), isShow);
}

void UIWidgetPanel::OnTaoLinUnitCanNotRelive(int seat, bool canNotReLive)
{
    const GeRaceData& race = RaceData();
    if (!canNotReLive || !race.IsPeachForrestMap() || race.IsWatching() || seat != race.GetLocalPlayerIndex())
        return;
    NewPlayerMapShowUIByServer(false);
    GameObjectEx::ExSetActive(gameObject->Find("CanvasDynamic/RcmdItemList"), false);
}

void UIWidgetPanel::SetSwitchUIBtnActive(bool isActive)
{
    GameObjectEx::ExSetActive(m_view.switchUIBtn.root.Get(), isActive);
}

void UIWidgetPanel::SetSwitchUIBtnInteractable(bool isEnable)
{
    if (m_view.switchUIBtn.picture) SetGrey(*m_view.switchUIBtn.picture, !isEnable);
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

void UIWidgetPanel::UpdateMapMechinismInfo(const BeShareUIWindowData& data)
{
    if (m_view.mapMechanismInfo) m_view.mapMechanismInfo->Take(data);
}

void UIWidgetPanel::UpdateRaceMissionInfo(const BeShareUIWindowData& data)
{
    if (data.bRemove) return RemoveTask(data.iSkillID);
    HandleTask(data.iSkillID, data.iUnitID, data.iID, data.iResID, data.iRemoveTime, data.fValue1);
}

void UIWidgetPanel::HandleTask(int id, int status, int NPC, int curNum, int removeTime, float pauseTime)
{
    m_guests->HandleTask(id, status, NPC, curNum, removeTime, pauseTime);
}

void UIWidgetPanel::ShowLevelRespawnUI(int unitId, int removeTime, uint32_t respawnItemId, int maxRespawnTime)
{
    const int seconds = TimeUntil(removeTime) / 1000;
    if (seconds >= 1) m_guests->ShowRespawn(seconds, unitId, respawnItemId, maxRespawnTime);
}

void UIWidgetPanel::AddSurrenderMessage(uint32_t camp, int time)
{
    const SurrenderView& notice = m_view.surrender;
    if (!notice.root) return;
    const bool isOwnCamp = static_cast<int>(camp) == RaceData().GetSelfCamp();
    notice.root->SetActive(true);
    m_downTimer = Timer::Wait(static_cast<float>(time), bind<&UIWidgetPanel::HideSurrenderMessage>(this));
    notice.campImg->SetSprite(RaceSprite(isOwnCamp ? kIconSelfCamp : kIconEnemyCamp));
    notice.txt->SetText(GetText(SurrenderTextKey(HubMap::Current(), isOwnCamp)));
}

} // namespace zolt
