#include "native/match/Match.h"

#include "base/math/Bytes.h"
#include "native/match/EndRecord.h"
#include "native/text/Hex.h"
#include <ShowData.h>

#include "base/Error.h"

#include <algorithm>
#include <utility>

namespace zolt::native {

namespace {

constexpr int kRunningState = 5;            // the client's state during a match
constexpr int kNoticeSeconds = 3;           // for which the client shows who surrenders, before the end
constexpr int kEndTime = 5000 / kFrame;     // the time for which the client shows victory or defeat
constexpr int kRaceEndTime = 9000 / kFrame; // and before them, how the base falls
constexpr uint8_t kAllLoaded = 100;
constexpr double kLongSkip = 1000;  // milliseconds
constexpr int kSettlingUpdates = 3; // until its first frame a client keeps only one message of most types
constexpr size_t kHead = 4;         // the bytes of a command's head
constexpr size_t kRestOfSeat = 36 + 7 * 2; // the bytes after the health; the last ones are seven empty lists

uint32_t KindOf(std::span<const uint8_t> command) { return command.size() < kHead ? 0u : command[3] >> 1; }

/// Identifies the match. It is calculated from the seed.
std::array<uint8_t, 16> DigestOf(const Setup& setup)
{
    std::array<uint8_t, 16> digest;
    std::minstd_rand random(setup.seed);
    for (uint8_t& byte : digest)
        byte = static_cast<uint8_t>(random() >> 8);
    return digest;
}

} // namespace

Match::Match(const Client& client, Recording recording, Kind kind)
    : m_client(client), m_recording(std::move(recording)), m_kind(kind),
      m_kept(m_recording.setup.recordingFile)
{
}

void Match::Load()
{
    m_isLoaded = false; // a client that has lost its link loads again
    const Setup& setup = m_recording.setup;
    TellValue(UDK_PLAYINDEX, setup.localSeat); // must be first, because the client compares the seats with it
    TellValue(UDK_WATCHING, IsWatched());

    Bytes seats;
    for (int number = 0; number < static_cast<int>(setup.seats.size()); ++number) {
        const Setup::Seat& seat = setup.seats[static_cast<size_t>(number)];
        const bool isPlayer = number == setup.localSeat && !setup.isWatched;
        m_client.SetUserData1(UDK_RACESEAT_PLAYID, {0, 0, 0, PlayerOf(number)}, number);
        m_client.SetUserData2(UDK_RACESEAT_PLAYNAME, {number, 0, 0, 0}, seat.name.data(),
                              static_cast<int32_t>(seat.name.size()));

        // Seat, score, camp, flags, hero, its state, skin, health. The client uses no other value.
        const int flags = isPlayer ? 0 : SLSF_ROBOT;
        seats.Add({{number, 1}, {0, 4}, {seat.camp, 1}, {flags, 4}, {seat.hero, 4}, {0, 4}, {0, 4}});
        seats.AddFloat(1).AddZeros(kRestOfSeat);
    }
    m_client.OnGameLoad(static_cast<int32_t>(setup.map), DigestOf(setup).data(),
                        static_cast<int32_t>(seats.Size()), seats.Data());
}

int64_t Match::PlayerOf(int seat) const
{
    return seat == m_recording.setup.localSeat ? m_client.GetUserDataLongLong(UDK_PLAYID) : seat + 1;
}

void Match::Update(double milliseconds, int mostFrames, std::shared_ptr<const Battlefield> field,
                   const Rows& rows)
{
    if (m_isOver || m_isGivenUp) return;
    if (m_updatesUntilTold > 0) --m_updatesUntilTold;
    if (m_isLoaded) {
        m_isLoaded = false;
        m_client.OnGameStart(0);
    }
    if (!m_game) {
        if (m_isGivenUp || m_client.GetUserDataInt(UDK_CLIENTSTATE) != kRunningState) return;
        Begin(std::move(field), rows);
    }
    m_due += milliseconds;
    for (int frames = 0; frames < mostFrames && m_due >= kFrame && !m_isGivenUp && !m_isOver; ++frames) {
        m_due -= kFrame;
        RunFrame();
    }
    SkipTime();
}

/// Drops the time that can't be caught up. The client's cool-downs don't wait, so once that adds up to a
/// second they are sent again, as soon as the match keeps up with the time.
void Match::SkipTime()
{
    const double skipped = std::max<double>(m_due - kFrame, 0);
    m_due -= skipped;
    m_skippedTime += skipped;
    if (skipped > 0 || m_skippedTime <= kLongSkip) return;
    m_skippedTime = 0;
    m_show->ForgetCoolDowns();
}

void Match::Begin(std::shared_ptr<const Battlefield> field, const Rows& rows)
{
    if (!field) throw MissingObject("map of the match");
    const Setup& setup = m_recording.setup;
    m_field = setup.Clear(*field);
    m_game = std::make_unique<Game>(m_field, rows, setup);
    m_director = std::make_unique<Director>(setup, *m_game);
    const int camp = IsWatched() ? 0 : setup.seats[static_cast<size_t>(setup.localSeat)].camp;
    m_show = std::make_unique<Show>(m_game->GetWorld(), camp, setup.result == Setup::Result::SingleOver,
                                    [this](int kind, const Bytes& body) { Tell(kind, body); });
    if (m_kind == Kind::Continued) CatchUp();
    if (m_kind == Kind::Live) ObeyRecording();
    if (m_isGivenUp) return;
    guarded("match", [&] { // the client may be killed
        // An older match that still waits for the player stays until this one has to wait too.
        if (m_kind == Kind::Continued || !m_kept.Exists()) Keep();
    });
}

/// Plays the recording without sending anything, then sends the current state.
void Match::CatchUp()
{
    m_isAway = true;
    const int frames = std::max(m_recording.frames, 1); // the first one tells what holds from the beginning
    for (ObeyRecording(); Frame() < frames; ObeyRecording())
        RunFrame();
    StopHero();
    Rejoin();
}

void Match::RunFrame()
{
    if (IsReplay()) ObeyRecording();
    m_game->Step();
    if (m_kept.IsUsed() && Frame() % (1000 / kFrame) == 0)
        m_kept.Add(m_recording, Frame()); // no more often, because each time may wait for a busy disk
    std::vector<Director::Message> messages = m_director->Step();
    if (m_isAway) return m_show->MissFrame();
    m_show->ShowFrame();
    TellDirected(std::move(messages));
    if (m_isGivenUp) return;
    m_client.GeUnitMgr_UpdateSM(kFrame);
    m_client.GeUnitMgr_UpdateSMOnce(kFrame);
    m_client.GeUnitMgr_AdjustPosition(1);
    if (m_game->GetWorld().winner) ShowEnd();
}

/// Shows the surrender, then the winner, then the result.
void Match::ShowEnd()
{
    const World& world = m_game->GetWorld();
    if (m_wonAt == 0) {
        m_wonAt = Frame();
        DropKept();
        if (world.hasGivenUp) m_show->ShowSurrender(kNoticeSeconds);
    }
    const int shownAt = m_wonAt + (world.hasGivenUp ? kNoticeSeconds * 1000 / kFrame : 0);
    if (Frame() < shownAt) return;
    if (!std::exchange(m_isWinnerShown, true)) m_show->ShowWinner();
    const bool isRace = m_recording.setup.result == Setup::Result::Race;
    if (Frame() < shownAt + (isRace ? kRaceEndTime : kEndTime)) return;
    m_isOver = true;
    m_recording.frames = Frame();
    Tell(SPRCT_GLOBALDATA,
         EndRecord(world, m_recording.setup, ToHex(DigestOf(m_recording.setup)), m_wonAt * kFrame / 1000));
}

/// Sends the messages of the setup. Those for a client that has just come back wait a little.
void Match::TellDirected(std::vector<Director::Message> messages)
{
    std::ranges::move(messages, std::back_inserter(m_untold));
    if (m_updatesUntilTold > 0) return;
    for (const Director::Message& message : std::exchange(m_untold, {}))
        Tell(message.kind, message.body);
}

void Match::ObeyRecording()
{
    const std::vector<Recording::Command>& commands = m_recording.commands;
    for (; m_nextCommand < commands.size() && commands[m_nextCommand].frame <= Frame(); ++m_nextCommand)
        Obey(commands[m_nextCommand].seat, commands[m_nextCommand].bytes);
}

void Match::Command(std::span<const uint8_t> command)
{
    const uint32_t kind = KindOf(command);
    if (kind == SRC_LOAD) {
        m_isLoaded |= command.size() > kHead && command[kHead] >= kAllLoaded && !m_game;
        return;
    }
    if (IsWatched()) return;
    const int seat = m_recording.setup.localSeat;
    const int frame = m_game ? Frame() : m_recording.frames; // where the match will begin
    m_recording.commands.push_back({frame, seat, {command.begin(), command.end()}});
    if (!m_game) return;
    Obey(seat, command);

    // Makes the client's hero walk at once, because the match only obeys in its next frame.
    if (kind != SRC_HERO_DIRECT_MOVE || command.size() < kHead + sizeof(float)) return;
    m_client.GeUnitMgr_SelSimulateMove(BitConverter::Load<float>(&command[kHead]));
}

void Match::Obey(int seat, std::span<const uint8_t> command)
{
    m_game->Command(seat, command);
    const uint32_t kind = KindOf(command);
    if (m_isAway || (kind != SRC_SYSTEM_SURRENDER && kind != SRC_PLAYER_MAP_MESSAGE)) return;

    // Sends votes and map signals to the client too, as a server does for all players. The head has the
    // sender's seat. A signal begins with the sender's id, which the client believes, so it isn't taken from
    // the command.
    Bytes body;
    body.Add(Frame() | seat << 19 | static_cast<int64_t>(kind) << 25, kHead);
    if (kind == SRC_PLAYER_MAP_MESSAGE) body.Add(PlayerOf(seat), 4);
    for (const uint8_t byte : command.subspan(std::min(body.Size(), command.size())))
        body.Add(byte, 1);
    Tell(static_cast<int>(kind), body);
}

void Match::SaveRecording() const
{
    if (!m_recording.setup.recordingFile.empty()) m_recording.Write(m_recording.setup.recordingFile);
}

void Match::Keep()
{
    if (m_recording.setup.recordingFile.empty() || !m_game || IsWatched()) return;
    if (m_game->GetWorld().winner) return DropKept(); // it may have ended while the player was away
    m_recording.frames = Frame();
    m_kept.Write(m_recording);
}

void Match::DropKept()
{
    if (m_kept.IsUsed() || (m_kind == Kind::Continued && m_game)) m_kept.Remove();
}

bool Match::IsInOutage() const
{
    const int second = Frame() * kFrame / 1000;
    const auto lasts = [&](Setup::Outage outage) { return second >= outage.from && second < outage.until; };
    return m_kind == Kind::Live && m_game && std::ranges::any_of(m_recording.setup.outages, lasts);
}

void Match::Leave()
{
    if (m_game && !std::exchange(m_isAway, true)) StopHero();
}

/// Lets go of the stick for a player who is away, or else the hero would run into the enemy.
void Match::StopHero()
{
    Bytes stop;
    stop.Add(int64_t{SRC_HERO_DIRECT_MOVE} << 25, kHead).AddFloat(STOP_DIRECTION);
    Command({stop.Data(), stop.Size()});
}

void Match::Rejoin()
{
    if (!m_game) return Load(); // the client may have missed the start
    m_isAway = false;
    m_isRejoining = true;
    Tell(SRC_RELINKBEGIN, {});
    m_show->Forget();
    m_show->ShowFrame();
    m_untold.clear();
    for (Director::Message& message : m_director->Standing()) {
        if (message.kind == SPRCT_UIWINDOWDATA)
            m_untold.push_back(std::move(message));
        else
            Tell(message.kind, message.body);
    }
    Tell(SRC_RELINKEND, {});
    m_isRejoining = false;
    m_updatesUntilTold = kSettlingUpdates;
}

void Match::Tell(int kind, const Bytes& body) const
{
    if (!m_isGivenUp) m_client.OnRecvGameShowData(kind, body.Data(), static_cast<int32_t>(body.Size()));
}

void Match::TellValue(int key, int32_t value) const
{
    if (!m_isGivenUp) m_client.SetUserData(key, {value, 0, value != 0, 0});
}

} // namespace zolt::native
