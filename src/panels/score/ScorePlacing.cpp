#include "panels/score/ScorePlacing.h"

#include <algorithm>
#include <array>

namespace zolt {

namespace {

std::vector<RowPlace> Place(std::vector<Standing> standings, SortBtnStateType ordering,
                            int (*groupOf)(int camp))
{
    std::ranges::sort(standings, {}, &Standing::seat);
    if (ordering == SortBtnStateType::Gold)
        std::ranges::stable_sort(standings, std::greater(), &Standing::gold);

    std::vector<RowPlace> places;
    std::array<int, kScoreGroups> taken{};
    for (const Standing& standing : standings)
        if (const int group = groupOf(standing.camp); group >= 0 && group < kScoreGroups)
            places.push_back({standing.seat, group, taken[static_cast<size_t>(group)]++});
    return places;
}

} // namespace

std::vector<RowPlace> PlaceOnSides(std::vector<Standing> standings, SortBtnStateType ordering)
{
    std::vector<RowPlace> places =
        Place(std::move(standings), ordering, [](int camp) { return camp == 1 ? 0 : 1; });
    for (RowPlace& place : places)
        place.line %= kScoreLines;
    return places;
}

std::vector<RowPlace> PlaceInCamps(std::vector<Standing> standings, SortBtnStateType ordering)
{
    return Place(std::move(standings), ordering, [](int camp) { return camp - 1; });
}

} // namespace zolt
