#include "devtools/trials/TestPanels.h"

#include "core/events/Raise.h"
#include "core/log/Q7Debug.h"
#include "feed/model/MatchFacts.h"
#include "host/system/Input.h"
#include "host/ui/QuickButtons.h"
#include "hud/minimap/UIMinimap.h"
#include "panels/notices/UIRaceInfoPanel.h"
#include "panels/spectator/UIWatchRacePanel.h"
#include "panels/talk/UISignalPanel.h"
#include "script/CallLuaFunctions.h"
#include "tables/texts/TableTexts.h"
#include "ui/windows/UIManager.h"

namespace zolt {

namespace {

using host::Input;
using host::Key;
using host::QuickButtons;

void TimerTest()
{
    const std::string labels[] = {GetText("LT589"),
                                  GetText("LT590"),
                                  GetText("LT591"),
                                  GetText("LT592"),
                                  "4 LuaTimer Run per second",
                                  "5 LuaTimer Run per frame",
                                  "6 LuaTimer COUNT_DOWN"};
    for (int test = 0; const std::string& label : labels) {
        if (QuickButtons::Show(label)) CallLuaFunctions::TimerManagerTest(test);
        ++test;
    }
}

void UIWatchRacePanelTest()
{
    constexpr float kHighestLevel = 25;
    struct Pressed : Singleton<Pressed>
    {
        int level = 1;
    };
    UIWatchRacePanel* panel = RaceUI<UIWatchRacePanel>();
    if (QuickButtons::Show("ADD LEVEL") && panel)
        panel->MiddleAll.levelBar.SetValue(kHighestLevel, static_cast<float>(Pressed::Instance().level++));
    if (QuickButtons::Show("VIEW LASK TIME")) Q7Debug::LogError(RaceData().GetLastFrameCount());
    if (QuickButtons::Show("OpenAllUI") && panel) panel->OpenAllUI();
    if (QuickButtons::Show("CloseAllUI") && panel) panel->CloseAllUI();
}

void ReadSkillPanelKeys()
{
    GeRaceData& race = RaceData();
    if (Input::IsPressed(Key{'f'})) race.SetItemTypeId(race.GetLocalPlayerIndex(), 0, 0);
    if (Input::IsPressed(Key{'r'})) race.SetItemTypeId(race.GetLocalPlayerIndex(), 0, 1);
    if (Input::IsHeld(Key{'t'}) && Input::IsHeld(Key::LeftShift))
        Q7Debug::LogError(Format("serverTime : {0}", MatchTime() / 1000));
}

void UISkillPanelTest()
{
    static constexpr std::pair<const char*, const Event<bool>*> kPairs[] = {
        {"UI_New_Guide_Shop_Show", &events::UI_New_Player_Map_Shop_Enter_Btn_Show},
        {"UI_New_Guide_Shop_Close", &events::UI_New_Player_Map_Shop_Close},
        {"UI_New_Guide_Skill_Panel_Show", &events::UI_New_Player_Map_Skill_Panel_Show},
        {"UI_New_Player_Map_Item_Show", &events::UI_New_Player_Map_Item_Show},
        {"UI_New_Player_Map_FanBu_Show", &events::UI_New_Player_Map_FanBu_Show},
        {"UI_New_Player_Map_Change_Item_Pos_Tip", &events::UI_New_Player_Map_Change_Item_Pos_Tip},
    };
    if (!Input::isTyping) ReadSkillPanelKeys();
    for (const auto& [label, event] : kPairs) {
        if (QuickButtons::Show(Format("{0} true", label))) Raise(*event, true);
        if (QuickButtons::Show(Format("{0} false", label))) Raise(*event, false);
    }
}

void UIGUITest()
{
    constexpr int kSeconds = 2;
    const int unit = RaceData().GetLocalPlayerLogicID();
    if (QuickButtons::Show(GetText("LR730"))) UISignalPanel::AddTip(unit, GetText("LR731"), kSeconds);
    if (QuickButtons::Show(GetText("LR732"))) UIMinimap::AddMiniMapEffect(unit, "UI_minimap", kSeconds);
}

void UIRaceInfoPanelTest()
{
    constexpr float kHornSeconds = 10;
    constexpr const char* kTexts[] = {"LR773", "LR774", "LR775", "LR776", "LR777"};
    constexpr const char* kHorns[] = {"LR778", "LR779"};
    int number = 0;
    const auto isPressed = [&number] {
        return QuickButtons::Show(Format("UIRaceInfoPanelTest{0}", ++number));
    };
    for (const char* key : kTexts)
        if (isPressed()) UIRaceInfoPanel::AddInfo({.TextString = GetText(key)});
    for (const char* key : kHorns)
        if (isPressed()) UIRaceInfoPanel::AddInfo(RaceInfoLineType::PurpleHorn, GetText(key), kHornSeconds);
}

constexpr std::pair<const char*, void (*)()> kPanels[] = {
    {"TimerTest", TimerTest},
    {"UIWatchRacePanelTest", UIWatchRacePanelTest},
    {"UISkillPanelTest", UISkillPanelTest},
    {"UIGUITest", UIGUITest},
    {"UIRaceInfoPanelTest", UIRaceInfoPanelTest},
};

} // namespace

void TestPanels::OnFrame()
{
    if (!m_shown) return ShowChoice();
    m_shown();
    if (QuickButtons::Show("Back")) m_shown = nullptr;
}

void TestPanels::ShowChoice()
{
    for (const auto& [name, panel] : kPanels)
        if (QuickButtons::Show(name)) m_shown = panel;
    if (QuickButtons::Show("Close")) Release();
}

} // namespace zolt
