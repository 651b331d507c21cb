#include "devtools/profiler/UIProfiler.h"

#include "base/flow/Clock.h"
#include "base/probe/FPS.h"
#include "base/probe/ZoltProfiler.h"
#include "host/controls/Button.h"
#include "host/controls/ScrollView.h"
#include "host/controls/Toggle.h"
#include "host/draw/Camera.h"
#include "host/scene/Scene.h"
#include "host/ui/TextGraphic.h"
#include "hud/bars/WorldHUDPanel.h"
#include "match/effects/GeEffectMgr.h"
#include "tables/texts/TableTexts.h"
#include "ui/windows/UIManager.h"

namespace zolt {

namespace {

constexpr double kSecondsBetweenLists = 0.5;

struct NewestPanel : Singleton<NewestPanel>
{
    Ref<UIProfiler> instance;
};

using Switches = UIProfiler::Switches;
constexpr std::pair<const char*, bool Switches::*> kSwitches[] = {
    {"UpdateUnit", &Switches::enabledGeMainLogicUpdateUnitInfoWithContext},
    {"UpdateDamageInfo", &Switches::enabledGeMainLogicUpdateDamageInfo},
    {"UpdateHeroInfo", &Switches::enabledGeMainLogicUpdateHeroInfo},
    {"UpdateEffectData", &Switches::enabledEffectMgrUpdateEffectData},
    {"UpdateUnitShow", &Switches::enabledUnitMgrUpdateUnitShow},
    {"UpdateEffectShow", &Switches::enabledEffectMgrUpdateEffectShow},
    {"PreloadPool", &Switches::enabledPreloadPool},
};

template<class... Values>
void Append(std::string& text, std::string_view format, const Values&... values)
{
    AppendFormat(text, format, std::initializer_list<FormatArg>{values...});
}

void ShowUICamera(bool isShown) { need(UIManager::Instance().kUICamera(), "UI camera").SetEnabled(isShown); }

/// Shows or hides the bars, which have a canvas but no camera of their own.
void ShowWorldHud(bool isShown)
{
    need(host::Scenes::FindFirst<WorldHUDPanel>(), "bars of a match").SetVisible(isShown);
}

/// Finds MainApp by name, because its class is on a higher floor.
void RunMainApp(bool runs)
{
    const host::Node& main = need(host::Scenes::FindActive("Main"), "node Main");
    need(main.Get(host::ComponentType::Get("MainApp")), "MainApp").SetEnabled(runs);
}

} // namespace

void UIProfiler::Describe(host::ComponentType& type)
{
    using P = UIProfiler;
    type.Add<&P::toggleTemplate>("toggleTemplate").Add<&P::pageMiscScrollRect>("pageMiscScrollRect");
    type.Add<&P::fps>("fps").Add<&P::cpu>("cpu").Add<&P::stat>("stat");
    type.Add<&P::btnActived>("btnActived").Add<&P::root>("root");
}

UIProfiler& UIProfiler::Open()
{
    host::Node& panel = need(Common::CloneTemplate("UI/UIRace/UIProfiler"), "template of the profiler");
    return need(panel.Get<UIProfiler>(), "profiler panel");
}

Switches UIProfiler::CurrentSwitches()
{
    const Ref<UIProfiler> newest = NewestPanel::Instance().instance;
    return newest ? newest->m_switches : Switches();
}

void UIProfiler::OnCreate()
{
    NewestPanel::Instance().instance = this;
    Owner().SurviveSceneLoads();
    FPS::Instance().OnFPSEvent.Add(bind<&UIProfiler::OnFPS>(this));
}

void UIProfiler::OnStart()
{
    btnActived->onClick.Add({this, [this] { root->SetActive(!root->IsActive()); }});
    toggleTemplate->Owner().SetActive(false);
    AddAllToggles();
}

void UIProfiler::OnDestroy() { FPS::Instance().OnFPSEvent.Remove(bind<&UIProfiler::OnFPS>(this)); }

void UIProfiler::AddAllToggles()
{
    AddToggle(bind<&UIProfiler::ShowMainCamera>(this), "3DCamera");
    AddToggle(&ShowUICamera, "UICamera");
    AddToggle(&ShowWorldHud, "WorldHUD");
    AddToggle(&RunMainApp, "MainApp");
    for (const auto& [label, member] : kSwitches)
        AddToggle({this, [&value = m_switches.*member](bool isOn) { value = isOn; }}, label);
    AddToggle({this, [this](bool isOn) { cpu->SetEnabled(isOn); }}, GetText("LT602"));
    AddToggle([](bool isOn) { ZoltProfiler::Instance().bIsEnableTemp = isOn; }, GetText("LT603"),
              ZoltProfiler::Instance().bIsEnableTemp);
    AddToggle({this, [this](bool isOn) { m_showFPSHistory = isOn; }}, GetText("LT604"), m_showFPSHistory);
    AddToggle({this, [this](bool isOn) { stat->SetEnabled(isOn); }}, GetText("LT605"));
}

void UIProfiler::AddToggle(Handler<bool> handler, std::string_view label, bool isOn)
{
    host::Node& copy = toggleTemplate->Owner().Clone(&pageMiscScrollRect->content->Owner());
    copy.SetActive(true);
    host::Toggle& toggle = need(copy.Get<host::Toggle>(), "toggle");
    toggle.Set(isOn, false);
    toggle.onValueChanged.Add(std::move(handler));
    need(copy.GetInChildren<host::TextGraphic>(true), "label of a toggle").SetText(label);
}

void UIProfiler::ShowMainCamera(bool isShown)
{
    if (!m_mainCamera) m_mainCamera = host::Camera::Main(); // a disabled one isn't found
    m_mainCamera->SetEnabled(isShown);
}

void UIProfiler::OnLateFrame()
{
    if (cpu->IsEnabled() && Clock::time >= m_nextCollectProfilerTime) {
        m_nextCollectProfilerTime = Clock::time + kSecondsBetweenLists;
        if (!ZoltProfiler::aTempRecords().empty()) {
            if (ZoltProfiler::fCurrGameUpdateTime() <= 0) return;
            ShowSlowFrame();
        }
    }
    if (stat->IsEnabled()) ShowEffectQueue();
}

void UIProfiler::ShowSlowFrame()
{
    const std::vector<ProfilerValue>& records = ZoltProfiler::aTempRecords();
    const ProfilerValue& frame = records.back();
    m_text.clear();
    for (auto record = records.rbegin(); record != records.rend() && record->frameCount == frame.frameCount;
         ++record)
        Append(m_text, "{1:000.00} | {2:000.00}% | {0}\n", record->eModuleTitle, record->time * 1000,
               record->time / frame.time * 100);
    cpu->SetText(m_text);
}

void UIProfiler::ShowEffectQueue()
{
    int clientAdds = 0, serverAdds = 0, deletes = 0;
    for (const EffectOp& operation : GeEffectMgr::Instance().aEffectOp()) {
        if (!operation.isAdd)
            ++deletes;
        else if (GeEffectMgr::IsClientEffect(operation.data.iEffectLogicID))
            ++clientAdds;
        else
            ++serverAdds;
    }
    m_text.clear();
    Append(m_text, "Effect: ClientAdd {0:00}, ServerAdd {1:00}, Del {2:00}", clientAdds, serverAdds, deletes);
    stat->SetText(m_text);
}

void UIProfiler::OnFPS()
{
    m_text.clear();
    Append(m_text, "{0:00}, {1:00}:", FPS::Instance().mFps(), ZoltProfiler::Instance().GCCount);
    if (m_showFPSHistory) {
        NoteFrameRates();
        m_text += '\n';
        for (size_t slot = 0; slot < m_fpsHistory.size(); ++slot)
            m_text.append(m_fpsHistory[slot]).append(slot == m_historyLast ? " *\n" : "\n");
    }
    fps->SetText(m_text);
}

void UIProfiler::NoteFrameRates()
{
    m_historyLast = (m_historyLast + 1) % m_fpsHistory.size();
    std::string& line = m_fpsHistory[m_historyLast];
    line.clear();
    for (const int rate : FPS::Instance().aFPSHistory())
        Append(line, "{0:00} ", rate);
}

} // namespace zolt
