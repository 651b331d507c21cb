#include "tables/texts/LanguageString.h"

#include "base/Error.h"
#include "base/text/Ids.h"
#include "tables/NamedTables.h"
#include "tables/rows/AllRows.h"
#include "tests/tables/TestTable.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

TEST(LanguageStringTest, TemplatesAreFilledByTheCaller)
{
    std::vector<std::string> asked;
    const auto fill = [&](std::string_view text) {
        return LanguageString::GetStringFromLanguageTableString(text, [&](const std::string& name) {
            asked.push_back(name);
            return "<" + name + ">";
        });
    };
    EXPECT_EQ(fill("A{x}B{=y}C\\n{x}"), "A<x>B<y>C\n<x>");
    EXPECT_EQ(fill("{}"), "<>");
    EXPECT_EQ(asked, (std::vector<std::string>{"x", "y", "x", ""}));
    EXPECT_EQ(fill(""), "");
    for (const char* broken : {"{a{b}c}", "ab{cd", "ab{", "a}"})
        EXPECT_THROW(fill(broken), FormatError) << broken;
}

TEST(LanguageStringTest, NumbersAreRoundedForReading)
{
    const std::pair<float, const char*> cases[] = {
        {3, "3"},       {0.456f, "0.46"}, {0.375f, "0.37"}, {0.125f, "0.12"}, {1.05f, "1"},
        {2.25f, "2.2"}, {2.345f, "2.3"},  {-2.7f, "-2"},    {15.0f, "15"},    {-3e9f, "-2.147484E+09"}};
    for (const auto& [value, text] : cases)
        EXPECT_EQ(LanguageString::MathRoundToString(value), text);
}

TEST(LanguageStringTest, SkillValuesAreWrittenAsTheirKind)
{
    TestFiles store;
    TableServices::Instance().wholeMapDistance = [] { return 9000.0f; };
    LanguageTable wholeMap;
    wholeMap.iKey = String2ULongId("SY027");
    wholeMap.kChinese = "whole map";
    store.Load(LanguageTableMgr::Get(), {wholeMap});

    SkillTable skill;
    skill.iCastTime = {1500};
    skill.iSkillDistance = {8999, 9000};
    skill.fManaSpend = {12.5f};
    skill.fValueA = {0.15f};
    skill.uiDataContentA = SKILL_DATACONTENTA_MAXHPPER;
    skill.fValueB = {10};
    skill.fBAdj = 0.5f;
    skill.uiDataContentB = SKILL_DATACONTENTA_SHUZHI;
    skill.fValueG = {2500};
    skill.uiDataContentG = SKILL_DATACONTENTA_SHIJIAN;

    const struct
    {
        const char* name;
        int level;
        const char* text;
        float number;
    } cases[] = {{"CastTime", 0, "1.5", 1500},
                 {"CastTime", 1, "", 0},
                 {"CastTime", -1, "", 0},
                 {"SkillDistance", 0, "8999", 8999},
                 {"SkillDistance", 1, "whole map", 9000},
                 {"ManaSpend", 0, "12.5", 12.5f},
                 {"ValueA", 0, "15%", 0.15f},
                 {"ValueB", 0, "510", 510},
                 {"ValueG", 0, "2.5", 2500},
                 {"DamageBonus", 5, "0", 0},
                 {"Unknown", 0, "", 0}};
    for (const auto& expected : cases) {
        EXPECT_EQ(LanguageString::GetSkillTableValueString(expected.name, expected.level, skill, 100, 1),
                  expected.text)
            << expected.name;
        EXPECT_EQ(LanguageString::GetSkillTableValue(expected.name, expected.level, skill, 100, 1),
                  expected.number)
            << expected.name;
    }
}

TEST(LanguageStringTest, PlaceholdersNameItemsAndSkills)
{
    TestFiles store;
    LanguageTable name;
    name.iKey = String2ULongId("NI501");
    name.kChinese = "sword";
    store.Load(LanguageTableMgr::Get(), {name});
    ItemTable item;
    item.uiItemTypeID = String2ID("I501");
    item.iNameKey = name.iKey;
    item.iBuyGold = 450;
    store.Load(ItemTableMgr::Get(), {item});
    store.Load(SkillTableMgr::Get(), std::vector<SkillTable>());
    store.Load(SkillEquipTableMgr::Get(), std::vector<SkillTable>());
    store.Load(SkillSkinTableMgr::Get(), std::vector<SkillTable>());

    const std::pair<const char*, const char*> cases[] = {
        {"item:I501", "sword"},   {"item:I501.BuyGold", "<color=#ffcc00>450</color>"},
        {"item:I501.Sell", ""},   {"item:I502", ""},
        {"skill:H101:x", "H101"}, {"skill:H1", "H1"},
        {"unit:U101", ""},        {"item", ""}};
    for (const auto& [placeholder, text] : cases)
        EXPECT_EQ(LanguageString::GetValue(placeholder), text) << placeholder;
}

} // namespace
} // namespace zolt
