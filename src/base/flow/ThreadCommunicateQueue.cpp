#include "base/flow/ThreadCommunicateQueue.h"

#include "base/Error.h"
#include "base/Log.h"

#include <algorithm>
#include <iterator>

namespace zolt {

void ThreadCommunicateQueue::RegistHandler(int msgID, MessageHandler handler)
{
    if (!m_handlers.emplace(msgID, std::move(handler)).second)
        throw InvalidOperation(Format("重复注册消息回调, iMsgID: {0}", msgID));
}

void ThreadCommunicateQueue::Push(int msgID, std::any message)
{
    const std::lock_guard lock(m_pendingMutex);
    m_pending.push_back({msgID, std::move(message)});
}

void ThreadCommunicateQueue::Update(bool forceProcessAll)
{
    {
        const std::lock_guard lock(m_pendingMutex);
        std::ranges::move(m_pending, std::back_inserter(m_processing));
        m_pending.clear();
    }
    const size_t most = forceProcessAll ? m_processing.size() : std::max(m_maxProcessCountPerFrame, 0);
    for (size_t i = 0; i < most && !m_processing.empty(); ++i) {
        Message message = std::move(m_processing.front());
        m_processing.pop_front();
        Handle(std::move(message));
    }
}

void ThreadCommunicateQueue::Handle(Message message)
{
    const auto found = m_handlers.find(message.id);
    if (found == m_handlers.end()) return;
    const MessageHandler handler = found->second; // it may remove itself
    guarded("ThreadCommunicateQueue", [&] { handler(message.content); });
}

} // namespace zolt
