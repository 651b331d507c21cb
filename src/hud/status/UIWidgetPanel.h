#pragma once

#include "hud/minimap/UIMapMode.h"
#include "hud/status/HubClock.h"
#include "hud/status/HubGuests.h"
#include "hud/status/StatusLine.h"
#include "hud/status/UITipHeroKillStatus.h"
#include "hud/status/UITipMapMechanism.h"
#include "hud/status/UITipSelectTargetInfoPanel.h"
#include "ui/windows/ButtonView.h"
#include "ui/windows/UIBase.h"

namespace zolt {

/// The hub of the HUD: clock, scores, gold, the player's counters, the state of the device, and the notices
/// and buttons round them.
class UIWidgetPanel : public UIBase
{
public:
    void OnInit() override;
    void OnInitAfter() override { Show(); }
    void OnUpdate(float deltaTime) override;
    void OnFocus(bool isFocus) override { m_guests->Tell(&HubGuest::OnFocus, isFocus); }
    void OnBeginReLink() override { m_guests->Tell(&HubGuest::OnBeginReLink); }
    void OnFinialize() override;

    host::Node* BtnShop() const { return m_view.shop.Get(); }
    HubGuests& UnitInterface() const { return *m_guests; }

    // The windows that the hub's buttons open
    void ShowRaceShopUI();
    void OpenRaceHeroFightPropertyUI();

    // Scores, counters and gold
    void SetAScore(int score) { SetScore(1, score); }
    void SetBScore(int score) { SetScore(2, score); }
    void SelfCampChange();
    void SetHeroKillNum(int count) { m_view.killStatusInfo->SetKillStatusText(KILL_INFO::KILL, count); }
    void SetHeroDeathNum(int count) { m_view.killStatusInfo->SetKillStatusText(KILL_INFO::BE_KILLED, count); }
    void SetHeroAssistNum(int count) { m_view.killStatusInfo->SetKillStatusText(KILL_INFO::ASSIST, count); }
    void AddKillEffect(int seat, int comboKill);
    void SetPlayerSelfGold(int gold);
    /// Shows or hides the shop's button and the gold.
    void NewPlayerMapShowUIByServer(bool isShow);
    void OnTaoLinUnitCanNotRelive(int seat, bool canNotReLive);

    // The button that shows the list of nearby targets
    void SetSwitchUIBtnActive(bool isActive);
    /// Changes only the look of the button.
    void SetSwitchUIBtnInteractable(bool isEnable);
    void OnClickSwitchUIBtn();
    void OnSetAttackingUnitID(int unitId);

    // The notice about events of the map
    void UpdateMapMechinismInfo(const BeShareUIWindowData& data) { m_view.mapMechanismInfo->Take(data); }
    void ShowMapMechinismInfoUI() { m_view.mapMechanismInfo->HideOrShow(true); }
    void SetMapMechanismInfo(int id, std::string_view info)
    {
        m_view.mapMechanismInfo->SetMapMechanismInfo(id, info);
    }
    void SetMapMechanismTimeCount(float time) { m_view.mapMechanismInfo->SetCountTime(time); }
    void CloseMapMechanismInfo() { m_view.mapMechanismInfo->Hide(); }

    // Stages
    void UpdateRaceMissionInfo(const BeShareUIWindowData& data);
    void RemoveTask(int id) { m_guests->Tell(&HubGuest::RemoveTask, id); }
    void HandleTask(int id, int status, int npc, int curNum, int removeTime, float pauseTime);
    /// Does nothing when less than a second is left.
    void ShowLevelRespawnUI(int unitId, int removeTime, uint32_t respawnItemId, int maxRespawnTime);
    void HideLevelRespawnUI() { m_guests->Tell(&HubGuest::HideRespawn); }

    // The guide for new players stops the clock, and starts it from 0.
    void Lua_NewPlayerGuide5V5GameStartInit() { m_clock.Freeze(); }
    void Lua_NewPlayerGuide5V5GameStart() { m_clock.StartForGuide(); }

private:
    struct SurrenderView : UIView
    {
        Ref<host::Image> ground = SpareChild("SurrenderImg");
        Ref<host::Text> text = SpareChild("SurrenderTxt");
    };
    struct View : UIView
    {
        // Scripts get these two.
        Ref<host::Node> shop = OptionalChild("Button/BtShop");
        Ref<host::Node> voiceChat = OptionalChild("Button/VoiceChat");

        Ref<UITipHeroKillStatus> killStatusInfo = SpareChild("HeroKillStatusPanel");
        Ref<UITipMapMechanism> mapMechanismInfo = SpareChild("MapMechanismInfo");
        SurrenderView surrender = SpareChild("Surrender").Hidden();
        ButtonView nearbySwitch = SpareChild("Button/SwitchUIBtn");
        Ref<host::Text> selfMoney = SpareChild("Text_SelftMoney");

        // Only some maps show these.
        Ref<host::Node> fightInfo = SpareChild("FightInfo");
        Ref<host::Text> gameTime = SpareChild("Text_GameTime");
        Ref<host::Text> selfScore = SpareChild("Text_SelfScore");
        Ref<host::Text> enemyScore = SpareChild("Text_EnemyScore");
        Ref<host::Node> time = SpareChild("Time");
        Ref<host::Text> timeText = SpareChild("Time/Text");
        Ref<host::Node> taskList = SpareChild("TaskPanel");
        Ref<host::Node> recommended = SpareChild("CanvasDynamic/RcmdItemList");
    };

    void AddListenerToBtn(std::string_view path, Handler<> onClick);
    void Subscribe();
    void LayOut();
    void SetScore(int camp, int score);
    void OnSetMapMode(UIMapMode last, UIMapMode curr);
    void AddSurrenderMessage(uint32_t camp, int time);
    void HideSurrenderMessage() { m_view.surrender.root->SetActive(false); }

    View m_view;
    HubClock m_clock;
    std::unique_ptr<UiTipPlayerDeathAndSkillCdPanel> m_deathStatusInfo;
    std::unique_ptr<HubGuests> m_guests = std::make_unique<HubGuests>();
    ZString m_selfMoneyTextStr{10};
    TimerSlot m_downTimer;
};

} // namespace zolt
