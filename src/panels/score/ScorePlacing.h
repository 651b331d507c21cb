#pragma once

#include <vector>

/// Sorts the rows of the scoreboard, and decides where they go.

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

// Rows are sorted by seat or by gold, and by seat when the gold is equal.

/// Camp 1 on the left and all others on the right. An eleventh row shares the first line.
std::vector<RowPlace> PlaceOnSides(std::vector<Standing> standings, SortBtnStateType ordering);
/// One group for each of the camps 1 to 4. Other camps get no place.
std::vector<RowPlace> PlaceInCamps(std::vector<Standing> standings, SortBtnStateType ordering);

} // namespace zolt
