/*
 * Runs cheat commands given as lines of text. OnCheat looks for the first rule in a table that
 * takes the line, calls its function and reports whether the caller still has to handle the line.
 * Many functions flip a switch in the object that reads it, such as the fog, the audio manager or
 * the settings; others read a number from the line or start a tool. The switches keep their values
 * until another command, a script or Reset changes them.
 */
#include "devtools/console/GameCheat.h"

#include "actors/map/FakeInstance.h"
#include "base/flow/Clock.h"
#include "base/text/ParseNumber.h"
#include "base/text/Texts.h"
#include "core/events/Raise.h"
#include "core/log/LowFpsCapture.h"
#include "core/log/Q7Debug.h"
#include "core/settings/GameConfigMgr.h"
#include "devtools/inspect/HeapDumper.h"
#include "devtools/profiler/UIProfiler.h"
#include "feed/link/DllInterfaceMgr.h"
#include "host/scene/Scene.h"
#include "hud/minimap/FeFowPost.h"
#include "hud/minimap/FeMapFow.h"
#include "hud/minimap/UIMinimap.h"
#include "match/MatchServices.h"
#include "panels/notices/UIRaceInfoPanel.h"
#include "platform/audio/GeFModAudioManager.h"
#include "script/CallLuaFunctions.h"
#include "script/LuaManage.h"
#include "tables/texts/TableTexts.h"
#include "ui/windows/UIManager.h"

namespace zolt {

namespace {

using Line = std::string_view;

// The effect switches live in the match services, where the script binding reads and writes them
// too.
auto& Effects() { return MatchServices::Instance().cheats; }

/// Toggles a switch and returns its new state.
bool Toggle(bool& isOn) { return isOn = !isOn; }

void ShowLong(std::string_view text)
{
    constexpr float kSeconds = 8;
    UIRaceInfoPanel::AddInfo(RaceInfoLineType::Text, text, kSeconds);
}

/// Shows the value. If there is a number behind the command, sets the value first.
void SetAndShow(Line line, int& value, std::string_view textKey)
{
    // "RACESTOP 30" has two parts and sets 30; "RACESTOP" alone only shows the current value. If
    // the number is invalid, NumberIn throws before the assignment, so the old value stays.
    const auto parts = Split(line, ' ');
    if (parts.size() == 2) value = NumberIn<int>(parts[1]);
    UIRaceInfoPanel::AddInfo(FormatText(textKey, value), false);
}

void TogglePostFog(Line)
{
    // Looked up before the switch flips, so a missing camera leaves ClosePostFog as it was.
    host::Node& camera = need(host::Scenes::FindActive("Main Camera"), "main camera");
    // The switch means "closed" and the component wants "enabled", hence the negation: the first
    // call turns ClosePostFog to true and disables the effect.
    camera.GetOrAdd<FeFowPost>().SetEnabled(!Toggle(GameCheat::Instance().ClosePostFog));
}

void CollectAll(Line)
{
    // The runner is optional: without the node or its component, the collection still runs.
    if (const host::Node* node = host::Scenes::FindActive("Coroutine_Runner"))
        if (auto* runner = node->Get<Coroutine_Runner>()) runner->StopAllCoroutines();
    GCAll();
}

void DoCrash(Line)
{
    // Catches C++ exceptions only. A fault that kills the process doesn't come through here.
    try {
        DllInterfaceMgr::MakeCrash();
    } catch (const std::exception& error) {
        Q7Debug::LogException(error);
    }
}

void ToggleFogModel(Line)
{
    if (host::Node* model = FeMapFow::Instance().FowModel()) model->SetActive(!model->IsActive());
}

void ToggleTreeShadows(Line)
{
    // Without a FakeInstance in the scene the setting doesn't change.
    if (host::Scenes::FindFirst<FakeInstance>()) Toggle(GameConfigMgr::Instance().RealTreeShadow);
}

void ToggleShadows(Line)
{
    GameConfigMgr& settings = GameConfigMgr::Instance();
    // Goes through the setter instead of flipping the field with Toggle.
    settings.SetGameRealShadow(!settings.RealShadow);
}

void ToggleEffectLevel(Line)
{
    // Toggle returns the new state, so the message tells what is in force from now on.
    UIRaceInfoPanel::AddInfo(GetText(Toggle(Effects().OpenEffectLevel) ? "LT593" : "LT594"), false);
}

void ResumeRace(Line)
{
    // Resets both speeds, that of the replay view and that of the local clock. The rule of this
    // command isn't final, so the caller gets the line as well.
    DllInterfaceMgr::GeServerModle_SetViewReplaySpeed(1);
    Clock::timeScale = 1;
}

void ToggleCapture(Line)
{
    LowFpsCapture& capture = LowFpsCapture::Instance();
    capture.SwitchCaptureScreen();
    ShowLong(Format("CaptureScreen: {0}", capture.isEnabled));
}

void SetWarningRate(Line line)
{
    constexpr std::string_view kWord = "warnfps";
    std::string number(line);
    // Removes the word wherever it stands and parses the rest: "warnfps25" and "25warnfps" both
    // leave "25". The search goes on at the same index because erasing moves the following text
    // there.
    for (size_t at = number.find(kWord); at != number.npos; at = number.find(kWord, at))
        number.erase(at, kWord.size());
    const float rate = LowFpsCapture::Instance().WarningFPS = NumberIn<float>(number);
    ShowLong(Format("Warning FPS: {0}", rate));
}

void SetMostFrames(Line line)
{
    constexpr int kUsualFrames = 1000;
    // "mfc" alone restores the usual 1000, "mfc 200" sets 200, and further parts are ignored.
    const auto parts = Split(line, ' ');
    DllInterfaceMgr::GeServerModle_SetMaxFrameCountForUpdate(parts.size() < 2 ? kUsualFrames
                                                                              : NumberIn<int>(parts[1]));
}

// One row of the command table. The function is a plain pointer, which lambdas without captures
// convert to, so the table can be constexpr.
struct Rule
{
    enum Match
    {
        Exact,
        Contains
    };

    Match match;
    std::string_view word;
    void (*run)(Line);
    bool isHandled = true; // false if the caller must handle the line too

    // Exact compares the whole line, so "gc" doesn't take "gcres". Contains lets the line carry a
    // number, as in "EFFECTFPS 30". Both are case-sensitive.
    bool Takes(Line line) const { return match == Exact ? line == word : line.find(word) != line.npos; }
};

/// The rules. The first one that matches a line runs.
constexpr Rule kRules[] = {
    {Rule::Exact, "CloseEffect", [](Line) { Toggle(Effects().CloseEffect); }},
    {Rule::Exact, "CloseSound", [](Line) { Toggle(GeFModAudioManager::Instance().CloseSound); }},
    {Rule::Exact, "CloseFog", [](Line) { GameCheat::SetFogClosed(!FeMapFow::Instance().isRenderOff); }},
    {Rule::Exact, "CloseFogLogic", [](Line) { Toggle(FeMapFow::Instance().isLogicOff); }},
    {Rule::Exact, "PostFow", TogglePostFog},
    {Rule::Exact, "profiler", [](Line) { UIProfiler::Open(); }},
    {Rule::Exact, "testlog", [](Line) { Toggle(GameCheat::Instance().OpenTestLog); }},
    {Rule::Exact, "gcres", [](Line) { host::Assets::UnloadUnused(); }},
    {Rule::Exact, "gc", CollectAll},
    {Rule::Exact, "heap", [](Line) { HeapDumper::DoDump(true); }},
    {Rule::Exact, "fk", DoCrash},
    {Rule::Exact, "exception", [](Line) { throw Error("GM-TestException"); }},
    {Rule::Exact, "gofow", ToggleFogModel},
    {Rule::Exact, "testfow", [](Line) { FeMapFow::Instance().SwitchFowMaterial(); }},
    {Rule::Exact, "TreeReal", ToggleTreeShadows},
    {Rule::Exact, "RealShadow", ToggleShadows},
    {Rule::Exact, "OpenEffectLevel", ToggleEffectLevel},
    {Rule::Contains, "EffectLevelCount",
     [](Line line) { SetAndShow(line, Effects().EffectLevelCount, "LT595"); }},
    {Rule::Contains, "EFFECTFPS", [](Line line) { SetAndShow(line, Effects().EffectLevelFPS, "LT596"); }},
    {Rule::Contains, "RACESTOP",
     [](Line line) { SetAndShow(line, GameCheat::Instance().RaceStopFrame, "LT597"); }},
    {Rule::Contains, "RACESTART", ResumeRace, false},
    {Rule::Exact, "ProfilerCaptureScreen", ToggleCapture},
    {Rule::Contains, "ShowHp", [](Line) { Raise(events::ShowHeroProperty); }, false},
    {Rule::Contains, "warnfps", SetWarningRate},
    {Rule::Contains, "mfc", SetMostFrames},
};

} // namespace

// Runs at most one rule. False means either that no rule took the line or that the rule ran and
// left the line to the caller as well, as RACESTART and ShowHp do. Exceptions of a command pass
// through to the caller.
bool GameCheat::OnCheat(std::string_view cmd)
{
    // Logged before the command runs, so the line is there even if the command throws.
    Q7Debug::Log(Format("GameCheat.OnCheat: {0}", cmd));
    for (const Rule& rule : kRules) {
        if (!rule.Takes(cmd)) continue;
        rule.run(cmd);
        return rule.isHandled;
    }
    return false;
}

// Clears the flag alone, without the calls to the fog and the minimap that SetFogClosed makes. The
// other cheats keep their state.
void GameCheat::Reset() { FeMapFow::Instance().isRenderOff = false; }

void GameCheat::SetFogClosed(bool isClosed)
{
    FeMapFow& fog = FeMapFow::Instance();
    fog.isRenderOff = isClosed;
    fog.CloseFog(isClosed);
    // The minimap is skipped when the race UI has none. The flag and the scene's fog are set by
    // then.
    if (auto* minimap = RaceUI<UIMinimap>()) minimap->CloseFog(isClosed);
}

// Hands the window's node to the scripts, which fill it; OnInitAfter then shows the window.
void UICheat::OnInit() { CallLuaFunctions::UICheat_Init(*gameObject); }

} // namespace zolt
