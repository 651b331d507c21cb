#include "base/math/Colors.h"

#include "base/math/Numbers.h"
#include "base/text/Format.h"

#include <bit>

namespace zolt {

Color UIntToColor(uint32_t word)
{
    const auto channel = [word](int shift) { return static_cast<float>(word >> shift & 0xFF) / 255; };
    return {channel(16), channel(8), channel(0), channel(24)};
}

uint32_t ColorToUInt(Color color)
{
    const auto channel = [](float value) { return toInt<uint32_t>(std::clamp(value, 0.0f, 1.0f) * 255); };
    return channel(color.b) | channel(color.g) << 8 | channel(color.r) << 16 | channel(color.a) << 24;
}

std::string FormatColorStr(float word, std::string_view text)
{
    const auto argb = static_cast<uint32_t>(toInt(word));
    const bool hasAlpha = argb >> 24 != 0;
    return Format(hasAlpha ? "<color=#{0:X8}>{1}</color>" : "<color=#{0:X6}>{1}</color>", std::rotl(argb, 8),
                  text);
}

std::string ToHex(Color color) { return Format("{0:X8}", std::rotl(ColorToUInt(color), 8)); }

std::string RichTextColor(std::string_view text, Color color)
{
    return Format("<color=#{0}>{1}</color>", ToHex(color), text);
}

} // namespace zolt
