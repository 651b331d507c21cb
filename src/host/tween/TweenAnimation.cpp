#include "host/tween/TweenAnimation.h"

#include "host/scene/Node.h"

#include <algorithm>

namespace zolt::host {

void TweenAnimation::Describe(ComponentType& type)
{
    type.Add<&TweenAnimation::property>("property").Add<&TweenAnimation::end>("end");
    type.Add<&TweenAnimation::path>("path").Add<&TweenAnimation::pathKind>("pathKind");
    type.Add<&TweenAnimation::isRelative>("isRelative");
    type.Add<&TweenAnimation::duration>("duration").Add<&TweenAnimation::ease>("ease");
    type.Add<&TweenAnimation::delay>("delay");
    type.Add<&TweenAnimation::loops>("loops").Add<&TweenAnimation::loop>("loop");
    type.Add<&TweenAnimation::isScaleTime>("isScaleTime");
    type.Add<&TweenAnimation::playsWhenEnabled>("playsWhenEnabled");
}

void TweenAnimation::OnEnable()
{
    if (playsWhenEnabled) Play();
}

void TweenAnimation::Play()
{
    TweenStep step{.seconds = duration,
                   .ease = ease,
                   .isRelative = isRelative,
                   .property = property,
                   .target = &need(FindTarget(property, Owner()), "what a tween changes")};
    if (!path.empty())
        step.path = std::make_shared<TweenPath>(path, pathKind);
    else if (end.size() == CountOf(property))
        std::ranges::copy(end, &step.end[0]);
    else
        throw InvalidOperation("a tween's end must have as many numbers as its property: " + Owner().Name());
    m_tween = Tween::Play(std::move(step), {.delay = delay,
                                            .loops = loops,
                                            .loop = loop,
                                            .isScaleTime = isScaleTime,
                                            .isKept = true,
                                            .onComplete = bind<&TweenAnimation::TellComplete>(this)});
}

} // namespace zolt::host
