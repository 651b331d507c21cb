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

/// One change of a value over time, or a pause. The functions below make them.
struct TweenStep
{
    float seconds = 0;
    Ease ease = Ease::Default;
    MotionValue end{};
    std::optional<MotionValue> start{};      // otherwise the target's value when the step first begins
    std::shared_ptr<const TweenPath> path{}; // replaces the straight way from start to end
    bool isRelative = false;                 // end and path are relative to the start

    std::optional<MotionProperty> property{};
    Ref<Living> target{};
    Handler<float> onValue{}; // receives a plain number
    Handler<> onBegin{};
};

TweenStep MoveTo(Node& node, Vector3 worldPosition, float seconds, Ease ease = Ease::Default);
TweenStep LocalMoveTo(Node& node, Vector3 position, float seconds, Ease ease = Ease::Default);
TweenStep MoveAlong(Node& node, TweenPath worldPath, float seconds, Ease ease = Ease::Default);
/// Turns the short way round each axis, plus the whole turns that the degrees contain.
TweenStep RotateTo(Node& node, Vector3 degrees, float seconds, Ease ease = Ease::Default);
TweenStep ScaleTo(Node& node, Vector3 scale, float seconds, Ease ease = Ease::Default);
TweenStep AnchoredMoveTo(RectTransform& rect, Vector2 position, float seconds, Ease ease = Ease::Default);
TweenStep SizeTo(RectTransform& rect, Vector2 sizeDelta, float seconds, Ease ease = Ease::Default);
TweenStep ColorTo(Graphic& graphic, Color color, float seconds, Ease ease = Ease::Default);
TweenStep FadeTo(Graphic& graphic, float alpha, float seconds, Ease ease = Ease::Default);
TweenStep FadeTo(CanvasGroup& group, float alpha, float seconds, Ease ease = Ease::Default);
TweenStep FillTo(Image& image, float amount, float seconds, Ease ease = Ease::Default);
/// Passes a changing number to a handler. The tween ends with the handler's owner.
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
    int loops = 1; // there and back are two; a negative number never ends
    Loop loop = Loop::Restart;
    bool isScaleTime = true; // follows the time scale; otherwise real time
    bool isKept = false;     // can be restarted after its end, until it is killed
    bool isWaiting = false;  // for a kept tween: begins only when it is restarted
    Handler<> onComplete{};
};
std::span<const std::string_view> NamesOf(TweenPlan::Loop);

/// Refers to a tween that is playing or kept. When that tween has ended, all functions do nothing. A new
/// tween stops those that change the same property of the same object, and a tween ends when its target is
/// destroyed. onComplete isn't called in these cases.
class Tween
{
public:
    static Tween Play(TweenStep step, TweenPlan plan = {});
    /// Plays steps one after the other.
    static Tween PlayInTurn(std::vector<TweenStep> steps, TweenPlan plan = {});

    Tween() = default;

    bool IsPlaying() const; // also during its delay
    void SetPaused(bool paused);

    /// Ends the tween at its present value.
    void Kill();
    /// Goes to the end value at once and completes; an endless tween goes to the end of its round.
    void Complete();
    /// Goes back to the start value and waits there. The start value stays the one that was read first.
    void Rewind();
    /// Plays once more from the start value, to another end value if one is given.
    void Restart();
    void Restart(const MotionValue& end);
    // Call these before a restart. Start and duration are those of the first step.
    void SetDelay(float seconds);
    void SetStart(const MotionValue& start);
    void SetDuration(float seconds);
    void SetOnComplete(Handler<> onComplete);

    /// Advances all tweens. Called once a frame by the host.
    static void UpdateAll();
    static void EndAll();

private:
    Tween(uint32_t slot, uint32_t life) : m_slot(slot), m_life(life) {}
    static Tween Play(std::span<const TweenStep> steps, TweenPlan plan);
    PlayingTween* Find() const;

    uint32_t m_slot = 0;
    uint32_t m_life = 0; // 0 refers to no tween
};

/// Owns at most one tween, which is killed when another is assigned or the slot is destroyed.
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
