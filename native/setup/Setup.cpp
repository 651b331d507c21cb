#include "native/setup/Setup.h"

#include "native/Rows.h"
#include "native/map/Battlefield.h"
#include "native/text/LineReader.h"
#include <ShowData.h>

#include "base/Error.h"
#include "base/text/Format.h"
#include "base/text/Ids.h"

#include <set>

namespace zolt::native {

namespace {

constexpr size_t kMostSeats = 20;
constexpr int kLastCamp = SRPC_CAMPD; // the client can't show the victory of a later camp

constexpr std::pair<std::string_view, Setup::Result> kResults[] = {
    {"race", Setup::Result::Race},
    {"stage", Setup::Result::Stage},
    {"battle", Setup::Result::Battle},
    {"single", Setup::Result::SingleOver},
};

bool IsNoShop(const Battlefield::Building& building)
{
    return building.type != String2ID("B007") && building.type != String2ID("B015");
}

constexpr std::pair<std::string_view, void (*)(Battlefield&)> kClearings[] = {
    {"waves", [](Battlefield& field) { field.waves = {}; }},
    {"buildings", [](Battlefield& field) { std::erase_if(field.buildings, IsNoShop); }},
    {"monsters", [](Battlefield& field) { field.monsters.clear(); }},
    {"fruits", [](Battlefield& field) { field.fruits.clear(); }},
    {"rest", [](Battlefield& field) { field.hasRest = false; }},
    {"growth", [](Battlefield& field) { field.growth = 0; }},
};

[[noreturn]] void FailAt(std::string_view word)
{
    throw FormatError(Format("nothing of a match is called \"{0}\"", word));
}

auto Choose(const auto& choices, std::string_view word)
{
    for (const auto& [name, choice] : choices)
        if (name == word) return choice;
    FailAt(word);
}

} // namespace

Setup::Setup(std::string_view text)
{
    std::optional<Trigger> trigger;
    LineReader words(text);
    while (words.NextLine()) {
        const std::string_view line = words.RestOfLine();
        if (!line.starts_with("record ") && !line.starts_with("seed ")) m_text.append(line) += '\n';
        try {
            ReadLine(words, trigger);
        } catch (const FormatError& error) {
            throw FormatError(Format("{0}, in: {1}", error.what(), line));
        }
    }
    Check();
    Seat& own = seats[static_cast<size_t>(localSeat)];
    if (m_ownHero) { // a fellow who has that hero plays the seat's: the team keeps its heroes
        for (Seat& seat : seats)
            if (seat.camp == own.camp && seat.hero == m_ownHero) seat.hero = own.hero;
        own.hero = m_ownHero;
    }
    if (!m_ownName.empty() && !isWatched) own.name = m_ownName;
    for (const Seat& seat : seats)
        if (seat.name.empty())
            throw FormatError(Format("{0} of camp {1} needs a name", ID2String(seat.hero), seat.camp));
}

/// An action without a trigger uses that of the previous line.
void Setup::ReadLine(LineReader& words, std::optional<Trigger>& trigger)
{
    std::string_view what = words.Word();
    const bool isOwnHero = what == "hero" && words.RestOfLine().size() == 4; // else it is a message
    if (isOwnHero) {
        m_ownHero = words.Type();
        return;
    }
    if (ReadFact(what, words) || ReadOfSeat(what, words)) return;
    if (std::optional<Trigger> next = Trigger::Read(what, words)) {
        trigger = std::move(next);
        what = words.Word();
    }
    std::optional<Action> action = ReadAction(what, words);
    if (!action) FailAt(what);
    if (!trigger) throw FormatError("an action needs a trigger");
    words.ExpectEnd();
    cues.push_back({*trigger, std::move(*action)});
}

bool Setup::ReadFact(std::string_view what, LineReader& words)
{
    constexpr int kLongest = 3600, kMostExperience = 1'000'000, kMostKills = 99;
    if (what == "map")
        map = words.Type();
    else if (what == "seed")
        seed = static_cast<uint32_t>(words.Integer());
    else if (what == "local")
        localSeat = words.Integer();
    else if (what == "experience")
        experience = words.Integer(0, kMostExperience);
    else if (what == "returns")
        returnSeconds = words.Integer(1, kLongest);
    else if (what == "kills")
        contest = {words.Integer(1, kMostKills), words.Integer(1, kLongest)};
    else if (what == "result")
        result = Choose(kResults, words.Word());
    else if (what == "without")
        while (!words.RestOfLine().empty())
            m_clearings.push_back(Choose(kClearings, words.Word()));
    else if (what == "forbid")
        forbiddenSkills.push_back(words.Type());
    else if (what == "outage")
        outages.push_back({words.Integer(), words.Integer()});
    else if (what == "name")
        m_ownName = words.RestOfLine();
    else if (what == "auto")
        isAutomatic = true;
    else if (what == "watching")
        isAutomatic = isWatched = true;
    else if (what == "record")
        recordingFile = words.RestOfLine();
    else
        return false;
    return true;
}

/// Reads a seat, or a property of the previous seat.
bool Setup::ReadOfSeat(std::string_view what, LineReader& words)
{
    if (what == "seat") {
        seats.push_back(
            {words.Integer(SRPC_CAMPA, kLastCamp), words.Type(), std::string(words.RestOfLine())});
        return true;
    }
    if (seats.empty() || (what != "home" && what != "post" && what != "guard")) return false;
    Seat& seat = seats.back();
    (what == "home" ? seat.home : seat.post) = words.Point();
    seat.isOnGuard |= what == "guard";
    return true;
}

void Setup::Check() const
{
    if (map == 0) throw FormatError("a match needs a map");
    if (seats.size() > kMostSeats || localSeat < 0 || localSeat >= static_cast<int>(seats.size()))
        throw FormatError("a match has up to 20 seats, one of them the player's own");

    std::set<std::string> names;
    for (const Seat& seat : seats) {
        if (seat.camp > kCamps && !seat.home)
            throw FormatError(Format("camp {0} has no home: its seats need a line \"home X Y\"", seat.camp));
        names.insert(std::to_string(names.size()));
    }
    for (const Cue& cue : cues)
        if (const auto* spawn = std::get_if<action::Spawn>(&cue.action)) names.insert(spawn->name);
    for (const Cue& cue : cues)
        for (const std::string& name : cue.UnitNames())
            if (!names.contains(name)) throw FormatError(Format("no unit is called \"{0}\"", name));
}

void Setup::CheckTypes(const Rows& rows) const
{
    const auto expect = [](bool exists, std::string_view kind, uint32_t type) {
        if (!exists) throw FormatError(Format("there is no {0} {1}", kind, ID2String(type)));
    };
    for (const Seat& seat : seats) {
        const UnitTable* row = rows.unit(seat.hero);
        expect(row && row->uiClassType == UNIT_CLASSTYPE_HERO, "hero", seat.hero);
        for (const int32_t id : row->iSkillList) {
            const auto skill = static_cast<uint32_t>(id);
            expect(id <= 0 || rows.skill(skill), "skill", skill); // 0 and less are empty places
        }
    }
    for (const uint32_t skill : forbiddenSkills)
        expect(rows.skill(skill), "skill", skill);
    for (const Cue& cue : cues) {
        if (const auto* spawn = std::get_if<action::Spawn>(&cue.action))
            expect(rows.unit(spawn->type), "unit", spawn->type);
        if (const auto* drop = std::get_if<action::Drop>(&cue.action))
            expect(rows.item(drop->item), "item", drop->item);
    }
}

std::string Setup::Text() const { return Format("seed {0}\n", static_cast<int>(seed)) + m_text; }

Battlefield Setup::Clear(Battlefield field) const
{
    for (const auto clear : m_clearings)
        clear(field);
    return field;
}

} // namespace zolt::native
