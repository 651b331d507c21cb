// The localised texts for scripts.
#include "script/binding/Class.h"
#include "tables/TablesBinding.h"
#include "tables/rows/SkillTable.h"
#include "tables/texts/LanguageString.h"
#include "tables/texts/LocalizeManage.h"
#include "tables/texts/TableTexts.h"

namespace zolt {

namespace {

using ValueOf = LanguageString::ValueOf;

/// Nothing for a template without text.
std::optional<ParserResult> ParseString(std::string_view templateText)
{
    if (templateText.empty()) return std::nullopt;
    return LanguageString::ParseString(templateText);
}

struct Parser
{
    static std::optional<ParserResult> Parse(std::string_view text) { return ParseString(text); }
};

std::string Fill(const ParserResult* parsed, const ValueOf& valueOf)
{
    return parsed ? LanguageString::GetString(*parsed, valueOf) : "";
}

/// Scripts also get the template, to fill it again.
std::string GetStringFromLanguageTableString(std::string_view templateText, const ValueOf& valueOf,
                                             std::optional<ParserResult>& parsed)
{
    parsed = ParseString(templateText);
    return Fill(parsed ? &*parsed : nullptr, valueOf);
}

template<class Id>
std::string TextOf(Id id)
{
    return GetStoredText(id);
}

template<class Id>
std::string FillTextOf(Id id, const ValueOf& valueOf, std::optional<ParserResult>& parsed)
{
    return GetStringFromLanguageTableString(TextOf(id), valueOf, parsed);
}

uint32_t PUBLISH_COUNTRY() { return LocalizeManage::Instance().GetCountry(); }

} // namespace

void BindTexts(LuaMachine& lua)
{
    using Text = LanguageString;
    Class<Parser>(lua, "LanguageString.Parser").Members<&Parser::Parse>();
    Class<ParserResult>(lua, "LanguageString.ParserResult")
        .Constructors<ParserResult()>()
        .Members<&ParserResult::FormatString, &ParserResult::ValueTypeDic>();
    Class<Text>(lua, "LanguageString")
        .Overloads<&TextOf<uint64_t>, &TextOf<std::string_view>, &FillTextOf<uint64_t>,
                   &FillTextOf<std::string_view>, &Fill>("GetString")
        .Members<&GetStringFromLanguageTableString, &ParseString, &Text::GetValue,
                 &Text::GetSkillTableValueString, &Text::GetSkillTableValue,
                 &Text::GetSkillTableValueByDataType, &Text::GetAdj, &Text::MathRound,
                 &Text::MathRoundToString>();

    Class<LocalizeManage>(lua, "LocalizeManage")
        .Properties<&PUBLISH_COUNTRY>()
        .Members<&LocalizeManage::Init, &LocalizeManage::GetCountry>();
}

} // namespace zolt
