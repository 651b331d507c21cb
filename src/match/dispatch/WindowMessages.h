#pragma once

#include "base/flow/Timer.h"
#include "feed/records/ShowRecords.h"

namespace zolt {

/// Passes the match's messages on to the windows. Those that need the units are held back at the start, until
/// the first frame has run.
class WindowMessages : public Living
{
public:
    void Receive(const BeShareUIWindowData& message);

    /// Holds messages back from now on.
    void StartCaching();
    void StopCaching() { m_cacheWindowData = false; }
    /// Of the messages that tell a state, only the newest of a type is kept.
    void AddWindowDataToCache(const BeShareUIWindowData& message);
    /// Nothing before the match's first frame.
    void PushCachedWindowData(float milliseconds);

    void Clear();
    void CancelPush() { m_pushTimer.Cancel(); }

private:
    bool m_cacheWindowData = false;
    std::vector<BeShareUIWindowData> m_cachedUIWindowDataList;
    TimerSlot m_pushTimer;
};

} // namespace zolt
