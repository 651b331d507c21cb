#include "Library.h"

namespace zolt::native {

void Library::Update()
{
    const Clock::time_point now = Clock::now();
    const double milliseconds = std::chrono::duration<double, std::milli>(now - m_lastUpdate).count();
    m_lastUpdate = now;

    const bool wasOpen = links.IsOpen(NET_RACESERVER);
    links.Update(milliseconds);
    const bool isOpen = links.IsOpen(NET_RACESERVER);
    const bool isNew = !match || match->IsOver();
    try {
        if (isOpen && !wasOpen) {
            if (isNew)
                StartMatch();
            else
                match->Rejoin();
        }
        if (match) RunMatch(milliseconds * speed);
    } catch (const std::exception& error) {
        // Like a server that gives up: the link is lost, and the client may try again.
        client.Exception("match", error);
        match = nullptr;
        links.Lose(NET_RACESERVER);
    }
}

/// What a race server would do once a player has come: the setup is a file, the port chooses the course that
/// the match takes.
void Library::StartMatch()
{
    Setup setup(client.ReadFile("Match/Setup"));
    setup.seed = static_cast<uint32_t>(std::max(racePort, 1));
    match = std::make_shared<Match>(client, Recording(std::move(setup)), Match::Kind::Live);
    const std::shared_ptr<Match> alive = match;
    alive->Load();
}

void Library::RunMatch(double milliseconds)
{
    const std::shared_ptr<Match> alive = match; // the client may give it up meanwhile
    if (!alive->IsReplay() && !links.IsOpen(NET_RACESERVER)) alive->Leave();
    if (!m_tables) m_tables.emplace(client);
    alive->Update(milliseconds, mostFrames, map.Field(), m_tables->GetRows());
}

bool Library::Connect(int link, int port, int route)
{
    if (link == NET_RACESERVER) racePort = port;
    return links.Open(link, route);
}

void Library::ViewReplay(const std::string& path)
{
    match = std::make_shared<Match>(client, Recording::Read(path), Match::Kind::Replay);
    const std::shared_ptr<Match> alive = match;
    alive->Load();
}

} // namespace zolt::native
