#pragma once

#include "base/Handler.h"
#include "host/motion/MotionProperty.h"
#include "host/tween/Ease.h"
#include "host/tween/TweenPath.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <string_view>
#include <vector>

namespace zolt::host {

class CanvasGroup;
class Graphic;
class Image;
class PlayingTween;
class RectTransform;

/// One change of a value in a time, or a pause. Made by the functions below.
struct TweenStep
{
    float seconds = 0;
    Ease ease = Ease::Default;
    MotionValue end{};
    std::optional<MotionValue> start{};      // else the target's value when the step first begins
    std::shared_ptr<const TweenPath> path{}; // in place of the straight way from start to end
    bool isRelative = false;                 // end and path count from the start

    std::optional<MotionProperty> property{};
    Ref<Living> target{};
    Handler<float> onValue{}; // takes a plain number
    Handler<> onBegin{};
};

TweenStep MoveTo(Node& node, Vector3 worldPosition, float seconds, Ease ease = Ease::Default);
TweenStep LocalMoveTo(Node& node, Vector3 position, float seconds, Ease ease = Ease::Default);
TweenStep MoveAlong(Node& node, TweenPath worldPath, float seconds, Ease ease = Ease::Default);
/// Turns the short way round each axis, and so many whole turns more as the degrees have.
TweenStep RotateTo(Node& node, Vector3 degrees, float seconds, Ease ease = Ease::Default);
TweenStep ScaleTo(Node& node, Vector3 scale, float seconds, Ease ease = Ease::Default);
TweenStep AnchoredMoveTo(RectTransform& rect, Vector2 position, float seconds, Ease ease = Ease::Default);
TweenStep SizeTo(RectTransform& rect, Vector2 sizeDelta, float seconds, Ease ease = Ease::Default);
TweenStep ColorTo(Graphic& graphic, Color color, float seconds, Ease ease = Ease::Default);
TweenStep FadeTo(Graphic& graphic, float alpha, float seconds, Ease ease = Ease::Default);
TweenStep FadeTo(CanvasGroup& group, float alpha, float seconds, Ease ease = Ease::Default);
TweenStep FillTo(Image& image, float amount, float seconds, Ease ease = Ease::Default);
/// A number that goes to a handler. The tween ends with the handler's owner.
TweenStep CountTo(float start, float end, float seconds, Handler<float> onValue, Ease ease = Ease::Default);
TweenStep Interval(float seconds);
TweenStep CallStep(Handler<> call);

struct TweenPlan
{
    enum class Loop
    {
        Restart,
        ThereAndBack
    };

    float delay = 0;
    int loops = 1; // there and back are two; below 0 it goes on for ever
    Loop loop = Loop::Restart;
    bool isScaleTime = true; // follows the time scale, else real time
    bool isKept = false;     // can be restarted after its end, until it is killed
    bool isWaiting = false;  // a kept one that only begins when it is restarted
    Handler<> onComplete{};
};
std::span<const std::string_view> NamesOf(TweenPlan::Loop);

/// Names a tween that plays or is kept; when it is gone the calls do nothing. A new tween ends those that
/// still change the same property of the same object, and a tween ends with its target; neither counts as
/// completed.
class Tween
{
public:
    static Tween Play(TweenStep step, TweenPlan plan = {});
    /// Plays steps one after the other.
    static Tween PlayInTurn(std::vector<TweenStep> steps, TweenPlan plan = {});

    Tween() = default;

    bool IsPlaying() const; // also during its delay
    void SetPaused(bool paused);

    /// Ends it where it stands.
    void Kill();
    /// Goes to its end at once; an endless one goes to the end of its round.
    void Complete();
    /// Goes back to the start value, which stays the one that was read first, and waits there.
    void Rewind();
    /// Goes back and plays once more, to another end if one is given.
    void Restart();
    void Restart(const MotionValue& end);
    // For the next restart. Start and length are those of the first step.
    void SetDelay(float seconds);
    void SetStart(const MotionValue& start);
    void SetDuration(float seconds);
    void SetOnComplete(Handler<> onComplete);

    /// Moves everything on, once a frame.
    static void UpdateAll();
    static void EndAll();

private:
    Tween(uint32_t slot, uint32_t life) : m_slot(slot), m_life(life) {}
    static Tween Play(std::span<const TweenStep> steps, TweenPlan plan);
    PlayingTween* Find() const;

    uint32_t m_slot = 0;
    uint32_t m_life = 0; // 0 never lives
};

/// Holds at most one tween: it is killed when another takes its place or the slot goes.
class TweenSlot : public Tween
{
public:
    TweenSlot() = default;
    ~TweenSlot() { Kill(); }
    TweenSlot(const TweenSlot&) = delete;
    TweenSlot& operator=(const TweenSlot&) = delete;

    TweenSlot& operator=(Tween tween)
    {
        Kill();
        Tween::operator=(tween);
        return *this;
    }
};

} // namespace zolt::host
