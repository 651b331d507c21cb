#include "host/motion/AnimatorController.h"

#include "host/store/WordReader.h"

#include <algorithm>

namespace zolt::host {

namespace {

/// Fails when a name isn't in the list. It may be empty.
template<class List>
void CheckName(const WordReader& words, int line, const List& list, const std::string& name)
{
    if (!name.empty() && std::ranges::find(list, name, &List::value_type::name) == list.end())
        words.Fail(line, Format("there is no {0}", name));
}

} // namespace

std::span<const std::string_view> NamesOf(AnimatorController::Parameter::Kind)
{
    static constexpr std::string_view kNames[] = {"Trigger", "Bool"};
    return kNames;
}

std::shared_ptr<AnimatorController> AnimatorController::Read(std::string_view text, std::string_view file)
{
    const auto controller = std::make_shared<AnimatorController>();
    WordReader words(text, file);
    while (!words.IsEnd()) {
        const int line = words.Line();
        const std::string kind = words.TakeWord("state, parameter or transition");
        if (kind == "state") {
            State& state = controller->states.emplace_back();
            state.name = words.TakeWord("the name of the state");
            NamedValues().Add("clip", state.clip).ReadBlock(words);
            if (!state.clip) words.Fail(line, "expected a clip in the state");
        } else if (kind == "parameter") {
            Parameter& parameter = controller->parameters.emplace_back();
            parameter.name = words.TakeWord("the name of the parameter");
            NamedValues().Add("kind", parameter.kind).ReadBlock(words);
        } else if (kind == "transition") {
            Transition& way = controller->transitions.emplace_back();
            NamedValues()
                .Add("from", way.from)
                .Add("to", way.to)
                .Add("when", way.when)
                .Add("unless", way.unless)
                .Add("seconds", way.seconds)
                .ReadBlock(words);
            if (way.to.empty()) words.Fail(line, "expected the state that it leads to");
            CheckName(words, line, controller->states, way.from);
            CheckName(words, line, controller->states, way.to);
            CheckName(words, line, controller->parameters, way.when);
            CheckName(words, line, controller->parameters, way.unless);
        } else {
            words.Fail(line, Format("expected state, parameter or transition, found {0}", kind));
        }
    }
    if (controller->states.empty()) words.Fail("a state");
    return controller;
}

} // namespace zolt::host
