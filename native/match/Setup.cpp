#include "native/match/Setup.h"

#include "native/map/Battlefield.h"
#include "native/text/LineReader.h"

#include "base/Error.h"
#include "base/text/Format.h"
#include "base/text/Ids.h"

namespace zolt::native {

namespace {

constexpr size_t kMostSeats = 20;

} // namespace

Setup::Setup(std::string_view text)
{
    uint32_t ownHero = 0;
    LineReader words(text);
    while (words.NextLine()) {
        const std::string_view what = words.Word();
        if (what == "map") {
            map = words.Type();
        } else if (what == "seed") {
            seed = static_cast<uint32_t>(words.Integer());
        } else if (what == "local") {
            localSeat = words.Integer();
        } else if (what == "seat") {
            const int camp = words.Integer();
            const uint32_t hero = words.Type();
            if (camp < 1 || camp > kCamps) throw FormatError(Format("there is no camp {0}", camp));
            seats.push_back({camp, hero, std::string(words.RestOfLine())});
        } else if (what == "post" && !seats.empty()) { // of the seat before
            const float x = static_cast<float>(words.Integer());
            seats.back().post = {x, static_cast<float>(words.Integer())};
        } else if (what == "experience") {
            experience = words.Integer();
        } else if (what == "hero") {
            ownHero = words.Type();
        } else if (what == "auto") {
            isAutomatic = true;
        } else if (what == "record") {
            recordingFile = words.RestOfLine();
        } else {
            throw FormatError(Format("nothing of a match is called \"{0}\"", what));
        }
    }
    if (seats.size() > kMostSeats || localSeat < 0 || localSeat >= static_cast<int>(seats.size()))
        throw FormatError("a match has up to 20 seats, one of them the player's own");
    if (ownHero) seats[static_cast<size_t>(localSeat)].hero = ownHero;
}

std::string Setup::Text() const
{
    std::string text =
        Format("map {0}\nseed {1}\nlocal {2}\n", ID2String(map), static_cast<int>(seed), localSeat);
    for (const Seat& seat : seats) {
        text += Format("seat {0} {1} {2}\n", seat.camp, ID2String(seat.hero), seat.name);
        if (seat.post) text += Format("post {0} {1}\n", seat.post->x, seat.post->y);
    }
    if (experience) text += Format("experience {0}\n", experience);
    return isAutomatic ? text + "auto\n" : text;
}

} // namespace zolt::native
