#pragma once

#include "host/motion/AnimationClip.h"

namespace zolt::host {

/// The states of an Animator and the transitions between them.
///
/// The text form, files "*.animator":
///
///     state stand { clip = Models/Hero/stand }          # the first one is the initial state
///     state attack { clip = Models/Hero/attack }
///     parameter attack {}                               # a trigger; others have kind = Bool
///     transition { to = attack, when = attack, seconds = 0.1 }    # from any state
///     transition { from = attack, to = stand }          # at the end of the clip
class AnimatorController : public Asset
{
public:
    struct Parameter
    {
        enum class Kind
        {
            Trigger, // turned off by the transition that it starts
            Bool
        };
        std::string name;
        Kind kind = Kind::Trigger;
    };
    struct State
    {
        std::string name;
        std::shared_ptr<AnimationClip> clip;
    };
    struct Transition
    {
        std::string from; // any state when empty
        std::string to;
        std::string when;   // a parameter that must be on
        std::string unless; // a parameter that must be off
        float seconds = 0.2f;
    };

    /// Throws a FormatError with the file and the line.
    static std::shared_ptr<AnimatorController> Read(std::string_view text, std::string_view file);

    std::vector<State> states;
    std::vector<Parameter> parameters;
    std::vector<Transition> transitions; // the first one that is due is made
};
std::span<const std::string_view> NamesOf(AnimatorController::Parameter::Kind);

} // namespace zolt::host
