// The ready-made tweens: moves, fades, scales and their like.
#include "host/tween/Tween.h"

#include "host/scene/Node.h"
#include "host/ui/Canvas.h"
#include "host/ui/Image.h"

namespace zolt::host {

namespace {

TweenStep Change(MotionProperty property, Living& target, const MotionValue& end, float seconds, Ease ease)
{
    return {.seconds = seconds, .ease = ease, .end = end, .property = property, .target = &target};
}

} // namespace

TweenStep MoveTo(Node& node, Vector3 worldPosition, float seconds, Ease ease)
{
    return Change(MotionProperty::WorldPosition, node, worldPosition, seconds, ease);
}

TweenStep LocalMoveTo(Node& node, Vector3 position, float seconds, Ease ease)
{
    return Change(MotionProperty::Position, node, position, seconds, ease);
}

TweenStep MoveAlong(Node& node, TweenPath worldPath, float seconds, Ease ease)
{
    TweenStep step = Change(MotionProperty::WorldPosition, node, {}, seconds, ease);
    step.path = std::make_shared<TweenPath>(std::move(worldPath));
    return step;
}

TweenStep RotateTo(Node& node, Vector3 degrees, float seconds, Ease ease)
{
    return Change(MotionProperty::Degrees, node, degrees, seconds, ease);
}

TweenStep ScaleTo(Node& node, Vector3 scale, float seconds, Ease ease)
{
    return Change(MotionProperty::Scale, node, scale, seconds, ease);
}

TweenStep AnchoredMoveTo(RectTransform& rect, Vector2 position, float seconds, Ease ease)
{
    return Change(MotionProperty::AnchoredPosition, rect, position, seconds, ease);
}

TweenStep SizeTo(RectTransform& rect, Vector2 sizeDelta, float seconds, Ease ease)
{
    return Change(MotionProperty::Size, rect, sizeDelta, seconds, ease);
}

TweenStep ColorTo(Graphic& graphic, Color color, float seconds, Ease ease)
{
    return Change(MotionProperty::Color, graphic, color, seconds, ease);
}

TweenStep FadeTo(Graphic& graphic, float alpha, float seconds, Ease ease)
{
    return Change(MotionProperty::Alpha, graphic, alpha, seconds, ease);
}

TweenStep FadeTo(CanvasGroup& group, float alpha, float seconds, Ease ease)
{
    return Change(MotionProperty::GroupAlpha, group, alpha, seconds, ease);
}

TweenStep FillTo(Image& image, float amount, float seconds, Ease ease)
{
    return Change(MotionProperty::Fill, image, amount, seconds, ease);
}

TweenStep CountTo(float start, float end, float seconds, Handler<float> onValue, Ease ease)
{
    return {.seconds = seconds, .ease = ease, .end = end, .start = start, .onValue = std::move(onValue)};
}

TweenStep Interval(float seconds) { return {.seconds = seconds}; }

TweenStep CallStep(Handler<> call) { return {.onBegin = std::move(call)}; }

} // namespace zolt::host
