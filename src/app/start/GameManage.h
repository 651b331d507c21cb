#pragma once

#include "base/Singleton.h"
#include "base/flow/Clock.h"
#include "base/flow/Routine.h"

#include <limits>

namespace zolt {

enum class PublishType
{
    DEBUG,
    RELEASE,
    PRODUCTION,
    PROFILER
};

/// Starts the client, one step per frame, and ends it.
class GameManage : public Singleton<GameManage>
{
public:
    static constexpr PublishType PUBLISH_TYPE = PublishType::PRODUCTION;

    bool IsInited = false;       // start-up has reached the scripts
    bool GameInitIsOver = false; // the start is complete

    Routine GameInit();
    Routine InitStep2Async();
    static void RegistForObjPoolMgr();

    void GamePause(bool isPaused);
    void GameFocus(bool hasFocus);
    /// Ends all parts of the client in order. If a step fails, the others still run.
    void GameEnd();

    /// The number of logic updates of the match per second.
    int fGameLogicUpdateFramerate = 30;

    static double CurTimeSec() { return Clock::time; }
    static double CurTimeMS() { return Clock::time * 1000; }
    static double RealtimeSinceStartupSec() { return Clock::realtime; }

private:
    void AddUpdaters();
    void MonitorQuitKey(float milliseconds);

    double m_lastPressQuitKeyTime = -std::numeric_limits<double>::infinity();
};

} // namespace zolt
