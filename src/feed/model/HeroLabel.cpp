#include "feed/model/HeroLabel.h"

#include "base/text/Format.h"
#include "base/text/Texts.h"

namespace zolt {

std::string HeroLabel(std::string_view player, std::string_view hero)
{
    constexpr int kPlayerWidth = 12;
    if (player.empty()) return std::string(hero);
    return Format("{0}({1})", CutSubstring(player, kPlayerWidth), hero);
}

} // namespace zolt
