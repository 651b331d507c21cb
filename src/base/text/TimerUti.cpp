#include "base/text/TimerUti.h"

#include "base/math/Numbers.h"

#include <cmath>

namespace zolt {

ZString& TimerUti::TimeSpanToString(int64_t seconds, ZString& text)
{
    if (seconds >= 3600) text.Append(seconds / 3600, "D2").Append(" : ");
    return text.Append(seconds / 60 % 60, "D2").Append(" : ").Append(seconds % 60, "D2");
}

ZString& TimerUti::GetTime(float seconds, ZString& text) { return text.Append(toInt<int64_t>(seconds)); }

ZString& TimerUti::GetTime(TimerFomatType type, float seconds, ZString& text)
{
    const int64_t whole = toInt<int64_t>(std::nearbyint(seconds));
    return type == TimerFomatType::S ? text.Append(whole % 60) : TimeSpanToString(whole, text);
}

} // namespace zolt
