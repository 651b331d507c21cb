#pragma once

#include "native/Client.h"

#include <array>
#include <vector>

namespace zolt::native {

/// The links to the servers, which this library replaces. The race link leads to the match. On the town and
/// login links every message is answered with the same message.
class Links
{
public:
    explicit Links(const Client& client) : m_client(client) {}

    bool Open(int link, int route);
    /// Closes a link or a route without telling the client.
    bool Close(int link);
    bool CloseRoute(int route);
    /// Closes a link, and tells the client that it was lost.
    void Lose(int link);

    bool IsOpen(int link) const;
    bool IsRouteOpen(int route) const;
    bool Use(int route);
    int CurrentRoute() const { return m_currentRoute; }

    bool Send(int link, int message, const void* data, int length);

    /// Tells the client about new connections and answers, and once a second the delay of the race link.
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

    static constexpr int kRoutes = 3; // the first one means any route

    const Client& m_client;
    std::array<State, 3> m_links{};      // the links without routes
    std::array<State, kRoutes> m_race{}; // the routes of the race link
    int m_currentRoute = GNET_SOCK_NULL;
    double m_sincePing = 0;
    std::vector<Message> m_answers;
};

} // namespace zolt::native
