#pragma once

#include <string>
#include <string_view>

namespace zolt {

inline constexpr std::string_view greenColor = "00FF37FF", redColor = "FF0000FF";
inline constexpr std::string_view greenFomat = "<color=#00FF37FF>{0}</color> ";
inline constexpr std::string_view redFomat = "<color=#FF0000FF>{0}</color> ";
inline constexpr std::string_view whiteFomat = "<color=#FFFFFFFF>{0}</color> ";
inline constexpr std::string_view purpleFomat = "<color=#9649ECFF>{0}</color> ";
inline constexpr std::string_view GreenColorFormat = "<color=#22BB22FF>{0}</color>";
inline constexpr std::string_view WhiteColorFormat = "<color=#FFFFFFFF>{0}</color>";

constexpr std::string_view CampColor(bool isOwnCamp) { return isOwnCamp ? greenColor : redColor; }
constexpr std::string_view CampFormat(bool isOwnCamp) { return isOwnCamp ? greenFomat : redFomat; }

// What players have typed, cut to a length and with its tags disarmed. Once for each text: not twice.
std::string HarmlessName(std::string_view name);
std::string HarmlessMessage(std::string_view message);

/// A player with the name of the hero, in the colour of the camp.
std::string PlayerLabel(std::string_view playerName, std::string_view heroName, bool isOwnCamp);

/// A value, and behind it in green what comes on top, if anything does.
std::string WithBonus(float base, float bonus);

} // namespace zolt
