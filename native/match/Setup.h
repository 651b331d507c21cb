#pragma once

#include "native/match/SetupCue.h"

#include "base/math/Geometry.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace zolt::native {

struct Battlefield;
struct Rows;

/// A mode of the game, parsed from its text: the seats, and the cues. content/README.md has the format.
struct Setup
{
    struct Seat
    {
        int camp;
        uint32_t hero;
        std::string name;
        std::optional<Vector2> post = {}; // where its hero begins
        bool isOnGuard = false;           // it fights there by itself, else it waits for orders
        std::optional<Vector2> home = {}; // in place of its camp's
    };
    /// While it lasts, the race link is lost and doesn't come back.
    struct Outage
    {
        int from, until; // seconds of the match
    };
    /// The layout of the end record.
    enum class Result
    {
        Race,
        Stage,
        Battle,
        SingleOver
    };

    explicit Setup(std::string_view text);
    /// Throws for a hero, unit or item that the tables lack.
    void CheckTypes(const Rows& rows) const;
    /// A text from which the same setup can be parsed.
    std::string Text() const;
    /// Removes from the map what the setup leaves out.
    Battlefield Clear(Battlefield field) const;

    uint32_t map = 0;
    uint32_t seed = 1;
    int localSeat = 0;
    int experience = 0;    // with which every hero begins
    int returnSeconds = 0; // from a hero's death; with 0 its level decides
    std::vector<Seat> seats;
    std::vector<Cue> cues;
    std::vector<Outage> outages;
    Result result = Result::Race;
    bool isAutomatic = false;  // the player's own hero begins by playing by itself
    bool isWatched = false;    // the player only looks on
    std::string recordingFile; // none when empty; not a part of the text

private:
    void ReadLine(LineReader& words, std::optional<Trigger>& trigger);
    bool ReadFact(std::string_view what, LineReader& words);
    bool ReadOfSeat(std::string_view what, LineReader& words);
    void Check() const;

    std::string m_text;
    uint32_t m_ownHero = 0;
    std::string m_ownName;
    std::vector<void (*)(Battlefield&)> m_clearings;
};

} // namespace zolt::native
