/*
 * Fills the placeholders of localized texts and turns skill columns into numbers or display
 * strings. A text is looked up by id, ParseString replaces its named placeholders with numbered
 * ones, and GetString asks a callback for the value of each name before filling them in. GetValue
 * resolves names that refer to items and skills. On the other path, a column name is looked up in
 * kLevelValues, read for one skill level, scaled where the column grows, and then either returned
 * raw or formatted by its Form. The functions keep no state of their own and read the tables anew
 * on each call.
 */
#include "tables/texts/LanguageString.h"

#include "base/math/Numbers.h"
#include "base/text/Ids.h"
#include "core/log/Q7Debug.h"
#include "tables/NamedTables.h"
#include "tables/TableServices.h"
#include "tables/lookup/TableIndexes.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/ItemTable.h"
#include "tables/rows/SkillTable.h"
#include "tables/texts/TableTexts.h"

#include <algorithm>
#include <cmath>
#include <optional>

namespace zolt {

namespace {

// Tells GetSkillTableValueString how to write a value. GetSkillTableValue ignores it and returns
// the number as the table has it.
enum class Form
{
    // Written without rounding, unlike OfKind, which goes through MathRound.
    Plain,
    // The column holds milliseconds: 1500 is written as 1.5.
    Seconds,
    // Written like Plain until it reaches the distance that covers the whole map, where a text
    // replaces the number.
    Distance,
    OfKind // depends on the column that `kind` names
};

/// A value that skills have for each of their levels.
struct LevelValue
{
    // The name that callers pass as valueType; the match is exact and case sensitive.
    std::string_view name;
    Form form;
    // Wins over `real` when it has an entry for the level, and is returned without growth.
    RowArray<int32_t> SkillTable::* whole = nullptr;
    RowArray<float> SkillTable::* real = nullptr; // read when `whole` has no value
    // Null for a column that doesn't grow. It points to one factor per skill, not one per level,
    // and applies to `real` only.
    float SkillTable::* growth = nullptr;
    // Has to be set for each entry of Form::OfKind, because GetSkillTableValueString reads through
    // it without a null check. Other forms leave it null.
    uint32_t SkillTable::* kind = nullptr;

    // The level is a zero-based index: with three entries, levels 0 to 2 give a value and level 3
    // gives nullopt. An empty result lets callers tell a missing value from a stored 0.
    std::optional<float> At(const SkillTable& skill, int level, float magicNum) const
    {
        // Checked while the level is still signed; converted to size_t, -1 would become a huge
        // number.
        if (level < 0) return std::nullopt;
        const size_t place = static_cast<size_t>(level);
        // A `whole` array that is too short for this level isn't an error; the search goes on with
        // `real`.
        if (whole && place < (skill.*whole).size()) return static_cast<float>((skill.*whole)[level]);
        // Covers both an entry that has no `real` column and a level past the end of one.
        if (!real || place >= (skill.*real).size()) return std::nullopt;
        const float value = (skill.*real)[level];
        return growth ? LanguageString::GetAdj(magicNum, value, skill.*growth) : value;
    }
};

// Builds one table entry from a letter, so that the value, its growth and its kind can't come from
// different columns. GROWING_VALUE(A) gives the name "ValueA" with fValueA, fAAdj and
// uiDataContentA. `whole` is null here, so At goes straight to the float column.
#define GROWING_VALUE(Letter)                                                                                \
    {"Value" #Letter,                                                                                        \
     Form::OfKind,                                                                                           \
     nullptr,                                                                                                \
     &SkillTable::fValue##Letter,                                                                            \
     &SkillTable::f##Letter##Adj,                                                                            \
     &SkillTable::uiDataContent##Letter}

// A new skill column becomes readable by adding an entry here. Trailing members that an entry
// leaves out take their null defaults. The search takes the first match, so names have to stay
// unique.
constexpr LevelValue kLevelValues[] = {
    {"CastTime", Form::Seconds, &SkillTable::iCastTime},
    {"EffectTime", Form::Seconds, &SkillTable::iEffectTime},
    {"CoolDown", Form::Seconds, &SkillTable::iCoolDown},
    {"SkillDistance", Form::Distance, &SkillTable::iSkillDistance},
    {"EffectScope", Form::Distance, &SkillTable::iEffectScope},
    {"ManaSpend", Form::Plain, nullptr, &SkillTable::fManaSpend},
    GROWING_VALUE(A),
    GROWING_VALUE(B),
    GROWING_VALUE(C),
    GROWING_VALUE(D),
    GROWING_VALUE(E),
    GROWING_VALUE(F),
    GROWING_VALUE(G),
};

// Not in kLevelValues because it is computed from the skill's id and the map type instead of read
// from a column. Callers have to test for it before FindLevelValue, which would log it as unknown.
constexpr std::string_view kDamageBonus = "DamageBonus";

// The result points into the constant table, so it stays valid and nobody has to free it. An
// unknown name gives null after it has been logged.
const LevelValue* FindLevelValue(std::string_view name)
{
    const auto found = std::ranges::find(kLevelValues, name, &LevelValue::name);
    if (found != std::end(kLevelValues)) return found;
    // The message says that the data item has to be handled in code, which here means an entry in
    // kLevelValues.
    Q7Debug::LogError(Format("解析技能数据的 数据项 错误, 需要在代码中解析 ： {0}", name));
    return nullptr;
}

// Kinds whose values are stored as fractions and shown as percentages, so 0.25 is written as 25%.
// The kinds of the columns A to G are all compared with these DATACONTENTA constants. A kind left
// out of the list is shown as its bare fraction.
constexpr uint32_t kPercentKinds[] = {
    SKILL_DATACONTENTA_MAXHPPER,
    SKILL_DATACONTENTA_MAXMPPER,
    SKILL_DATACONTENTA_HUIFUHPPER,
    SKILL_DATACONTENTA_HUIFUMPPER,
    SKILL_DATACONTENTA_PERAMOR,
    SKILL_DATACONTENTA_WUSHIAMORPER,
    SKILL_DATACONTENTA_MAGICAMORPER,
    SKILL_DATACONTENTA_WUSHIMAGICAMOR,
    SKILL_DATACONTENTA_WUSHIMAGICAMORPER,
    SKILL_DATACONTENTA_BASEATTACKPER,
    SKILL_DATACONTENTA_ATTACKPER,
    SKILL_DATACONTENTA_ATTACKSPEEDPER,
    SKILL_DATACONTENTA_ATTACKDAMAGEPER,
    SKILL_DATACONTENTA_PHYSICDAMAGEPER,
    SKILL_DATACONTENTA_MAGICDAMAGEPER,
    SKILL_DATACONTENTA_JIANSHAODAMAGEPER,
    SKILL_DATACONTENTA_FASHANGPER,
    SKILL_DATACONTENTA_FASHUBAOJI,
    SKILL_DATACONTENTA_BASESPEEDPER,
    SKILL_DATACONTENTA_XIXUEPER,
    SKILL_DATACONTENTA_DECMP,
    SKILL_DATACONTENTA_DECD,
    SKILL_DATACONTENTA_CDFAST,
    SKILL_DATACONTENTA_AVOIDPHYSICPER,
    SKILL_DATACONTENTA_AVOIDMAGICPER,
    SKILL_DATACONTENTA_BADSTATETIMEPER,
    SKILL_DATACONTENTA_MAGICLEECH,
    SKILL_DATACONTENTA_MOVESPEEDTODAMAGE,
    SKILL_DATACONTENTA_BAOJIVALUE,
    SKILL_DATACONTENTA_STRPER,
    SKILL_DATACONTENTA_AGIPER,
    SKILL_DATACONTENTA_INTPER,
    SKILL_DATACONTENTA_HPUPPERLIMITPER,
    SKILL_DATACONTENTA_MPUPPERLIMITPER,
    SKILL_DATACONTENTA_ADDMONEY,
    SKILL_DATACONTENTA_SKILLBLASTDAMAGE,
    SKILL_DATACONTENTA_SKILLCURE,
    SKILL_DATACONTENTA_BAIFENBI,
};

// Resolves the part after "item:". An id alone gives the item's name, and an id followed by
// ".BuyGold" gives its price inside a colour tag. Any other suffix, or an item that isn't found,
// gives an empty string.
std::string ItemValue(std::string_view what)
{
    const size_t dot = what.find('.');
    const bool isName = dot == what.npos;
    if (!isName && what.substr(dot + 1) != "BuyGold") return {};
    // Without a dot, `dot` is npos and substr takes the whole string as the id.
    const ItemTable* item = ItemTableMgr::Get().GetTable(String2ID(what.substr(0, dot)));
    if (!item) return {};
    return isName ? GetText(item->iNameKey) : Format("<color=#ffcc00>{0}</color>", item->iBuyGold);
}

} // namespace

// For texts known by a string id; the overload below does the same for numeric ids. Both can throw
// FormatError, as the final filling step does.
std::string LanguageString::GetString(std::string_view id, const ValueOf& valueOf)
{
    return GetStringFromLanguageTableString(GetText(id), valueOf);
}

std::string LanguageString::GetString(uint64_t id, const ValueOf& valueOf)
{
    return GetStringFromLanguageTableString(GetText(id), valueOf);
}

// Entry point for a template that the caller already holds, so no table lookup takes place.
std::string LanguageString::GetStringFromLanguageTableString(std::string_view templateText,
                                                             const ValueOf& valueOf)
{
    return GetString(ParseString(templateText), valueOf);
}

// Turns "Deals {a} to {=b}" into "Deals {0} to {1}" and stores 0 as "a" and 1 as "b". A name that
// occurs twice gets two indexes, so its value is asked for twice. A "{" opens a placeholder
// wherever it stands outside one; doubling it isn't an escape.
ParserResult LanguageString::ParseString(std::string_view templateText)
{
    // The positions below refer to this converted copy, not to templateText.
    const std::string text = WithLineFeeds(templateText);
    ParserResult result;
    for (size_t at = 0; at < text.size(); ++at) {
        result.FormatString += text[at];
        if (text[at] != '{') continue;
        // Without a closing brace, find gives npos, and the minimum makes the name run to the end
        // of the text.
        const size_t end = std::min(text.find('}', at), text.size());
        std::string name = text.substr(at + 1, end - at - 1);
        // Drops each "=" in the name, wherever it stands, so "{=b}" and "{b}" ask for the same
        // value.
        std::erase(name, '=');
        // Taken before the name is added, which makes the keys run from 0 without gaps; GetString
        // counts on that.
        const int index = static_cast<int>(result.ValueTypeDic.Count());
        result.FormatString += std::to_string(index);
        // Normally copies the "}". For the text "ab{c", end is 4 and the last valid position is 3,
        // so it copies "c" and the format becomes "ab{0c". The clamp keeps the index inside the
        // text.
        result.FormatString += text[std::min(end, text.size() - 1)]; // without a "}", filling will fail
        result.ValueTypeDic.Add(index, std::move(name));
        // The loop's own increment then steps past the "}", so the name isn't copied into the
        // format string.
        at = end;
    }
    return result;
}

// Calls valueOf in placeholder order, once for each index, and puts an empty string where it has
// no value. A ParserResult built by hand needs the same keys, 0 up to the count minus one. Throws
// FormatError if the format string can't be filled.
std::string LanguageString::GetString(const ParserResult& parsed, const ValueOf& valueOf)
{
    std::vector<std::string> values;
    for (int i = 0; i < static_cast<int>(parsed.ValueTypeDic.Count()); ++i)
        values.push_back(valueOf(parsed.ValueTypeDic.At(i)).value_or(""));

    std::string text;
    if (AppendFormat(text, parsed.FormatString, std::vector<FormatArg>(values.begin(), values.end())))
        return text;
    // Created before logging so that the log and the exception carry the same message. Anything
    // already appended to `text` is dropped, so callers get a full text or an exception.
    const FormatError error("the braces of a text don't match");
    Q7Debug::LogError(Format("{0}, {1}", error.what(), parsed.FormatString));
    throw error;
}

// Resolves names of the form "kind:what", where a further colon ends the part that is used.
// "item:12.BuyGold" asks for a price and "skill:12" for a skill's name. A name without a colon or
// with another kind gives an empty string.
std::string LanguageString::GetValue(std::string_view name)
{
    const size_t colon = name.find(':');
    if (colon == name.npos) return {};
    const std::string_view kind = name.substr(0, colon);
    // For "skill:12:x" the colons are at 5 and 8, so the length is 8 - 5 - 1 = 2 and the result is
    // "12". Without a second colon, npos keeps the length huge and substr stops at the end of the
    // name.
    const std::string_view what = name.substr(colon + 1, name.find(':', colon + 1) - colon - 1);
    if (kind == "item") return ItemValue(what);
    if (kind != "skill") return {};
    const SkillTable* skill = FindSkill(what);
    // A skill that isn't found shows its id as written, while an unknown item yields an empty
    // string.
    return skill ? GetText(skill->iName) : std::string(what);
}

// Gives the value as players read it. An unknown column or a level outside its array gives an
// empty string, where GetSkillTableValue gives 0. The damage bonus ignores level and magicNum, and
// mapType matters for the bonus only.
std::string LanguageString::GetSkillTableValueString(std::string_view valueType, int level,
                                                     const SkillTable& skill, float magicNum,
                                                     uint32_t mapType)
{
    if (valueType == kDamageBonus) return Format("{0}", GetDamageBonusValue(skill.uiTypeID, mapType));
    const LevelValue* column = FindLevelValue(valueType);
    const std::optional<float> value = column ? column->At(skill, level, magicNum) : std::nullopt;
    // Also guards the switch: a null column never produces a value, so `column` can be
    // dereferenced from here on.
    if (!value) return {};
    switch (column->form) {
    case Form::Seconds:
        // Isn't rounded, so 1250 becomes 1.25.
        return Format("{0}", *value / 1000);
    case Form::Distance:
        // The limit itself counts as the whole map. Shorter distances fall through and are written
        // as plain numbers.
        if (*value >= TableServices::Instance().wholeMapDistance()) return GetText("SY027");
        [[fallthrough]];
    case Form::Plain:
        return Format("{0}", *value);
    case Form::OfKind:
        break;
    }
    // Reached for OfKind only, the one form whose entries set `kind`. The -> binds tighter than
    // .*, so this reads the skill's member that column->kind points to.
    return GetSkillTableValueByDataType(skill.*column->kind, *value);
}

// Gives the number for calculations: a CoolDown of 1500 stays 1500, and a percentage stays a
// fraction. The result 0 can mean a stored zero, an unknown name or a level out of range. A
// growing column has already been rounded by GetAdj.
float LanguageString::GetSkillTableValue(std::string_view valueType, int level, const SkillTable& skill,
                                         float magicNum, uint32_t mapType)
{
    if (valueType == kDamageBonus) return GetDamageBonusValue(skill.uiTypeID, mapType);
    const LevelValue* column = FindLevelValue(valueType);
    return column ? column->At(skill, level, magicNum).value_or(0) : 0;
}

std::string LanguageString::GetSkillTableValueByDataType(uint32_t kind, float value)
{
    if (std::ranges::find(kPercentKinds, kind) != std::end(kPercentKinds))
        return MathRoundToString(value * 100) + "%";
    // This kind is stored in milliseconds, so 3000 is written as 3.
    return MathRoundToString(kind == SKILL_DATACONTENTA_SHIJIAN ? value / 1000 : value);
}

// Raises a value by magicNum times its growth factor. With magicNum 2, growth 0.5 and value 30,
// the result is (2 * 0.5 + 1) * 30 = 60. A growth of zero or less returns the value unchanged and
// unrounded.
float LanguageString::GetAdj(float magicNum, float value, float growth)
{
    return growth > 0 ? MathRound((magicNum * growth + 1) * value) : value;
}

// Shortens a number to one decimal, or to two below 1, where one would lose too much. A value that
// isn't above its toInt result comes back as that whole number, which keeps integers free of the
// decimal step.
float LanguageString::MathRound(float value)
{
    const float whole = static_cast<float>(toInt(value));
    if (value - whole <= 0) return whole;
    const double decimals = value < 1 ? 100 : 10;
    // Subtracting 0.5 before ceil rounds halves down: when toInt(2.25) is 2, the sum is ceil(22.5
    // - 0.5) / 10 = 2.2, not 2.3. The calculation runs in double because `decimals` is one, and
    // only the result is narrowed to float.
    return static_cast<float>(std::ceil(value * decimals - 0.5) / decimals);
}

std::string LanguageString::MathRoundToString(float value) { return Format("{0}", MathRound(value)); }

} // namespace zolt
