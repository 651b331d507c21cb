#include "devtools/menu/DevMenu.h"

#include "base/Log.h"
#include "core/frame/UpdateMgr.h"
#include "core/nodes/Common.h"
#include "core/settings/proFile.h"
#include "devtools/console/UIDebugConsolePanel.h"
#include "devtools/console/VantorDebugLog.h"
#include "devtools/inspect/HeapDumper.h"
#include "devtools/inspect/ObjectPoolStatistic.h"
#include "devtools/inspect/UIDebug.h"
#include "devtools/profiler/RecordHotFrame.h"
#include "devtools/profiler/UIProfiler.h"
#include "devtools/trials/TestPanels.h"
#include "host/controls/Button.h"
#include "host/scene/Scene.h"
#include "host/system/EngineLog.h"

namespace zolt {

namespace {

/// Logs everything, errors with their stack, and copies it into a JSON file.
void StartLog()
{
    using enum host::LogType;
    host::EngineLog::SetFilter(Log);
    for (const host::LogType type : {Error, Assert, Exception})
        host::EngineLog::SetStackTrace(type, host::StackTraceMode::OwnCode);
    host::Node::Create("VantorDebugLog").Add<VantorDebugLog>();
}

void StartConsole()
{
    Q7Console::Instance().Init();
    UpdateMgr::Instance().Add(
        "Q7Console.ConsoleUpdate", [](float ms) { Q7Console::Instance().ConsoleUpdate(ms); },
        UpdateFramerate::Fastest);
}

void ToggleConsole() { need(host::Scenes::FindFirst<UIDebugConsolePanel>(), "console").Toggle(); }

struct Tool
{
    const char* name;          // also that of its button in UI/UICommon/DevMenu, if it can be opened
    void (*start)() = nullptr; // called once, when the menu is started
    void (*open)() = nullptr;
};

constexpr Tool kTools[] = {
    {.name = "Log", .start = StartLog},
    {.name = "Console", .start = StartConsole, .open = ToggleConsole},
    {.name = "Engine", .open = &proFile::OnClick},
    {.name = "HotFrames", .start = RecordHotFrame::Start},
    {.name = "Profiler", .open = [] { UIProfiler::Open(); }},
    {.name = "Hierarchy", .open = [] { UIDebug::Open(); }},
    {.name = "Heap", .open = [] { HeapDumper::DoDump(true); }},
    {.name = "Pools", .start = ObjectPoolStatistic::Start, .open = ObjectPoolStatistic::Save},
    {.name = "Trials", .open = TestPanels::Open},
};

HandlerList<>& ClickOf(const host::Node& parent, std::string_view name)
{
    return need(Common::FindChildComponent<host::Button>(&parent, name), "button of the menu").onClick;
}

} // namespace

void DevMenu::Start()
{
    if (IsOn()) return;
    ShowMenu();
    for (const Tool& tool : kTools)
        if (tool.start) guarded(tool.name, tool.start);
}

void DevMenu::ShowMenu()
{
    m_menu = &need(Common::CloneTemplate("UI/UICommon/DevMenu"), "template of the developers' menu");
    m_menu->SetName("DevMenu");
    m_menu->SurviveSceneLoads();

    host::Node& list = need(m_menu->Find("Tools"), "list of the menu");
    ClickOf(*m_menu, "Open").Add([&list] { list.SetActive(!list.IsActive()); });
    for (const Tool& tool : kTools) {
        if (!tool.open) continue;
        ClickOf(list, tool.name).Add([&list, &tool] {
            list.SetActive(false);
            tool.open();
        });
    }
}

} // namespace zolt
