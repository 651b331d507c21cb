#pragma once

#include "native/map/Ground.h"

#include <array>
#include <string_view>
#include <vector>

namespace zolt::native {

constexpr int kCamps = 2; // numbered from 1; camp 0 is nobody's

constexpr int EnemyOf(int camp) { return camp == 1 ? 2 : 1; }

/// A map as its author wrote it: the ground and what stands on it when a match begins.
struct Battlefield
{
    struct Building
    {
        uint32_t type;
        int camp;
        int lane; // counted from 0; -1 guards the home itself
        Vector2 position;
    };
    struct Monster
    {
        uint32_t type;
        int seconds; // from its death to the next one
        Vector2 position;
    };
    struct Fruit
    {
        uint32_t type;
        int seconds;
        Vector2 position;
    };

    Battlefield() = default;
    Battlefield(std::string_view text, std::string_view mapData);

    Ground ground;
    std::array<Vector2, kCamps + 1> homes{};
    std::vector<std::vector<Vector2>> lanes; // from the home of camp 1 to that of camp 2
    /// The soldiers that set out together on a lane, for one wave after the other, and from the start again.
    std::array<std::vector<std::vector<uint32_t>>, kCamps + 1> waves;
    int firstWave = 0, nextWave = 30; // seconds
    float growth = 0;                 // of the soldiers' strength, a minute
    std::vector<Building> buildings;  // on a lane, those behind others can't be hurt
    std::vector<Monster> monsters;
    std::vector<Fruit> fruits;
    int gold = 0;                   // that a hero begins with
    std::vector<uint32_t> shopping; // what heroes buy that play by themselves, in this order
    std::vector<int> experience;    // with which a hero reaches each level
};

/// Reads the experience for each level from the map's MapData.txt, which the client reads too: the line
/// "32,0,100,230", after two lines that name its fields.
std::vector<int> ReadExperience(std::string_view mapData);

} // namespace zolt::native
