#pragma once

#include "host/motion/MotionProperty.h"
#include "host/scene/Method.h"
#include "host/store/Asset.h"

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace zolt::host {

enum class WrapMode
{
    Default, // other settings decide, and without any it is Once
    Once,
    Loop
};
std::span<const std::string_view> NamesOf(WrapMode);

/// Describes how nodes and their components change over time, with events on the way. All players of a clip
/// share it.
///
/// The text form, files "*.clip":
///
///     length = 1.2                       # seconds; without it, up to the last key
///     wrapMode = Loop
///     event { time = 0.3, functionName = DoHit, intParameter = 2 }
///     node Body/Arm {                    # the path from the node that plays it, which is "."
///         Degrees { 0 = 0 0 0, 0.6 = 90 0 0, 1.2 = 0 0 0 }    # see MotionProperty
///     }
class AnimationClip : public Asset
{
public:
    struct Key
    {
        float time;
        MotionValue value;
    };
    struct Track
    {
        std::string node;
        MotionProperty property;
        std::vector<Key> keys; // at least one, in order of time

        MotionValue At(float time) const;
        /// Finds the node or component that the track changes, below the node that plays the clip; null if it
        /// is missing.
        Living* FindTarget(Node& root) const;
    };

    /// Throws a FormatError with the file and the line.
    static std::shared_ptr<AnimationClip> Read(std::string_view text, std::string_view file);

    float length = 0; // seconds
    WrapMode wrapMode = WrapMode::Default;
    std::vector<Track> tracks;

    /// In order of time.
    const std::vector<std::shared_ptr<const AnimationEvent>>& Events() const { return m_events; }
    void AddEvent(AnimationEvent event);
    template<class Condition>
    void RemoveEventsIf(Condition condition)
    {
        std::erase_if(m_events, [&](const auto& event) { return condition(*event); });
    }

    /// Sets a node and the nodes below it to their state at a time of the clip.
    void Sample(Node& node, float time) const;

private:
    std::vector<std::shared_ptr<const AnimationEvent>> m_events;
};

} // namespace zolt::host
