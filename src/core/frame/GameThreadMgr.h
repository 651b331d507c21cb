#pragma once

#include "base/Singleton.h"
#include "base/flow/TaskMsg.h"
#include "base/flow/ThreadCommunicateQueue.h"

#include <memory>

namespace zolt {

/// The ids of the messages that the client's own handlers receive.
enum class GameThreadMsgID : int
{
    ZQSDKCallback = kFirstClientMsgID, // results of the publisher's library
    ExceptionUpload,
    GCNotfiy,
    DownCallback // a file was downloaded
};

/// The two queues between the threads. Any thread may push to them.
class GameThreadMsgMgr : public Singleton<GameThreadMsgMgr>
{
    static constexpr int kMessagesPerPass = 5;

public:
    ThreadCommunicateQueue MainThreadJobsQueue{kMessagesPerPass};
    ThreadCommunicateQueue WorkerThreadQueue{kMessagesPerPass};
};

/// Runs the worker thread from Init to DeInit, and handles its results on the main thread.
class GameThreadMgr : public Singleton<GameThreadMgr>
{
public:
    void Init();
    /// Waits until the worker has finished its present pass, of up to five messages. The others stay undone.
    void DeInit();

    /// Called 30 times a second of the game's time, and in each frame while that stands still.
    void Update(float milliseconds);

private:
    GameThreadMsgMgr& m_queues = GameThreadMsgMgr::Instance(); // created first, destroyed last
    std::unique_ptr<SlowJobProcessThread> m_worker;
};

} // namespace zolt
