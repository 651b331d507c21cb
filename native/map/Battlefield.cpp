#include "native/map/Battlefield.h"

#include "base/Error.h"
#include "base/text/Format.h"

#include <algorithm>
#include <charconv>

namespace zolt::native {

namespace {

// Limits for the numbers of a map, so that calculations don't overflow.
constexpr int kMostSeconds = 24 * 60 * 60;
constexpr int kMostGold = 1'000'000;
constexpr int kMostLanes = 100;

int ReadCamp(LineReader& words) { return words.Integer(1, kCamps); }

template<class T>
std::vector<T> ReadRest(LineReader& words, T (*read)(LineReader&))
{
    std::vector<T> list;
    while (!words.RestOfLine().empty())
        list.push_back(read(words));
    return list;
}

} // namespace

Battlefield::Battlefield(std::string_view text, std::string_view mapData)
    : experience(ReadExperience(mapData))
{
    LineReader words(text);
    while (words.NextLine()) {
        const std::string_view what = words.Word();
        if (what == "ground") {
            ground = Ground(words);
        } else if (what == "home") {
            const int camp = ReadCamp(words);
            homes[static_cast<size_t>(camp)] = words.Point();
        } else if (what == "lane") {
            lanes.push_back(ReadRest<Vector2>(words, [](LineReader& rest) { return rest.Point(); }));
        } else if (what == "wave") {
            const int camp = ReadCamp(words);
            waves[static_cast<size_t>(camp)].push_back(
                ReadRest<uint32_t>(words, [](LineReader& rest) { return rest.Type(); }));
        } else if (what == "waves") {
            firstWave = words.Integer(0, kMostSeconds);
            nextWave = words.Integer(1, kMostSeconds);
            growth = words.Number(0, 1);
        } else if (what == "building") {
            Building& building = buildings.emplace_back();
            building.camp = ReadCamp(words);
            building.lane = words.Integer(0, kMostLanes) - 1;
            building.type = words.Type();
            building.position = words.Point();
        } else if (what == "gold") {
            gold = words.Integer(0, kMostGold);
        } else if (what == "shopping") {
            shopping = ReadRest<uint32_t>(words, [](LineReader& rest) { return rest.Type(); });
        } else if (what == "monster" || what == "fruit") {
            Neutral& neutral = (what == "monster" ? monsters : fruits).emplace_back();
            neutral.type = words.Type();
            neutral.seconds = words.Integer(0, kMostSeconds);
            neutral.position = words.Point();
        } else {
            throw FormatError(Format("nothing of a map is called \"{0}\"", what));
        }
    }
    if (ground.IsEmpty()) throw FormatError("the map has no ground");
    const bool hasSoldiers = std::ranges::any_of(waves, [](const auto& own) { return !own.empty(); });
    for (int camp = 1; hasSoldiers && camp <= kCamps; ++camp)
        HomeOf(camp); // they walk from one home to the other
}

Vector2 Battlefield::HomeOf(int camp) const
{
    const std::optional<Vector2> home = homes[static_cast<size_t>(camp)];
    if (!home) throw FormatError(Format("the map needs a line \"home {0} X Y\" for camp {0}", camp));
    return *home;
}

std::vector<int> ReadExperience(std::string_view mapData)
{
    std::string_view last;
    LineReader words(mapData);
    while (words.NextLine())
        if (words.RestOfLine().starts_with("32,")) last = words.RestOfLine().substr(3);

    std::vector<int> levels;
    for (int value = 0;;) {
        const auto [end, error] = std::from_chars(last.data(), last.data() + last.size(), value);
        if (error != std::errc()) break;
        levels.push_back(value);
        last.remove_prefix(std::min<size_t>(static_cast<size_t>(end - last.data()) + 1, last.size()));
    }
    if (!levels.empty()) return levels;
    for (int level = 1; level <= 18; ++level)
        levels.push_back(50 * (level - 1) * (level + 2));
    return levels;
}

} // namespace zolt::native
