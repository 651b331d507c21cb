#include "native/Library.h"

namespace zolt::native {

void Library::Update()
{
    const double milliseconds = FrameTime();
    if (match && match->IsInOutage()) SufferOutage();
    if (!m_refusal.empty() && links.Close(NET_RACESERVER)) TellRefusal(); // refuses a new attempt to connect
    const bool wasOpen = links.IsOpen(NET_RACESERVER);
    links.Update(milliseconds);
    try {
        if (!wasOpen && links.IsOpen(NET_RACESERVER)) EnterMatch();
        RunMatch(milliseconds);
    } catch (const std::exception& error) {
        client.Exception("match", error);
        m_refusal = error.what();
        if (match) match->DropKept(); // it would fail again
        match = nullptr;
        TellRefusal();
        links.Lose(NET_RACESERVER);
    }
}

/// Returns the time that the scripts report, or else the real time.
double Library::FrameTime()
{
    const Time now = std::chrono::steady_clock::now();
    const std::chrono::duration<double, std::milli> passed = now - std::exchange(m_lastUpdate, now);
    const double told = client.GetUserDataFloat(UDK_FRAME_TIME);
    m_isTimeTold |= told > 0;
    return m_isTimeTold ? told : passed.count();
}

void Library::TellRefusal() const
{
    Bytes text;
    text.Add(static_cast<int64_t>(m_refusal.size()), 2).AddText(m_refusal);
    client.OnData(NET_RACESERVER, kRefusal, text.Data(), static_cast<int32_t>(text.Size()), GNET_SOCK_NULL);
}

/// Closes the race link. The client gets no answer to an attempt to connect, so it must try again by itself.
void Library::SufferOutage()
{
    if (links.IsOpen(NET_RACESERVER)) links.Lose(NET_RACESERVER);
    links.Close(NET_RACESERVER);
}

/// Called after a player has connected to the race link: continues a running or saved match, or loads one.
void Library::EnterMatch()
{
    const std::shared_ptr<Match> running = match; // the client may end the match meanwhile
    if (running && !running->IsOver() && !running->IsReplay()) return running->Rejoin();
    if (constexpr std::string_view kContinue = "continue "; m_raceAddress.starts_with(kContinue)) {
        Recording kept = KeptFile::Read(m_raceAddress.substr(kContinue.size()));
        return Load(std::make_shared<Match>(client, std::move(kept), Match::Kind::Continued));
    }
    const std::string name = m_raceAddress.substr(0, m_raceAddress.find('\n'));
    Setup setup(client.ReadFile("Match/" + name) + m_raceAddress.substr(name.size()));
    setup.seed = static_cast<uint32_t>(std::max(m_racePort, 1));
    Load(std::make_shared<Match>(client, Recording(std::move(setup)), Match::Kind::Live));
}

void Library::Load(std::shared_ptr<Match> next)
{
    next->CheckTypes(TableRows());
    match = next;
    replaySpeed = 1;
    next->Load();
}

void Library::RunMatch(double milliseconds)
{
    const std::shared_ptr<Match> running = match;
    if (!running) return;
    if (!running->IsReplay() && !links.IsOpen(NET_RACESERVER)) running->Leave();
    if (running->IsWatched()) milliseconds *= replaySpeed;
    running->Update(milliseconds, mostFrames, map.Field(), TableRows());
}

const Rows& Library::TableRows()
{
    if (!m_tables) m_tables.emplace(client);
    return m_tables->GetRows();
}

bool Library::Connect(int link, std::string address, int port, int route)
{
    if (link == NET_RACESERVER) {
        if (address != m_raceAddress || port != m_racePort) m_refusal.clear();
        m_raceAddress = std::move(address);
        m_racePort = port;
    }
    return links.Open(link, route);
}

void Library::ViewReplay(const std::string& path)
{
    Load(std::make_shared<Match>(client, Recording::Read(path), Match::Kind::Replay));
}

} // namespace zolt::native
