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
/// give the match up inside any callback; whoever calls keeps it alive until the call is over.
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
    /// Tells the client who plays where, so that it loads.
    void Load();
    /// Runs the frames that are due. The field and the rows are what the client has chosen meanwhile.
    void Update(double milliseconds, int mostFrames, std::shared_ptr<const Battlefield> field,
                const Rows& rows);
    /// Without its link the client hears nothing of the match, which goes on; back again it is told all anew.
    void Leave() { m_isAway = m_world != nullptr; }
    void Rejoin();
    void GiveUp() { m_isGivenUp = true; }

    void Command(std::span<const uint8_t> command);
    /// Where the setup says so.
    void SaveRecording() const;
    /// For a player who comes back later, beside the place of the recording. Only a match that goes on is
    /// kept.
    void Keep();
    static Recording ReadKept(const std::string& recordingFile);

    bool IsReplay() const { return m_kind == Kind::Replay; }
    /// Nobody plays it, so it runs at the speed that the client asks for.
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
