#pragma once

#include "native/Client.h"
#include "native/match/Director.h"
#include "native/match/KeptFile.h"
#include "native/match/Recording.h"
#include "native/match/Show.h"
#include "native/world/Game.h"

#include <memory>

namespace zolt::native {

/// A live or recorded match: loads it in the client, runs its frames and ends it. The client may end the
/// match inside any callback, so the caller must keep this object alive until its call returns.
class Match
{
public:
    enum class Kind
    {
        Live,
        Continued, // live again, after its recording has been played
        Replay
    };

    Match(const Client& client, Recording recording, Kind kind);

    void CheckTypes(const Rows& rows) const { m_recording.setup.CheckTypes(rows); }
    /// Sends the seats to the client, which then loads the match.
    void Load();
    /// Runs the frames that are due. The map and the table rows are those that the client has loaded.
    void Update(double milliseconds, int mostFrames, std::shared_ptr<const Battlefield> field,
                const Rows& rows);
    /// While the link is lost, the match continues without sending anything, and the hero doesn't walk on.
    /// Rejoin sends the whole state again with all messages of the setup that still hold; those for windows
    /// follow a little later.
    void Leave();
    void Rejoin();
    void GiveUp() { m_isGivenUp = true; }

    void Command(std::span<const uint8_t> command);
    /// Writes the recording to the setup's file, if it has one.
    void SaveRecording() const;
    /// Saves a running match, so that the player can continue it later; what follows is added once a second.
    /// The file stays until the match has ended, or the player leaves it on purpose and DropKept is called.
    void Keep();
    void DropKept();

    bool IsReplay() const { return m_kind == Kind::Replay; }
    /// Whether this client has no player in the match. The client may then change the speed.
    bool IsWatched() const { return IsReplay() || m_recording.setup.isWatched; }
    bool IsOver() const { return m_isOver; }
    bool IsAway() const { return m_isAway; }
    bool IsInOutage() const;
    bool IsRejoining() const { return m_isRejoining; }
    int Frame() const { return m_game ? m_game->GetWorld().frame : 0; }
    int LastFrame() const { return IsReplay() ? m_recording.frames : Frame(); }
    float PassedTime() const { return static_cast<float>(std::min<double>(m_due, kFrame)); }

private:
    void Begin(std::shared_ptr<const Battlefield> field, const Rows& rows);
    void CatchUp();
    void StopHero();
    void SkipTime();
    void RunFrame();
    void ShowEnd();
    void TellDirected(std::vector<Director::Message> messages);
    void ObeyRecording();
    void Obey(int seat, std::span<const uint8_t> command);
    void Tell(int kind, const Bytes& body) const;
    void TellValue(int key, int32_t value) const;
    int64_t PlayerOf(int seat) const;

    const Client& m_client;
    Recording m_recording;
    const Kind m_kind;
    size_t m_nextCommand = 0; // in the recording
    KeptFile m_kept;

    // Several can be true at once: a player who is away may give up, or lose the link after the end.
    bool m_isLoaded = false, m_isOver = false, m_isGivenUp = false;
    bool m_isAway = false, m_isRejoining = false;
    int m_updatesUntilTold = 0; // before the messages below are sent
    std::vector<Director::Message> m_untold;
    double m_due = 0;         // milliseconds that haven't been played yet
    double m_skippedTime = 0; // milliseconds that the client's cool-downs are ahead
    int m_wonAt = 0;
    bool m_isWinnerShown = false;

    Battlefield m_field;
    std::unique_ptr<Game> m_game;
    std::unique_ptr<Director> m_director;
    std::unique_ptr<Show> m_show;
};

} // namespace zolt::native
