#include "items/rules/ItemTexts.h"

#include "base/containers/OrderedMap.h"
#include "base/text/Ids.h"
#include "base/text/Texts.h"
#include "base/text/Utf.h"
#include "core/log/Q7Debug.h"
#include "feed/model/MatchFacts.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/ItemTable.h"
#include "tables/rows/SkillTable.h"
#include "tables/texts/LanguageString.h"
#include "tables/texts/TableTexts.h"

namespace zolt::ItemTexts {

namespace {

struct Descriptions : Singleton<Descriptions>
{
    OrderedMap<uint64_t, std::string> byKey;
};

const SkillTable& WishSkill()
{
    return need(SkillEquipTableMgr::Get().GetTable(String2ID("ST14")), "skill of the wish level");
}

/// A line with a placeholder for each common value that the skill has.
std::string LevelLines(const SkillTable& skill, std::string_view id)
{
    std::string lines;
    const auto add = [&](const auto& values, std::string_view text) {
        if (values.At(DefaultLevel) > 0) lines += Format(GetText(text), id) + "\n";
    };
    add(skill.iCoolDown, "SY022");
    add(skill.fManaSpend, "SY023");
    add(skill.iSkillDistance, "SY024");
    add(skill.iEffectScope, "SY025");
    add(skill.iCastTime, "SY026");
    return lines;
}

/// The text from the first brace to the last "LevelData}" of the first line that has both. Empty when there
/// is none.
std::string_view FindLevelData(std::string_view text)
{
    constexpr std::string_view kEnd = "LevelData}";
    for (const std::string_view line : Split(text, '\n')) {
        const size_t begin = line.find('{'), end = line.rfind(kEnd);
        if (begin != line.npos && end != line.npos && begin + 1 < end)
            return line.substr(begin, end + kEnd.size() - begin);
    }
    return {};
}

/// Replaces "{K501,LevelData}" by the lines of that skill. Returns false when there is no such skill.
bool ExpandLevelData(std::string& text)
{
    const std::string_view token = FindLevelData(text);
    if (token.empty()) return true;

    const std::string id(Utf16Start(Split(token.substr(1), ',').front(), 4));
    const SkillTable* skill = FindSkill(id);
    if (!skill) {
        Q7Debug::LogError("skillTableTypeId : " + id + " 技能表中没有找到");
        return false;
    }
    text.replace(static_cast<size_t>(token.data() - text.data()), token.size(), LevelLines(*skill, id));
    return true;
}

} // namespace

std::string GetValue(std::string_view name)
{
    const std::vector<std::string_view> parts = Split(name, ',');
    if (parts.size() < 2) return name.find(':') != name.npos ? LanguageString::GetValue(name) : "";
    const SkillTable* skill = FindSkill(parts[0]);
    if (!skill) return {};
    const GeRaceData& race = RaceData();
    return LanguageString::GetSkillTableValueString(parts[1], DefaultLevel, *skill,
                                                    race.GetPlayerMagicNum(-1), race.GetMapType());
}

std::string GetEquipSkillValue(std::string_view column, int level)
{
    return LanguageString::GetSkillTableValueString(column, level, WishSkill(), 0, 0);
}

std::optional<std::string> Describe(uint64_t key)
{
    std::string text = GetText(key);
    if (!ExpandLevelData(text)) return {};
    return LanguageString::GetStringFromLanguageTableString(text, GetValue);
}

std::string GenerateItemOriginData(uint64_t key)
{
    auto& made = Descriptions::Instance().byKey;
    if (const std::string* known = made.Find(key)) return *known;
    if (const std::optional<std::string> text = Describe(key)) return made[key] = *text;
    return {};
}

std::string GenerateItemDesData(const ItemTable& item)
{
    std::string text = Format(GetText("T0069"), GetText(item.iNameKey));
    text += Format("\n[GOLD] {0}", item.iBuyGold);
    if (item.iSoldiers > 0) text += Format("    [Food] {0}", item.iSoldiers);
    return text + "\n\n" + GenerateItemOriginData(item.iItemDescKey);
}

std::string GenerateWishLevelData(int wishLevel, int equipValue, int wishLevelFlag)
{
    const SkillTable& skill = WishSkill();
    const auto valueOf = [&](const std::string& column) { return GetEquipSkillValue(column, wishLevel); };
    std::string text =
        Format("\n{0}\n\n{1}\n\n{2}\n\n", GetText(skill.iName), Format(GetText("QST14"), wishLevelFlag),
               LanguageString::GetString(skill.iSimple, valueOf));
    if (equipValue != -1) text += Format(GetText("LT601"), skill.iEquipScore.At(wishLevel)) + "\n\n";
    return text;
}

} // namespace zolt::ItemTexts
