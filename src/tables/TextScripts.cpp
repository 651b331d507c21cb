#include "script/Class.h"
#include "tables/LanguageString.h"
#include "tables/LocalizeManage.h"
#include "tables/RowScripts.h"
#include "tables/TableScripts.h"
#include "tables/rows/SkillTable.h"

namespace zolt {

void BindTexts(LuaMachine& lua)
{
    using Text = LanguageString;
    using ValueOf = Text::ValueOf;
    Class<ParserResult>(lua, "LanguageString.ParserResult")
        .Members<&ParserResult::FormatString, &ParserResult::ValueTypeDic>();
    Class<Text>(lua, "LanguageString")
        .Overloads<overload<uint64_t>(&Text::GetString), overload<std::string_view>(&Text::GetString),
                   overload<uint64_t, const ValueOf&>(&Text::GetString),
                   overload<std::string_view, const ValueOf&>(&Text::GetString),
                   overload<const ParserResult&, const ValueOf&>(&Text::GetString)>("GetString")
        .Members<&Text::GetStringFromLanguageTableString, &Text::ParseString, &Text::GetValue,
                 &Text::GetSkillTableValueString, &Text::GetSkillTableValue,
                 &Text::GetSkillTableValueByDataType, &Text::GetAdj, &Text::MathRound,
                 &Text::MathRoundToString>();

    Class<LocalizeManage>(lua, "LocalizeManage")
        .Property<&LocalizeManage::Instance>()
        .Members<&LocalizeManage::Init, &LocalizeManage::GetCountry>();
}

} // namespace zolt
