#pragma once

#include "host/motion/AnimationClip.h"

namespace zolt::host {

/// The states of an animator and the ways between them.
///
/// The text form, files "*.animator":
///
///     state stand { clip = Models/Hero/stand }          # the first one is where it begins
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
            Trigger, // switches itself off when it is followed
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
        std::string from; // any state when it is empty
        std::string to;
        std::string when;   // a parameter that is on
        std::string unless; // a parameter that is on
        float seconds = 0.2f;
    };

    /// Throws a FormatError that names the file and the line.
    static std::shared_ptr<AnimatorController> Read(std::string_view text, std::string_view file);

    std::vector<State> states;
    std::vector<Parameter> parameters;
    std::vector<Transition> transitions; // the first that fits is taken
};
std::span<const std::string_view> NamesOf(AnimatorController::Parameter::Kind);

} // namespace zolt::host
