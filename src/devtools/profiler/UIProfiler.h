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

/// A panel over the game with the frame rate, the samples of the last slow frame, the queue of effects, and
/// switches for slow parts of the game. It survives scene loads. There may be several panels.
class UIProfiler : public host::Component
{
public:
    static void Describe(host::ComponentType& type);
    /// Opens another panel.
    static UIProfiler& Open();

    Ref<host::Toggle> toggleTemplate;
    Ref<host::ScrollView> pageMiscScrollRect;
    Ref<host::TextGraphic> fps, cpu, stat;
    Ref<host::Button> btnActived;
    Ref<host::Node> root;

    /// The panel's switches for steps of a match. The steps themselves don't read them.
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
    /// The switches of the newest panel; all are on without a panel.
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
    std::array<std::string, 6> m_fpsHistory; // a ring
    size_t m_historyLast = 0;
    bool m_showFPSHistory = false;
};

} // namespace zolt
