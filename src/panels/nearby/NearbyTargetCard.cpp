#include "panels/nearby/NearbyTargetCard.h"

#include "match/registry/MatchUnits.h"
#include "panels/kit/HeroValues.h"
#include "panels/kit/PanelTexts.h"
#include "panels/kit/Pictures.h"
#include "tables/texts/LanguageString.h"
#include "tables/texts/TableTexts.h"

namespace zolt {

namespace {

constexpr std::string_view kPlainColor = "FFFFFFFF", kFriendlyColor = "00FF00FF", kThreatColor = "FF0000FF";
constexpr std::string_view kMagicDefend = "LR740", kSkillAddition = "LR741", kAttack = "LR742";
constexpr std::string_view kDefend = "LR743", kAttackSpeed = "LR744";

void Write(host::Text& label, std::string_view key, float value, std::string_view color = kPlainColor)
{
    label.SetText(Format(GetText(key), color, LanguageString::MathRoundToString(value)));
}

std::string HeadName(const GeUnit& unit)
{
    const std::string name = GetText(RowBeforeMorph(unit).iUnitName);
    const bool isOwn = IsOwnCamp(unit.GetCamp());
    const std::string_view campColor = isOwn ? kFriendlyColor : kThreatColor;
    if (unit.IsHero()) {
        const std::string player = HarmlessName(PlayerNameOf(unit));
        return Format("<color=#3595C9FF><{0}></color><color=#{1}>{2}</color>", name, campColor,
                      player.empty() ? "-" : player);
    }
    const bool isThreat = unit.IsBoss() || (CountsAsBoss(unit) && !isOwn);
    return Format("<color=#{0}><{1}></color>",
                  unit.IsBuilding() ? campColor
                  : isThreat        ? kThreatColor
                                    : kPlainColor,
                  name);
}

float AttacksASecond(const GeUnit& unit)
{
    const int interval = unit.GetAttackCD() > 0 ? unit.GetAttackCD() : RowBeforeMorph(unit).iOrgAttackCD;
    return interval > 0 ? 1000 / static_cast<float>(interval) : 0;
}

} // namespace

void NearbyTargetCard::SetBar(host::Node& fill, host::Text& text, float value, float most)
{
    const int max = toInt(most), cur = std::min(toInt(value), max);
    fill.SetLocalScale({cur < 1 ? 0 : ratio(cur, max), 1, 1});
    if (cur >= 1) text.SetText(Format("{0}/{1}", cur, max));
    if (max < 1) text.SetText({}); // or a boss without mana would show the last hero's
}

bool NearbyTargetCard::Show(GeUnit& unit) const
{
    std::shared_ptr<host::Sprite> face;
    if (!unit.TryGetUnitTableIconSprite(face)) return false;
    headIcon->SetSprite(std::move(face));
    headName->SetText(HeadName(unit));
    life.Set(unit.GetCurHp(), unit.GetMaxHp());
    mana.Set(unit.GetCurMp(), unit.GetMaxMp());
    redBar->SetActive(!IsOwnCamp(unit.GetCamp()));

    if (unit.IsHero()) return ShowHero(unit);
    if (unit.IsBuilding()) ShowWithoutPlayer(building, unit);
    if (CountsAsBoss(unit)) {
        ShowWithoutPlayer(boss, unit);
        Write(*magicDefend, kMagicDefend, unit.GetMagicArmor());
        Write(*skillAddition, kSkillAddition, unit.GetSkillDamagePer());
    }
    return true;
}

bool NearbyTargetCard::ShowHero(const GeUnit& unit) const
{
    GeRaceData& race = RaceData();
    const int seat = SeatOf(unit);
    const GeRacePlayerData* player = race.GetRacePlayerData(seat);
    if (!player) return false;

    ShowOnly(hero);
    const std::pair<host::Text*, std::string_view> labels[] = {
        {power.Get(), "LR745"}, {agile.Get(), "LR746"}, {intelligence.Get(), "LR747"}};
    const auto attributes = AttributesOf(unit, seat, RowBeforeMorph(unit));
    for (size_t i = 0; i < attributes.size(); ++i)
        Write(*labels[i].first, labels[i].second, attributes[i].total,
              unit.GetHeroPrimary() == attributes[i].primary ? kFriendlyColor : kPlainColor);
    Write(*hero.attack, kAttack, unit.GetMaxDamage());
    Write(*hero.defend, kDefend, player->m_fArmor);
    Write(*hero.attackSpeed, kAttackSpeed, race.GetAttackSpeed(seat));
    for (size_t slot = 0; slot < itemIcons.size(); ++slot)
        ShowItemIcon(*itemIcons[slot], race.GetItemTypeId(static_cast<int>(slot), seat));
    return true;
}

void NearbyTargetCard::ShowWithoutPlayer(const Fighter& values, const GeUnit& unit) const
{
    ShowOnly(values);
    Write(*values.attack, kAttack, unit.GetMaxDamage());
    Write(*values.attackSpeed, kAttackSpeed, AttacksASecond(unit));
    for (const Ref<host::Image>& icon : itemIcons)
        icon->Owner().SetActive(false);
}

void NearbyTargetCard::ShowOnly(const Fighter& values) const
{
    for (const Fighter* each : {&hero, &boss, &building})
        each->root->SetActive(each == &values);
}

void NearbyTargetCard::SetBossDefine(float armor) const { Write(*boss.defend, kDefend, armor); }

void NearbyTargetCard::SetBuildingDefine(float armor) const { Write(*building.defend, kDefend, armor); }

} // namespace zolt
