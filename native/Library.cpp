#include "native/Library.h"

namespace zolt::native {

void Library::Update()
{
    const Clock::time_point now = Clock::now();
    const double milliseconds = std::chrono::duration<double, std::milli>(now - m_lastUpdate).count();
    m_lastUpdate = now;

    const bool wasOpen = links.IsOpen(NET_RACESERVER);
    links.Update(milliseconds);
    try {
        if (!wasOpen && links.IsOpen(NET_RACESERVER)) EnterMatch();
        RunMatch(milliseconds * speed);
    } catch (const std::exception& error) {
        // Like a server that gives up: the link is lost, and the client may try again.
        client.Exception("match", error);
        match = nullptr;
        links.Lose(NET_RACESERVER);
    }
}

/// What a race server does once a player has come: the match that goes on, or a new one. Its setup is a
/// file; the port chooses the course that it takes.
void Library::EnterMatch()
{
    const std::shared_ptr<Match> running = match; // the client may give it up meanwhile
    if (running && !running->IsOver() && !running->IsReplay()) return running->Rejoin();
    Setup setup(client.ReadFile("Match/Setup"));
    setup.seed = static_cast<uint32_t>(std::max(racePort, 1));
    Load(std::make_shared<Match>(client, Recording(std::move(setup)), Match::Kind::Live));
}

void Library::Load(std::shared_ptr<Match> next)
{
    match = next;
    next->Load();
}

void Library::RunMatch(double milliseconds)
{
    const std::shared_ptr<Match> running = match;
    if (!running) return;
    if (!running->IsReplay() && !links.IsOpen(NET_RACESERVER)) running->Leave();
    if (!m_tables) m_tables.emplace(client);
    running->Update(milliseconds, mostFrames, map.Field(), m_tables->GetRows());
}

bool Library::Connect(int link, int port, int route)
{
    if (link == NET_RACESERVER) racePort = port;
    return links.Open(link, route);
}

void Library::ViewReplay(const std::string& path)
{
    Load(std::make_shared<Match>(client, Recording::Read(path), Match::Kind::Replay));
}

} // namespace zolt::native
