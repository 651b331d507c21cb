#include "panels/talk/SignalRules.h"

#include <numbers>

namespace zolt {

namespace {

constexpr float kEighthTurn = std::numbers::pi_v<float> / 4;
constexpr float kCountedMilliseconds = 10000;
constexpr int kMostSignals = 2;

} // namespace

SignalJoyStickState GetJoyStickState(float buttonRadius, float distance, float radians)
{
    using enum SignalJoyStickState;
    if (distance <= buttonRadius) return Middle;
    if (radians < -3 * kEighthTurn || radians >= 3 * kEighthTurn) return Left;
    if (radians < -kEighthTurn) return Down;
    return radians < kEighthTurn ? Right : Up;
}

bool SignalBudget::Update(float milliseconds)
{
    if (m_count == 0) return false;
    m_sinceFirst += milliseconds;
    const bool isForgotten = m_sinceFirst >= kCountedMilliseconds;
    const bool isSpent = !isForgotten && m_count >= kMostSignals;
    if (isForgotten || isSpent) *this = {};
    return isSpent;
}

} // namespace zolt
