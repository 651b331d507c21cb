#pragma once

#include <string>
#include <string_view>

namespace zolt {

/// What stands over a hero: "Rowan(Bulwark)". A summoned hero has no player, and only its own name.
std::string HeroLabel(std::string_view player, std::string_view hero);

} // namespace zolt
