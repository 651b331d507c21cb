// The panels: the services of the floors below that they implement, and their classes for scripts.

#include "app/match/windows/PanelGuests.h"
#include "app/wiring/Wiring.h"
#include "controls/ControlsServices.h"
#include "feed/FeedServices.h"
#include "hud/HudServices.h"
#include "match/MatchServices.h"
#include "panels/PanelsBinding.h"
#include "panels/PanelsComponents.h"
#include "panels/modes/UITaoLinRecord.h"
#include "panels/notices/UIGameEndPanel.h"
#include "panels/notices/UIPopTipUtility.h"
#include "panels/notices/UIPopUpPanel.h"
#include "panels/notices/UIRaceInfoPanel.h"
#include "panels/score/UIRaceHeroPropertyPanel.h"
#include "panels/score/UIRacePlayerInfoPanel.h"
#include "panels/shop/UIShopPanel.h"
#include "panels/stage/StagePanels.h"
#include "panels/talk/UISignalPanel.h"
#include "ui/UIServices.h"
#include "ui/windows/UIManager.h"

namespace zolt {

namespace {

void WireNotices()
{
    using Feed = UIRaceInfoPanel;
    using Text = std::string_view;
    auto& feed = MatchServices::Instance().feed;
    // The second argument is fixed to false, so users of the service can't choose it.
    feed.addText = [](Text text) { Feed::AddInfo(text, false); };
    // AddInfo is called here with three different argument lists. The lambdas settle which form is
    // meant, which the bare function name couldn't do.
    feed.addHeroText = [](int hero, Text text) { Feed::AddInfo(hero, text); };
    feed.addCoolDown = [](Text player, Text hero, Text skill, float seconds, bool isItem) {
        Feed::AddInfo(player, hero, skill, seconds, isItem);
    };
    // This function fits the service as it is, so it needs no lambda. A change to its parameters
    // has to be matched in the type of the service.
    feed.addYanMoZhiYanPick = Feed::AddPickItemRaceInfo_YanMoZhiYan;

    HudServices& hud = HudServices::Instance();
    hud.addTip = [](Text text, float seconds) { UIPopTipUtility::AddTip(text, seconds); };
    hud.addSwapItemTip = UIPopUpPanel::AddTip_SwapItem;
    hud.addPickItemRaceInfo = Feed::AddPickItemRaceInfo;
    ControlsServices::Instance().addOperateTip = UIPopTipUtility::AddOperateTip;
}

void WireSignals()
{
    auto& signals = MatchServices::Instance().signals;
    // Both services end in AddTip: a whole signal message selects one form, a hero with a text the
    // other.
    signals.addSignal = [](const EventPararmsSignalMessage& signal) { UISignalPanel::AddTip(signal); };
    signals.addText = [](int hero, std::string_view text) { UISignalPanel::AddTip(hero, text); };
}

void ShowWinCondition(bool isShown)
{
    // One service covers both directions: true shows the condition and false hides it. If the
    // match doesn't have the window, the request is dropped without a message, as in the four
    // functions with a similar test that follow and in OpenStageFight.
    if (auto* end = RaceUI<UIGameEndPanel>()) isShown ? end->ShowWinCondition() : end->HideWinCondition();
}

void ShowPlayerInfo(int seat)
{
    // The empty braces pass a default value for the second parameter, because the service supplies
    // only the seat.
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
    // This panel is opened through its InitUIGuanQiaFightPanel, not through an Open method like
    // the shop and the scoreboard.
    if (auto* statistics = RaceUI<UIGuanQiaFightPanel>()) statistics->InitUIGuanQiaFightPanel();
}

} // namespace

void WirePanels(LuaMachine& lua)
{
    // The components are registered first and the classes bound last. The steps in between only
    // store functions and look up no window, so they also work when no match is running.
    RegisterPanelComponents();
    WireNotices();
    WireSignals();
    UIServices::Instance().showWinCondition = ShowWinCondition;
    FeedServices::Instance().showPlayerInfo = ShowPlayerInfo;
    // The hub functions are plain functions without state. Each one looks up its window when it is
    // called, so this assignment stays valid from one match to the next.
    HudServices::Instance().hub.openScoreboard = OpenScoreboard;
    HudServices::Instance().hub.openStageFight = OpenStageFight;
    HudServices::Instance().hub.openPeachForestRecord = OpenPeachForestRecord;
    HudServices::Instance().hub.openShop = OpenShop;
    // The guests are made by a function from app/match/windows, not by one of the helpers above.
    HudServices::Instance().hub.makeGuests = MakePanelGuests;
    BindPanels(lua);
}

} // namespace zolt
