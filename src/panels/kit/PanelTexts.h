#pragma once

#include <string>
#include <string_view>

namespace zolt {

inline constexpr std::string_view kOwnCampColor = "00FF37FF", kEnemyCampColor = "FF0000FF";
inline constexpr std::string_view kGreenFormat = "<color=#00FF37FF>{0}</color> ";
inline constexpr std::string_view kRedFormat = "<color=#FF0000FF>{0}</color> ";
inline constexpr std::string_view kWhiteFormat = "<color=#FFFFFFFF>{0}</color> ";
inline constexpr std::string_view kPurpleFormat = "<color=#9649ECFF>{0}</color> ";
inline constexpr std::string_view kBonusFormat = "<color=#22BB22FF>{0}</color>";
inline constexpr std::string_view kPlainFormat = "<color=#FFFFFFFF>{0}</color>";

constexpr std::string_view CampColor(bool isOwnCamp) { return isOwnCamp ? kOwnCampColor : kEnemyCampColor; }
constexpr std::string_view CampFormat(bool isOwnCamp) { return isOwnCamp ? kGreenFormat : kRedFormat; }

// Text that players have typed, shortened and with its markup disabled. Call these only once for a text.
std::string HarmlessName(std::string_view name);
std::string HarmlessMessage(std::string_view message);

/// The name of a unit that has no player.
std::string UnitLabel(std::string_view unitName);

/// A player's name with the hero's name, in the colour of the camp. Without a player it is only the unit's
/// name.
std::string PlayerLabel(std::string_view playerName, std::string_view heroName, bool isOwnCamp);

/// A value, and behind it the bonus in green, if there is one.
std::string WithBonus(float base, float bonus);

} // namespace zolt
