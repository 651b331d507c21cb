#pragma once

#include "base/text/TimerUti.h"
#include "base/text/ZString.h"
#include "host/text/Text.h"

namespace zolt {

/// Shows seconds as a clock, without allocating.
inline void ShowTime(host::Text& text, float seconds, ZString& scratch)
{
    text.SetText(TimerUti::GetTime(TimerFomatType::MS, seconds, scratch.Clear()).ToString());
}

} // namespace zolt
