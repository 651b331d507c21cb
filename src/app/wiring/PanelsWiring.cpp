// The panels: what the floors below tell them, and their classes for scripts.

#include "app/wiring/Wiring.h"
#include "match/controls/ControlsServices.h"
#include "match/feed/FeedServices.h"
#include "match/scene/SceneServices.h"
#include "ui/framework/UIServices.h"
#include "ui/framework/windows/UIManager.h"
#include "ui/hud/HudServices.h"
#include "ui/hud/status/HubRules.h"
#include "ui/panels/PanelsBinding.h"
#include "ui/panels/PanelsComponents.h"
#include "ui/panels/death/UIGameEndPanel.h"
#include "ui/panels/death/UIHeroDeathStat.h"
#include "ui/panels/modes/UITaoLinRecord.h"
#include "ui/panels/notices/UIPopTipUtility.h"
#include "ui/panels/notices/UIPopUpPanel.h"
#include "ui/panels/notices/UIRaceInfoPanel.h"
#include "ui/panels/score/UIRaceHeroPropertyPanel.h"
#include "ui/panels/score/UIRacePlayerInfoPanel.h"
#include "ui/panels/shop/UIShopPanel.h"
#include "ui/panels/shop/UITipPickMapItem.h"
#include "ui/panels/shop/UIUnitInterface.h"
#include "ui/panels/stage/StageGuests.h"
#include "ui/panels/stage/StagePanels.h"
#include "ui/panels/talk/UISignalPanel.h"

namespace zolt {

namespace {

void WireNotices()
{
    using Feed = UIRaceInfoPanel;
    using Text = std::string_view;
    auto& feed = SceneServices::Instance().feed;
    feed.addText = [](Text text) { Feed::AddInfo(text, false); };
    feed.addHeroText = [](int hero, Text text) { Feed::AddInfo(hero, text); };
    feed.addCoolDown = [](Text player, Text hero, Text skill, float seconds, bool isItem) {
        Feed::AddInfo(player, hero, skill, seconds, isItem);
    };
    feed.addYanMoZhiYanPick = Feed::AddPickItemRaceInfo_YanMoZhiYan;

    HudServices& hud = HudServices::Instance();
    hud.addTip = [](Text text, float seconds) { UIPopTipUtility::AddTip(text, seconds); };
    hud.addSwapItemTip = UIPopUpPanel::AddTip_SwapItem;
    hud.addPickItemRaceInfo = Feed::AddPickItemRaceInfo;
    ControlsServices::Instance().addOperateTip = UIPopTipUtility::AddOperateTip;
}

void WireSignals()
{
    auto& signals = SceneServices::Instance().signals;
    signals.addSignal = [](const EventPararmsSignalMessage& signal) { UISignalPanel::AddTip(signal); };
    signals.addText = [](int hero, std::string_view text) { UISignalPanel::AddTip(hero, text); };
}

void ShowWinCondition(bool isShown)
{
    if (auto* end = RaceUI<UIGameEndPanel>()) isShown ? end->ShowWinCondition() : end->HideWinCondition();
}

void ShowPlayerInfo(int seat)
{
    if (auto* detail = RaceUI<UIRacePlayerInfoPanel>()) detail->Show(seat, {});
}

void OpenScoreboard()
{
    if (auto* scoreboard = RaceUI<UIRaceHeroPropertyPanel>()) scoreboard->Open();
}

void OpenPeachForestRecord()
{
    if (auto* record = RaceUI<UITaoLinRecord>()) record->ShowRecord();
}

void OpenShop()
{
    if (auto* shop = RaceUI<UIShopPanel>()) shop->Open();
}

void OpenStageFight()
{
    if (auto* statistics = RaceUI<UIGuanQiaFightPanel>()) statistics->InitUIGuanQiaFightPanel();
}

/// The panels that live in the hub's template.
struct PanelGuests : StageGuests
{
    using StageGuests::StageGuests;

    std::optional<UIHeroDeathStat> heroDeaths;
    std::optional<UITipPickMapItem> groundItems;
    std::optional<UIUnitInterface> interactions;

    void OnUpdate(float milliseconds) override
    {
        groundItems->OnUpdate(milliseconds);
        interactions->OnUpdate(milliseconds / 1000);
    }
    void OnFocus(bool isFocus) override { groundItems->OnFocus(isFocus); }
    void OnBeginReLink() override { groundItems->OnBeginReLink(); }
    void RecvShareData(const BeShareUIWindowData& message) override { interactions->RecvShareData(message); }
};

std::unique_ptr<HubGuests> MakeGuests(host::Node& hub, const HubLayout& layout)
{
    auto guests = std::make_unique<PanelGuests>(hub, layout);
    if (layout.hasHeroDeaths) guests->heroDeaths.emplace(need(hub.Find("CanvasDynamic"), "CanvasDynamic"));
    guests->groundItems.emplace(hub);
    guests->interactions.emplace(need(hub.Find("UnitInterfacePanel"), "UnitInterfacePanel"));
    return guests;
}

} // namespace

void WirePanels(LuaMachine& lua)
{
    RegisterPanelComponents();
    WireNotices();
    WireSignals();
    UIServices::Instance().showWinCondition = ShowWinCondition;
    FeedServices::Instance().showPlayerInfo = ShowPlayerInfo;
    HudServices::Instance().hub.openScoreboard = OpenScoreboard;
    HudServices::Instance().hub.openStageFight = OpenStageFight;
    HudServices::Instance().hub.openPeachForestRecord = OpenPeachForestRecord;
    HudServices::Instance().hub.openShop = OpenShop;
    HudServices::Instance().hub.makeGuests = MakeGuests;
    BindPanels(lua);
}

} // namespace zolt
