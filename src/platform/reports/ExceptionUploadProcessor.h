#pragma once

#include "base/Life.h"
#include "base/Singleton.h"
#include "core/events/Subscriptions.h"

#include <string>

namespace zolt {

class ThreadCommunicateQueue;

/// Sends the client's exception reports to the crash service, with the version and the state of the game.
class ExceptionUploadProcessor : public Singleton<ExceptionUploadProcessor>, public Living
{
public:
    /// Starts handling exceptions, if the login region reports failures. Nothing uses the queue and the
    /// address.
    void Init(ThreadCommunicateQueue& queue, std::string dumpServerUrl);
    void OnException(const EventData& eventData);

private:
    ThreadCommunicateQueue* m_msgQueue = nullptr;
    std::string m_dumpServerUrl;
    Subscriptions m_events;
};

} // namespace zolt
