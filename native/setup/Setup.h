#pragma once

#include "native/setup/SetupCue.h"

#include "base/math/Geometry.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace zolt::native {

struct Battlefield;
struct Rows;

/// The description of a match, parsed from its text: the map, the seats and the cues. content/README.md has
/// the format.
struct Setup
{
    struct Seat
    {
        int camp;
        uint32_t hero;
        std::string name;
        std::optional<Vector2> post = {}; // the hero's place at the start
        bool isOnGuard = false; // the hero guards its place by itself; otherwise it waits for orders
        std::optional<Vector2> home = {}; // replaces the home of the camp
    };
    /// A time in which the race link is lost and can't be connected.
    struct Outage
    {
        int from, until; // seconds of the match
    };
    /// The first camp with so many kills wins, or after these seconds the one with the most.
    struct Contest
    {
        int kills, seconds;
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
    /// Throws when the tables have no row for a hero, unit, skill or item.
    void CheckTypes(const Rows& rows) const;
    /// Returns a text that describes the same setup.
    std::string Text() const;
    /// Removes the parts of the map that the setup excludes.
    Battlefield Clear(Battlefield field) const;

    uint32_t map = 0;
    uint32_t seed = 1;
    int localSeat = 0;
    int experience = 0;    // of every hero at the start
    int returnSeconds = 0; // the time between a hero's death and its return; 0 if it depends on the level
    std::vector<Seat> seats;
    std::vector<uint32_t> forbiddenSkills; // which no hero has
    std::vector<Cue> cues;
    std::vector<Outage> outages;
    std::optional<Contest> contest; // if kills decide the match
    Result result = Result::Race;
    bool isAutomatic = false;  // whether the player's own hero is automatic at the start
    bool isWatched = false;    // whether the player is a spectator
    std::string recordingFile; // empty for none; Text doesn't include it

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
