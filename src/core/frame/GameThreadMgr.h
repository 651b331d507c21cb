#pragma once

#include "base/Singleton.h"
#include "base/flow/TaskMsg.h"
#include "base/flow/ThreadCommunicateQueue.h"

#include <memory>

namespace zolt {

/// The messages of the client's own handlers.
enum class GameThreadMsgID : int
{
    ZQSDKCallback = kFirstClientMsgID, // results of the publisher's library
    ExceptionUpload,
    GCNotfiy,
    DownCallback // a download has ended
};

/// The two queues between the threads. Any thread may push to them.
class GameThreadMsgMgr : public Singleton<GameThreadMsgMgr>
{
    static constexpr int kMessagesPerPass = 5;

public:
    ThreadCommunicateQueue MainThreadJobsQueue{kMessagesPerPass};
    ThreadCommunicateQueue WorkerThreadQueue{kMessagesPerPass};
};

/// Runs the worker thread, from Init to DeInit, and brings its results to the main thread.
class GameThreadMgr : public Singleton<GameThreadMgr>
{
public:
    void Init();
    /// Waits for the worker: what it is doing it does to the end, the messages behind are dropped.
    void DeInit();

    /// 30 times a second.
    void Update(float milliseconds);

private:
    GameThreadMsgMgr& m_queues = GameThreadMsgMgr::Instance(); // made first, so that it goes last
    std::unique_ptr<SlowJobProcessThread> m_worker;
};

} // namespace zolt
