#pragma once

#include "base/Singleton.h"
#include "base/flow/Clock.h"
#include "base/flow/Routine.h"

namespace zolt {

enum class PublishType
{
    DEBUG,
    RELEASE,
    PRODUCTION,
    PROFILER
};

/// Brings the client up, a step a frame, and takes it down again.
class GameManage : public Singleton<GameManage>
{
public:
    static constexpr PublishType PUBLISH_TYPE = PublishType::PRODUCTION;

    bool IsInited = false;       // start-up has reached the scripts
    bool GameInitIsOver = false; // everything runs

    Routine GameInit();
    Routine InitStep2Async();
    static void RegistForObjPoolMgr();

    void GamePause(bool isPaused);
    void GameFocus(bool hasFocus);
    /// Ends everything in order, once. A step that fails doesn't keep the others from running.
    void GameEnd();

    /// How often a second the match's logic runs.
    int fGameLogicUpdateFramerate = 30;

    static double CurTimeSec() { return Clock::time; }
    static double CurTimeMS() { return Clock::time * 1000; }
    static double RealtimeSinceStartupSec() { return Clock::realtime; }

private:
    void AddUpdaters();
    void MonitorQuitKey(float milliseconds);

    double m_lastPressQuitKeyTime = 0;
};

} // namespace zolt
