#pragma once

#include "native/Client.h"

#include <array>
#include <vector>

namespace zolt::native {

/// The links to the servers. At their other end is this library itself: the race link leads to the match,
/// the town and the login link answer every message with the same message.
class Links
{
public:
    explicit Links(const Client& client) : m_client(client) {}

    bool Open(int link, int route);
    /// Closed on request, so nobody is told of a loss.
    bool Close(int link);
    bool CloseRoute(int route);
    /// Lost: the client hears of it.
    void Lose(int link);

    bool IsOpen(int link) const;
    bool IsRouteOpen(int route) const;
    bool Use(int route);
    int CurrentRoute() const { return m_currentRoute; }

    bool Send(int link, int message, const void* data, int length);

    /// Tells what was connected and answered since the last time, and once a second how the race link does.
    void Update(double milliseconds);

private:
    enum class State
    {
        Closed,
        Opening,
        Open
    };
    struct Message
    {
        int link, id;
        std::vector<uint8_t> bytes;
    };
    State* StateOf(int link, int route);

    static constexpr int kRoutes = 3; // the first one is "no particular route"

    const Client& m_client;
    std::array<State, 3> m_links{};      // those without routes
    std::array<State, kRoutes> m_race{}; // the race link's
    int m_currentRoute = GNET_SOCK_NULL;
    double m_sincePing = 0;
    std::vector<Message> m_answers;
};

} // namespace zolt::native
