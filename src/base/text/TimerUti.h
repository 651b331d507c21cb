#pragma once

#include "base/text/ZString.h"

#include <cstdint>

namespace zolt {

enum class TimerFomatType : int32_t
{
    T = 0,
    S = 1,
    MS = 2
};

/// Appends times to a text.
class TimerUti
{
public:
    /// "01 : 15", and "01 : 02 : 05" from one hour on.
    static ZString& TimeSpanToString(int64_t seconds, ZString& text);
    /// The whole seconds, without the fraction.
    static ZString& GetTime(float seconds, ZString& text);
    /// Rounds to whole seconds; S writes only the seconds of the last minute.
    static ZString& GetTime(TimerFomatType type, float seconds, ZString& text);
};

} // namespace zolt
