#pragma once

#include <span>
#include <vector>

/// Where the rows of the scoreboard go.

namespace zolt {

enum class SortBtnStateType
{
    Index,
    Gold
};

struct Standing
{
    int seat = 0;
    int camp = 0;
    int gold = 0;
};

struct RowPlace
{
    int seat = 0;
    int group = 0; // the side, 0 or 1, or the camp's group, 0 to 3
    int line = 0;
    bool operator==(const RowPlace&) const = default;
};

inline constexpr int kScoreLines = 10, kScoreGroups = 4;

// Rows stand by seat, or the richest first and equals by seat.

/// Camp 1 on the left and all others on the right. An eleventh row shares the first line.
std::vector<RowPlace> PlaceOnSides(std::vector<Standing> standings, SortBtnStateType ordering);
/// A group for each of the camps 1 to 4; others get no place.
std::vector<RowPlace> PlaceInCamps(std::vector<Standing> standings, SortBtnStateType ordering);

} // namespace zolt
