#include "panels/kit/PanelTexts.h"

#include "base/text/Format.h"
#include "base/text/Ids.h"
#include "base/text/Utf.h"
#include "tables/texts/LanguageString.h"
#include "tables/texts/TableTexts.h"
#include "ui/text/RichText.h"

namespace zolt {

namespace {

constexpr size_t kLongestName = 32, kLongestMessage = 120;

} // namespace

std::string HarmlessName(std::string_view name) { return MakeHarmless(Utf16Start(name, kLongestName)); }

std::string HarmlessMessage(std::string_view message)
{
    return MakeHarmless(Utf16Start(message, kLongestMessage));
}

std::string UnitLabel(std::string_view unitName)
{
    return Format(TryGetText(String2ULongId("WHAT")).value_or("【{0}】"), unitName);
}

std::string PlayerLabel(std::string_view playerName, std::string_view heroName, bool isOwnCamp)
{
    if (playerName.empty()) return Format(CampFormat(isOwnCamp), UnitLabel(heroName));
    const std::string_view label = TryGetText(String2ULongId("WHO")).value_or("{0} 【{1}】");
    return Format(CampFormat(isOwnCamp), Format(label, HarmlessName(playerName), heroName));
}

std::string WithBonus(float base, float bonus)
{
    const std::string text = LanguageString::MathRoundToString(base);
    return bonus > 0 ? text + Format(kBonusFormat, "+" + LanguageString::MathRoundToString(bonus)) : text;
}

} // namespace zolt
