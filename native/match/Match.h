#pragma once

#include "native/Client.h"
#include "native/match/Director.h"
#include "native/match/Recording.h"
#include "native/match/Show.h"
#include "native/world/World.h"

#include <memory>
#include <optional>

namespace zolt::native {

/// One match in the client, live or from a recording: loads it, runs its frames and ends it. The client may
/// give up the match inside any callback, so the caller keeps this object alive until its call returns.
class Match
{
public:
    enum class Kind
    {
        Live,
        Continued, // live, from the end of its recording on
        Replay
    };

    Match(const Client& client, Recording recording, Kind kind);

    void CheckTypes(const Rows& rows) const { m_recording.setup.CheckTypes(rows); }
    /// Sends the seats to the client, which then loads the match.
    void Load();
    /// Runs the frames that are due, on the map and with the table rows that the client has loaded.
    void Update(double milliseconds, int mostFrames, std::shared_ptr<const Battlefield> field,
                const Rows& rows);
    /// While the link is lost, the match goes on without sending anything. Rejoin sends its whole state
    /// again.
    void Leave() { m_isAway = m_world != nullptr; }
    void Rejoin();
    void GiveUp() { m_isGivenUp = true; }

    void Command(std::span<const uint8_t> command);
    /// Writes the recording to the file that the setup names, if any.
    void SaveRecording() const;
    /// Saves a running match beside its recording, so that the player can continue it later.
    void Keep();
    static Recording ReadKept(const std::string& recordingFile);

    bool IsReplay() const { return m_kind == Kind::Replay; }
    /// A match without a player in this client, whose speed the client may change.
    bool IsWatched() const { return IsReplay() || m_recording.setup.isWatched; }
    bool IsOver() const { return m_isOver; }
    bool IsAway() const { return m_isAway; }
    bool IsInOutage() const;
    bool IsRejoining() const { return m_isRejoining; }
    int Frame() const { return m_world ? m_world->Frame() : 0; }
    int LastFrame() const { return IsReplay() ? m_recording.frames : Frame(); }
    float PassedTime() const { return static_cast<float>(std::min<double>(m_due, kFrame)); }

private:
    void Begin(std::shared_ptr<const Battlefield> field, const Rows& rows);
    void CatchUp();
    void RunFrame();
    void ObeyRecording();
    void Obey(int seat, std::span<const uint8_t> command);
    void Tell(int kind, const Bytes& body) const;
    void TellValue(int key, int32_t value) const;

    const Client& m_client;
    Recording m_recording;
    const Kind m_kind;
    size_t m_nextCommand = 0; // of a recording that is played

    bool m_isLoaded = false, m_isOver = false, m_isGivenUp = false;
    bool m_isAway = false, m_isRejoining = false;
    double m_due = 0; // milliseconds that haven't been played yet
    int m_wonAt = 0;

    Battlefield m_field;
    std::unique_ptr<World> m_world;
    std::unique_ptr<Director> m_director;
    std::unique_ptr<Show> m_show;
};

} // namespace zolt::native
