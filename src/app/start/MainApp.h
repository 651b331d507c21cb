#pragma once

#include "host/scene/Component.h"

namespace zolt {

/// The root of the client in the scene: starts the client, updates it in every frame, and ends it.
class MainApp : public host::Component
{
public:
    static inline Ref<MainApp> Instance;

    // For developers, by hand or from scripts.
    static void QuitGame();
    static void TestThrowException();
    static void SaveHeapDump();
    static void SaveWriteLog();
    static void DeleteLog();
    static void SaveGameAppConfig();
    static void OutputLuaCallCSharpTypes();
    static void OutputFmodLoadedBanks();

    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    void OnApplicationPause(bool isPaused) override;
    void OnApplicationFocus(bool hasFocus) override;
    void OnApplicationQuit() override { End(); }
    void OnDestroy() override { End(); }

private:
    static Routine Start();
    void OnLowMemory();
    static bool HasStarted();
    void End();

    RoutineHandle m_start;
    bool m_hasInit = false;
    bool m_hasDestroy = false;
};

} // namespace zolt
