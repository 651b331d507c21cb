#pragma once

#include <any>
#include <deque>
#include <functional>
#include <mutex>
#include <unordered_map>
#include <vector>

namespace zolt {

/// The ids of the client's own messages start here; those below belong to the base library.
inline constexpr int kFirstClientMsgID = 10000;

/// Passes messages from any thread to the one thread that calls Update. It calls the handler of each
/// message's id, in the order of arrival, and drops messages without a handler.
class ThreadCommunicateQueue
{
public:
    /// A handler may move the message out of its argument.
    using MessageHandler = std::function<void(std::any& message)>;

    explicit ThreadCommunicateQueue(int maxProcessCountPerFrame)
        : m_maxProcessCountPerFrame(maxProcessCountPerFrame)
    {
    }

    /// Handlers may be registered and removed only while no other thread updates the queue.
    void RegistHandler(int msgID, MessageHandler handler);
    void UnregistMsgHandler(int msgID) { m_handlers.erase(msgID); }

    void Push(int msgID, std::any message);

    /// Handles messages: at most as many as one pass may, or all that have arrived if forced.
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
    std::deque<Message> m_processing; // used only by the thread that calls Update
    std::mutex m_pendingMutex;
    std::vector<Message> m_pending;
};

} // namespace zolt
