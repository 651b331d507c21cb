#include "panels/kit/HeroValues.h"

#include "base/text/Format.h"
#include "match/registry/MatchUnits.h"
#include "panels/kit/PanelTexts.h"
#include "panels/kit/ValueBar.h"
#include "tables/rows/UnitTable.h"
#include "tables/texts/LanguageString.h"
#include "tables/texts/TableTexts.h"

#include <algorithm>

namespace zolt {

std::string DamageText(const GeUnit& hero)
{
    const float bonus = hero.GetAddDamage();
    return LanguageString::MathRoundToString(hero.GetMinDamage() - bonus) + "-" +
           WithBonus(hero.GetMaxDamage() - bonus, bonus);
}

void ShowLevel(ValueBar& bar, int level)
{
    const int highest = std::max(RaceData().TryGetUnitMaxLevel(), level);
    bar.SetValue(static_cast<float>(highest), static_cast<float>(level));
}

std::array<HeroAttribute, 3> AttributesOf(const GeUnit& hero, int seat, const UnitTable& row)
{
    const auto attribute = [&](uint32_t primary, std::string_view sprite, std::string_view titleKey,
                               float base, float ofRow, float bonus) {
        const std::string_view color = hero.GetHeroPrimary() == primary ? kBonusFormat : kPlainFormat;
        const float own = base > 0 ? base : ofRow;
        return HeroAttribute{primary, sprite, Format(color, GetText(titleKey)), WithBonus(own, bonus),
                             own + bonus};
    };
    const GeRacePlayerData& player = need(RaceData().GetRacePlayerData(seat), "player of a seat");
    return {attribute(1, "yxsx_liliang", "T0080", player.fBaseStr, row.fOrgSTR, player.fAddStr),
            attribute(2, "yxsx_minjie", "T0082", player.fBaseAgi, row.fOrgAGI, player.fAddAgi),
            attribute(3, "yxsx_zhili", "T0084", player.fBaseInt, row.fOrgINT, player.fAddInt)};
}

} // namespace zolt
