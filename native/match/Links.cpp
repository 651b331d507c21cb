#include "native/match/Links.h"

#include <algorithm>
#include <utility>

namespace zolt::native {

Links::State* Links::StateOf(int link, int route)
{
    if (link == NET_RACESERVER)
        return route >= 0 && route < kRoutes ? &m_race[static_cast<size_t>(route)] : nullptr;
    return link == NET_TOWNSERVER || link == NET_LOGINSERVER ? &m_links[static_cast<size_t>(link)] : nullptr;
}

bool Links::Open(int link, int route)
{
    State* state = StateOf(link, route);
    if (!state) return false;
    *state = State::Opening;
    if (link == NET_RACESERVER && !IsRouteOpen(m_currentRoute)) m_currentRoute = route;
    return true;
}

bool Links::Close(int link)
{
    if (link == NET_RACESERVER) {
        const bool wasUsed = std::ranges::any_of(m_race, [](State state) { return state != State::Closed; });
        m_race = {};
        return wasUsed;
    }
    State* state = StateOf(link, 0);
    return state && std::exchange(*state, State::Closed) != State::Closed;
}

bool Links::CloseRoute(int route)
{
    State* state = StateOf(NET_RACESERVER, route);
    return state && std::exchange(*state, State::Closed) != State::Closed;
}

void Links::Lose(int link)
{
    const int route = link == NET_RACESERVER ? m_currentRoute : GNET_SOCK_NULL;
    if (!Close(link)) return;
    if (link == NET_RACESERVER) m_client.SetUserData(UDK_PING, {0, 0, 0, route}); // no signal
    m_client.OnNetDisconnected(link, route);
}

bool Links::IsOpen(int link) const
{
    if (link == NET_RACESERVER)
        return std::ranges::any_of(m_race, [](State state) { return state == State::Open; });
    const State* state = const_cast<Links*>(this)->StateOf(link, 0);
    return state && *state == State::Open;
}

bool Links::IsRouteOpen(int route) const
{
    const State* state = const_cast<Links*>(this)->StateOf(NET_RACESERVER, route);
    return state && *state == State::Open;
}

bool Links::Use(int route)
{
    if (!IsRouteOpen(route)) return false;
    m_currentRoute = route;
    return true;
}

bool Links::Send(int link, int message, const void* data, int length)
{
    if (!IsOpen(link) || length < 0 || (length > 0 && !data)) return false;
    const auto* bytes = static_cast<const uint8_t*>(data);
    if (link != NET_RACESERVER) m_answers.push_back({link, message, {bytes, bytes + length}});
    return true;
}

void Links::Update(double milliseconds)
{
    for (const int link : {NET_LOGINSERVER, NET_TOWNSERVER, NET_RACESERVER}) {
        for (int route = 0; route < (link == NET_RACESERVER ? kRoutes : 1); ++route) {
            State* state = StateOf(link, route);
            if (*state != State::Opening) continue;
            *state = State::Open;
            m_client.OnNetConnected(link, route);
        }
    }
    for (const Message& message : std::exchange(m_answers, {})) {
        if (!IsOpen(message.link)) continue;
        m_client.OnData(message.link, message.id, message.bytes.data(),
                        static_cast<int32_t>(message.bytes.size()), GNET_SOCK_NULL);
    }
    m_sincePing += milliseconds;
    if (m_sincePing < 1000 || !IsOpen(NET_RACESERVER)) return;
    m_sincePing = 0;
    m_client.SetUserData(UDK_PING, {1, 0, 0, m_currentRoute}); // messages within the process have no delay
}

} // namespace zolt::native
