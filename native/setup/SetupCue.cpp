#include "native/setup/SetupCue.h"

#include <ShowData.h>

#include "base/Error.h"
#include "base/math/Numbers.h"
#include "base/text/Format.h"
#include "base/text/ParseNumber.h"

#include <algorithm>

namespace zolt::native {

namespace {

float ReadDelay(std::string_view seconds)
{
    constexpr float kMost = 3600;
    return std::clamp(NumberIn<float>(seconds), 0.0f, kMost) * 1000;
}

int ReadCamp(LineReader& words)
{
    const std::string_view word = words.Word();
    const int camp = toInt(SetupValue::ReadNumber(word));
    if (camp < SRPC_CAMPA || camp > SRPC_OTHER_SIDE) throw FormatError(Format("there is no camp {0}", word));
    return camp;
}

bool IsDelay(std::string_view word) { return word.starts_with('+'); }

} // namespace

std::optional<Trigger> Trigger::Read(std::string_view kind, LineReader& words)
{
    if (kind != "at" && kind != "ui" && kind != "command" && kind != "item" && kind != "death") return {};
    LineReader head = words.UpTo(':');
    Trigger trigger;
    if (kind == "at") {
        trigger.delay = ReadDelay(head.Word());
    } else if (kind == "ui") {
        trigger = {Kind::Operation, toInt(SetupValue::ReadNumber(head.Word()))};
        const std::string_view rest = head.RestOfLine();
        if (!rest.empty() && !IsDelay(rest)) trigger.value = SetupValue::Read(head.Word());
    } else if (kind == "command") {
        trigger = {.kind = Kind::StageCommand, .text = std::string(head.Word())};
    } else if (kind == "item") {
        trigger = {Kind::Item, static_cast<int>(head.Type())};
    } else {
        trigger = {.kind = Kind::Death, .value = SetupValue::Read(head.Word())};
    }
    if (LineReader units = head; units.Word() == "unless" && units.RestOfLine().starts_with('@'))
        for (head = units; head.RestOfLine().starts_with('@');)
            trigger.unharmed.push_back(SetupValue::Read(head.Word()));
    if (IsDelay(head.RestOfLine())) trigger.delay += ReadDelay(head.Word());
    head.ExpectEnd();
    return trigger;
}

std::optional<Action> ReadAction(std::string_view kind, LineReader& words)
{
    const auto unit = [&] { return SetupValue::Read(words.Word()); };
    if (kind == "spawn") {
        action::Spawn spawn{std::string(words.Word()), words.Type(), ReadCamp(words), {}, {}};
        if (words.RestOfLine().starts_with('@'))
            spawn.beside = unit();
        else
            spawn.position = words.Point();
        return spawn;
    }
    if (kind == "kill") return action::Kill{unit(), words.RestOfLine().empty() ? SetupValue() : unit()};
    if (kind == "revive") return action::Revive{unit()};
    if (kind == "drop") return action::Drop{words.Type(), words.Point()};
    if (kind == "win") return action::Win{ReadCamp(words)};
    if (const SetupLayout* layout = FindLayout(kind)) return SetupMessage(*layout, words);
    return {};
}

std::vector<std::string> Cue::UnitNames() const
{
    std::vector<std::string> names;
    if (const auto* message = std::get_if<SetupMessage>(&action)) names = message->UnitNames();
    if (const auto* kill = std::get_if<action::Kill>(&action))
        names = {kill->unit.UnitName(), kill->killer.UnitName()};
    if (const auto* revive = std::get_if<action::Revive>(&action)) names = {revive->hero.UnitName()};
    if (const auto* spawn = std::get_if<action::Spawn>(&action)) names = {spawn->beside.UnitName()};
    if (trigger.value) names.push_back(trigger.value->UnitName());
    for (const SetupValue& hero : trigger.unharmed)
        names.push_back(hero.UnitName());
    std::erase(names, "");
    return names;
}

} // namespace zolt::native
