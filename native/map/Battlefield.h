#pragma once

#include "native/map/Ground.h"

#include <array>
#include <optional>
#include <string_view>
#include <vector>

namespace zolt::native {

constexpr int kCamps = 2; // their numbers are 1 and 2; 0 means no camp

constexpr int EnemyOf(int camp) { return camp == 1 ? 2 : 1; }

/// A map as its file describes it: the ground, and what stands on it at the start of a match.
struct Battlefield
{
    struct Building
    {
        uint32_t type;
        int camp;
        int lane; // the first one is 0; -1 for the buildings of the base
        Vector2 position;
    };
    struct Neutral // a monster or fruit
    {
        uint32_t type;
        int seconds; // until it returns, and until a fruit first comes
        Vector2 position;
    };

    Battlefield() = default;
    Battlefield(std::string_view text, std::string_view mapData);

    /// Where the heroes and soldiers of a camp begin. Throws when the map doesn't say it.
    Vector2 HomeOf(int camp) const;

    Ground ground;
    bool hasFog = true; // without it, each camp sees all units
    std::array<std::optional<Vector2>, kCamps + 1> homes;
    bool hasRest = true;                     // weak heroes go home and recover there
    std::vector<std::vector<Vector2>> lanes; // their corners, from the home of camp 1 to that of camp 2
    /// For each camp, the types of the soldiers in each wave. After the last wave the first one comes again.
    std::array<std::vector<std::vector<uint32_t>>, kCamps + 1> waves;
    int firstWave = 0, nextWave = 30; // seconds until the first wave, and between two waves
    float growth = 0;                 // of the soldiers' life and blows with each level of their heroes
    std::vector<Building> buildings;  // those of a lane in the order in which they can fall
    std::vector<Neutral> monsters, fruits;
    int gold = 0;                   // of each hero at the start
    std::vector<uint32_t> shopping; // the items that automatic heroes buy, in this order
    std::vector<int> experience;    // what each level needs
};

/// Reads the experience for each level from the map's MapData.txt, which the client reads too. It is the last
/// line of the form "32,0,100,230"; the lines before it name the fields. Without such a line, 18 levels get
/// default values.
std::vector<int> ReadExperience(std::string_view mapData);

} // namespace zolt::native
