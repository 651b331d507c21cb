#pragma once

#include <any>
#include <deque>
#include <functional>
#include <mutex>
#include <unordered_map>
#include <vector>

namespace zolt {

/// Ids of the client's own messages start here; those below are the base library's.
inline constexpr int kFirstClientMsgID = 10000;

/// Carries messages to the one thread that calls Update. Any thread may push; each message goes to the
/// handler of its id, in the order of arrival, and is dropped when the id has none.
class ThreadCommunicateQueue
{
public:
    /// May take the message out of the box that it gets.
    using MessageHandler = std::function<void(std::any& message)>;

    explicit ThreadCommunicateQueue(int maxProcessCountPerFrame)
        : m_maxProcessCountPerFrame(maxProcessCountPerFrame)
    {
    }

    /// Handlers are registered and removed while no other thread updates the queue.
    void RegisterHandler(int msgID, MessageHandler handler);
    void UnregisterMsgHandler(int msgID) { m_handlers.erase(msgID); }

    void Push(int msgID, std::any message);

    /// Handles no more messages than one pass may, or all that have arrived so far when forced.
    void Update(bool forceProcessAll = false);

private:
    struct Message
    {
        int id;
        std::any content;
    };

    void Handle(Message message);

    int m_maxProcessCountPerFrame;
    std::unordered_map<int, MessageHandler> m_handlers;
    std::deque<Message> m_processing; // touched by the updating thread alone
    std::mutex m_pendingMutex;
    std::vector<Message> m_pending;
};

} // namespace zolt
