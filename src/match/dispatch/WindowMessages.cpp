#include "match/dispatch/WindowMessages.h"

#include "base/Log.h"
#include "feed/model/MatchFacts.h"
#include "match/MatchServices.h"

namespace zolt {

namespace {

bool CanWait(const BeShareUIWindowData& message)
{
    if (message.eWindowType <= BWT_USEDBYLOGICDATA_BEGIN || message.eWindowType >= BWT_USEDBYLOGICDATA_END)
        return false;
    if (message.eWindowType != BWT_RACEPLAYER_SUSPEND || message.kDebugStr != "Suspender_Success")
        return true;
    const GeRaceData& race = RaceData();
    return message.iID != race.GetPlayerSeatByID(race.GetCurrentControlID());
}

/// Shows a message. An exception doesn't stop the messages after it.
void Show(const BeShareUIWindowData& message)
{
    guarded(MessageOfKind("window message", message.eWindowType),
            [&] { MatchServices::Instance().windows.showMessage(message); });
}

} // namespace

void WindowMessages::Receive(const BeShareUIWindowData& message)
{
    if (m_cacheWindowData && CanWait(message))
        AddWindowDataToCache(message);
    else
        Show(message);
}

void WindowMessages::StartCaching()
{
    m_cacheWindowData = true;
    m_pushTimer = Timer::RunFrame(bind<&WindowMessages::PushCachedWindowData>(this));
}

void WindowMessages::AddWindowDataToCache(const BeShareUIWindowData& message)
{
    auto& cache = m_cachedUIWindowDataList;
    const auto older = std::ranges::find(cache, message.eWindowType, &BeShareUIWindowData::eWindowType);
    if (message.eWindowType > BWT_USEDBYLOGICDATA_ONCE && older != cache.end())
        *older = message;
    else
        cache.push_back(message);
}

void WindowMessages::PushCachedWindowData(float)
{
    if (RaceData().GetFrameCount() <= 0) return;
    StopCaching();
    CancelPush();
    for (const BeShareUIWindowData& message : std::exchange(m_cachedUIWindowDataList, {}))
        Show(message);
}

void WindowMessages::Clear()
{
    StopCaching();
    m_cachedUIWindowDataList.clear();
}

} // namespace zolt
