#include "tables/texts/TableTexts.h"

#include "base/text/Ids.h"
#include "core/settings/GameAppConfigs.h"
#include "core/settings/GameSetting.h"
#include "tables/NamedTables.h"
#include "tables/rows/AreaconfigTable.h"
#include "tables/rows/LanguageTable.h"
#include "tables/rows/VoiceTable.h"
#include "tables/texts/LocalizeManage.h"
#include "tests/tables/TestTable.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

struct TableTextsTest : testing::Test
{
    TestFiles store;

    void SetCountry(uint32_t country)
    {
        GameAppRegion::Instance().Login_Region = 6;
        const auto area = [](uint32_t id, uint32_t region, uint32_t itsCountry) {
            AreaconfigTable row;
            row.uiID = id;
            row.uiRegion = region;
            row.uiCountry = itsCountry;
            return row;
        };
        store.Load(AreaconfigTableMgr::Get(), {area(1, 6, 3), area(2, 6, country), area(3, 1, 1)});
        LocalizeManage::Instance().Init();
    }
    void TearDown() override { SetCountry(1); }
};

TEST_F(TableTextsTest, EachTextTableAnswersForTheOther)
{
    const auto text = [](const char* key, const char* chinese, const char* japanese = "") {
        LanguageTable row;
        row.iKey = String2ULongId(key);
        row.kChinese = chinese;
        row.kJapanese = japanese;
        return row;
    };
    store.Load(LanguageTableMgr::Get(), {text("LR001", "content", "Japanese"), text("LR002", "a\\nb\r"),
                                         text("LR003", "-"), text("SY001", "a\\nb\r")});
    store.Load(LanguageProgramTableMgr::Get(), {text("LR001", "program"), text("LR004", "{0} of {1}")});

    EXPECT_EQ(GetText("LR001"), "content");
    EXPECT_EQ(GetText(String2ULongId("LR001"), TextSource::Program), "program");
    EXPECT_EQ(GetText("LR002"), "a\nb") << "the client's own texts have lines";
    EXPECT_EQ(GetText("SY001"), "a\\nb\r");
    EXPECT_EQ(GetTextWithLines(String2ULongId("SY001")), "a\nb");
    EXPECT_EQ(GetStoredText("LR002"), "a\\nb\r");
    EXPECT_EQ(GetText("LR003"), "");
    EXPECT_EQ(GetText("-"), "");
    EXPECT_EQ(GetText("LR721"), "?LR721?");
    EXPECT_EQ(FormatText(String2ULongId("LR004"), 1, 2), "1 of 2");
    EXPECT_EQ(TryGetText(String2ULongId("LR003")), "-");
    EXPECT_EQ(TryGetText(String2ULongId("LR004")), std::nullopt);
    SetCountry(2);
    EXPECT_EQ(GetText("LR001"), "Japanese");
    SetCountry(7);
    EXPECT_EQ(GetLanuageStr(), "ja");
    GameAppRegion::Instance().Login_Region = -1;
    LocalizeManage::Instance().Init();
    EXPECT_EQ(GetLanuageStr(), "zh-CN");
}

TEST_F(TableTextsTest, VoicesFollowTheDialectWhereTheyHaveIt)
{
    VoiceTable row;
    row.uiKey = 4;
    row.kContent = "common";
    row.kContent_HN = "\xE6\xB2\xB3\xE5\x8D\x97"; // two characters
    row.kContent_SC = "-";
    row.kContent_English = "English";
    store.Load(VoiceTableMgr::Get(), {row});

    const std::string_view texts[] = {"common", row.kContent_HN, "common", "common"};
    for (const int dialect : {3, 2, 1, 0}) {
        GameSetting::Instance().SetFangYanType(dialect);
        EXPECT_EQ(GetVoiceInfo(4).text, texts[dialect]) << dialect;
    }
    EXPECT_FALSE(GetVoiceInfo(4).hasDialects);
    EXPECT_EQ(GetVoiceInfo(5).row, nullptr);
}

} // namespace
} // namespace zolt
