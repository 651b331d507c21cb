#include "host/motion/AnimationClip.h"

#include "base/math/Numbers.h"
#include "host/scene/Node.h"
#include "host/store/WordReader.h"

#include <algorithm>

namespace zolt::host {

namespace {

using Key = AnimationClip::Key;
using Track = AnimationClip::Track;

Key ReadKey(WordReader& words, MotionProperty property)
{
    Key key;
    const int line = words.Line();
    words.Read({std::array{words.TakeWord("the time of a key or }")}}, key.time, line);
    std::vector<float> numbers;
    words.Read({words.TakeValue()}, numbers, line);
    if (numbers.size() != CountOf(property))
        words.Fail(line, Format("expected as many numbers as {0}", CountOf(property)));
    std::ranges::copy(numbers, &key.value[0]);
    return key;
}

Track ReadTrack(WordReader& words, const std::string& node)
{
    Track track{.node = node, .property = {}, .keys = {}};
    const int line = words.Line();
    words.Read({std::array{words.TakeWord("a property or }")}}, track.property, line);
    words.TakeSign('{');
    do
        track.keys.push_back(ReadKey(words, track.property));
    while (!words.IsSign('}'));
    words.Take();

    std::ranges::stable_sort(track.keys, {}, &Key::time);
    if (track.property == MotionProperty::Degrees) { // interpolated as one rotation, not axis by axis
        track.property = MotionProperty::Rotation;
        for (Key& key : track.keys)
            key.value = Quaternion::FromDegrees(key.value.As<Vector3>());
    }
    return track;
}

AnimationEvent ReadEvent(WordReader& words)
{
    AnimationEvent event;
    NamedValues()
        .Add("time", event.time)
        .Add("functionName", event.functionName)
        .Add("intParameter", event.intParameter)
        .Add("floatParameter", event.floatParameter)
        .Add("stringParameter", event.stringParameter)
        .Add("needsReceiver", event.needsReceiver)
        .ReadBlock(words);
    return event;
}

} // namespace

std::span<const std::string_view> NamesOf(WrapMode)
{
    static constexpr std::string_view kNames[] = {"Default", "Once", "Loop"};
    return kNames;
}

std::shared_ptr<AnimationClip> AnimationClip::Read(std::string_view text, std::string_view file)
{
    const auto clip = std::make_shared<AnimationClip>();
    WordReader words(text, file);
    const NamedValues values = NamedValues().Add("length", clip->length).Add("wrapMode", clip->wrapMode);
    while (!words.IsEnd()) {
        if (words.Word() == "event") {
            words.Take();
            clip->AddEvent(ReadEvent(words));
        } else if (words.Word() == "node") {
            words.Take();
            const std::string node = words.TakeWord("the path of a node");
            words.TakeSign('{');
            while (!words.IsSign('}'))
                clip->tracks.push_back(ReadTrack(words, node));
            words.Take();
        } else {
            values.ReadNext(words);
        }
    }
    if (clip->length == 0)
        for (const Track& track : clip->tracks)
            clip->length = std::max(clip->length, track.keys.back().time);
    return clip;
}

MotionValue Track::At(float time) const
{
    const auto next = std::ranges::upper_bound(keys, time, {}, &Key::time);
    if (next == keys.begin()) return keys.front().value;
    if (next == keys.end()) return keys.back().value;
    const Key& last = *(next - 1);
    return Between(property, last.value, next->value, ratio(time - last.time, next->time - last.time));
}

Living* Track::FindTarget(Node& root) const
{
    Node* found = node == "." ? &root : root.Find(node);
    return found ? host::FindTarget(property, *found) : nullptr;
}

void AnimationClip::AddEvent(AnimationEvent event)
{
    const auto behind =
        std::ranges::upper_bound(m_events, event.time, {}, [](const auto& other) { return other->time; });
    m_events.insert(behind, std::make_shared<const AnimationEvent>(std::move(event)));
}

void AnimationClip::Sample(Node& node, float time) const
{
    for (const Track& track : tracks)
        if (Living* target = track.FindTarget(node)) WriteTo(*target, track.property, track.At(time));
}

} // namespace zolt::host
