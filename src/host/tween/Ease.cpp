#include "host/tween/Ease.h"

#include <cmath>
#include <numbers>

namespace zolt::host {

namespace {

constexpr float kPi = std::numbers::pi_v<float>;

/// Falls and bounces three times, each time lower.
float Bounced(float t)
{
    struct Arc
    {
        float end, middle, floor; // the first two in parts of 1 / 2.75
    };
    constexpr Arc kArcs[] = {{1, 0, 0}, {2, 1.5f, 0.75f}, {2.5f, 2.25f, 0.9375f}, {2.75f, 2.625f, 0.984375f}};
    const Arc* arc = kArcs;
    while (t > arc->end / 2.75f)
        ++arc;
    const float way = t - arc->middle / 2.75f;
    return 7.5625f * way * way + arc->floor;
}

// The curves that begin slowly, in the order of the enumeration. The others are their mirror images.
using Curve = float (*)(float);
constexpr Curve kCurves[] = {
    [](float t) { return 1 - std::cos(t * kPi / 2); },
    [](float t) { return t * t; },
    [](float t) { return t * t * t; },
    [](float t) { return t * t * t * t; },
    [](float t) { return t * t * t * t * t; },
    [](float t) { return std::exp2(10 * (t - 1)); },
    [](float t) { return 1 - std::sqrt(1 - t * t); },
    [](float t) { return -std::exp2(10 * (t - 1)) * std::sin((t - 1.075f) * 2 * kPi / 0.3f); },
    [](float t) { return t * t * (2.70158f * t - 1.70158f); },
    [](float t) { return 1 - Bounced(1 - t); },
};

} // namespace

std::span<const std::string_view> NamesOf(Ease)
{
    static constexpr std::string_view kNames[] = {
        "Default",   "Linear",    "InSine",     "OutSine",    "InOutSine",    "InQuad",    "OutQuad",
        "InOutQuad", "InCubic",   "OutCubic",   "InOutCubic", "InQuart",      "OutQuart",  "InOutQuart",
        "InQuint",   "OutQuint",  "InOutQuint", "InExpo",     "OutExpo",      "InOutExpo", "InCirc",
        "OutCirc",   "InOutCirc", "InElastic",  "OutElastic", "InOutElastic", "InBack",    "OutBack",
        "InOutBack", "InBounce",  "OutBounce",  "InOutBounce"};
    return kNames;
}

float Eased(Ease ease, float share)
{
    if (share <= 0) return 0;
    if (share >= 1) return 1;
    if (ease == Ease::Linear) return share;
    if (ease <= Ease::Default || ease > Ease::InOutBounce) ease = Ease::OutQuad;
    const int place = static_cast<int>(ease) - static_cast<int>(Ease::InSine);
    const Curve in = kCurves[place / 3];
    switch (place % 3) {
    case 0:
        return in(share);
    case 1:
        return 1 - in(1 - share);
    default:
        return share < 0.5f ? in(2 * share) / 2 : 1 - in(2 - 2 * share) / 2;
    }
}

} // namespace zolt::host
