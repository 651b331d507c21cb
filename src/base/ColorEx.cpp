#include "base/ColorEx.h"

#include "base/Format.h"
#include "base/Numbers.h"

#include <algorithm>

namespace zolt {

std::string ToHex(Color color)
{
    const auto byte = [](float channel) { return toInt(std::clamp(channel, 0.0f, 1.0f) * 255); };
    return Format("{0:X2}{1:X2}{2:X2}{3:X2}", byte(color.r), byte(color.g), byte(color.b), byte(color.a));
}

std::string RichTextColor(std::string_view text, Color color)
{
    return Format("<color=#{0}>{1}</color>", ToHex(color), text);
}

} // namespace zolt
