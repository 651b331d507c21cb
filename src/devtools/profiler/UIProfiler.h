#pragma once

#include "base/Handler.h"
#include "host/scene/Component.h"

#include <array>
#include <string>

namespace zolt {

namespace host {
class Button;
class Camera;
class ScrollView;
class TextGraphic;
class Toggle;
} // namespace host

/// A panel over the game: the frame rate, the samples of the last slow frame, the effects that wait, and
/// switches for what costs time. It survives scene loads; there may be several.
class UIProfiler : public host::Component
{
public:
    static void Describe(host::ComponentType& type);
    /// One more panel.
    static UIProfiler& Open();

    Ref<host::Toggle> toggleTemplate;
    Ref<host::ScrollView> pageMiscScrollRect;
    Ref<host::TextGraphic> fps, cpu, stat;
    Ref<host::Button> btnActived;
    Ref<host::Node> root;

    /// For whoever wants to leave a step out while measuring; nothing does so far.
    struct Switches
    {
        bool enabledGeMainLogicUpdateUnitInfoWithContext = true;
        bool enabledGeMainLogicUpdateDamageInfo = true;
        bool enabledGeMainLogicUpdateHeroInfo = true;
        bool enabledEffectMgrUpdateEffectData = true;
        bool enabledUnitMgrUpdateUnitShow = true;
        bool enabledEffectMgrUpdateEffectShow = true;
        bool enabledPreloadPool = true;
    };
    /// Those of the newest panel; all on without one.
    static Switches CurrentSwitches();

    void OnCreate() override;
    void OnStart() override;
    void OnLateFrame() override;
    void OnDestroy() override;

private:
    void AddAllToggles();
    void AddToggle(Handler<bool> handler, std::string_view label, bool isOn = true);
    void ShowMainCamera(bool isShown);

    void OnFPS();
    void NoteFrameRates();
    void ShowSlowFrame();
    void ShowEffectQueue();

    Switches m_switches;
    Ref<host::Camera> m_mainCamera;
    std::string m_text;
    double m_nextCollectProfilerTime = 0;
    std::array<std::string, 6> m_aFPSHistory; // a ring
    size_t m_historyLast = 0;
    bool m_showFPSHistory = false;
};

} // namespace zolt
