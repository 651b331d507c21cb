#pragma once

#include "base/flow/Timer.h"
#include "feed/records/ShowRecords.h"

namespace zolt {

/// Passes the match's messages to the windows. At the start of a match, messages that need the units wait
/// until the first frame has run.
class WindowMessages : public Living
{
public:
    void Receive(const BeShareUIWindowData& message);

    /// From now on such messages wait.
    void StartCaching();
    void StopCaching() { m_cacheWindowData = false; }
    /// Stores a message. For types above BWT_USEDBYLOGICDATA_ONCE it replaces the older message of its type.
    void AddWindowDataToCache(const BeShareUIWindowData& message);
    /// Passes on the waiting messages. Does nothing before the match's first frame.
    void PushCachedWindowData(float milliseconds);

    void Clear();
    void CancelPush() { m_pushTimer.Cancel(); }

private:
    bool m_cacheWindowData = false;
    std::vector<BeShareUIWindowData> m_cachedUIWindowDataList;
    TimerSlot m_pushTimer;
};

} // namespace zolt
