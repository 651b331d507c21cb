#include "town/movement/Steps.h"

#include <numbers>

namespace zolt {

namespace {

constexpr float kHalfTurn = std::numbers::pi_v<float>;
constexpr float kProbe = 32;

} // namespace

Vector2 StepTowards(Vector2 from, Vector2 target, float length)
{
    const float distance = Distance(from, target);
    return length >= distance || distance == 0 ? target : Lerp(from, target, length / distance);
}

float AngleBetween(float face, float target) { return std::remainder(target - face, 2 * kHalfTurn); }

float TurnTowards(float face, float target, float degrees)
{
    const float angle = AngleBetween(face, target);
    const float share =
        angle == 0 ? 1 : std::clamp(degrees / kDegreesPerRadian / std::abs(angle), 0.0f, 1.0f);
    const float turn = 2 * std::atan2(share * std::sin(angle / 2), 1 - share + share * std::cos(angle / 2));
    const float turned = AngleBetween(0, face + turn);
    return turned > kHalfTurn / 2 ? turned - 2 * kHalfTurn : turned;
}

Vector2 ProbeOf(Vector2 step)
{
    const bool isSteep = std::abs(step.x) < std::abs(step.y);
    float& longer = isSteep ? step.y : step.x;
    const float shorter = std::abs(isSteep ? step.x : step.y);
    if (shorter > 1 && shorter < kProbe) return step * (kProbe / shorter);
    if (shorter < 1 && longer != 0 && std::abs(longer) < kProbe) longer = std::copysign(kProbe, longer);
    return step;
}

} // namespace zolt
