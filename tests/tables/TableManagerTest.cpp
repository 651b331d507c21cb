#include "tables/TableManager.h"
#include "base/text/Format.h"
#include "host/store/Files.h"
#include "tests/support/TestFolder.h"
#include "tests/tables/TestTable.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

constexpr const char* kBinary = "Excel/Xml/Client/Testbin";
constexpr const char* kXml = "Excel/Xml/Client/Test";

/// A row's element with a good value in each attribute, but for what `changed` says.
std::string Content(std::map<std::string, std::string> changed = {})
{
    std::map<std::string, std::string> attributes = {
        {"ID", "7"},       {"Number", " -4 "},   {"Key", "18446744073709551615"},
        {"Share", "+1e2"}, {"Name", "A &lt; B"}, {"Pet0", "1"},
        {"Pet1", "2"},     {"Pet2", "3"},        {"Place0", "0.5"},
        {"Place1", "-1"},  {"Word0", "x"},       {"CoolDown", "1#10&#10;2#20\r&#10;x&#10;5#6#7"}};
    for (auto& [name, value] : changed)
        attributes[name] = value;
    std::string text = "<content";
    for (const auto& [name, value] : attributes)
        if (value != "absent") text += " " + name + "=\"" + value + "\"";
    return text + "/>";
}

struct TableManagerTest : testing::Test
{
    TestFiles store;
    TableManager<TestTable> table{"Test", LayoutOf<TestTable>()};
};

std::string ErrorOf(const std::function<void()>& work)
{
    try {
        work();
    } catch (const std::exception& error) {
        return error.what();
    }
    return "none";
}

TEST_F(TableManagerTest, ReadsTheXmlForm)
{
    store.files[kXml] = "<any><group>" + Content() + "</group></any>";
    table.ReLoad();
    const TestTable& row = need(table.GetTable(7), "row");
    EXPECT_EQ(row.iNumber, -4);
    EXPECT_EQ(row.iKey, ~0ull);
    EXPECT_EQ(row.fShare, 100);
    EXPECT_EQ(row.kName, "A < B");
    EXPECT_EQ(row.iPet, (RowArray<int32_t>{1, 2, 3}));
    EXPECT_EQ(row.fPlace, (RowArray<float>{0.5f, -1}));
    EXPECT_EQ(row.kWord, (RowArray<RowText>{"x", ""}));
    EXPECT_EQ(row.iCoolDown, (RowArray<int32_t>{10, 20}));
    EXPECT_TRUE(row.fMana.empty());
    EXPECT_EQ(table.GetTable(8), nullptr);
}

TEST_F(TableManagerTest, FaultyXmlRowsEndTheLoadAndNameTheRow)
{
    const std::pair<std::map<std::string, std::string>, const char*> cases[] = {
        {{{"ID", "letters"}}, "typeID : 0 "},  {{{"ID", "-1"}}, "typeID : 0 "},
        {{{"Number", "1.5"}}, "typeID : 7 "},  {{{"Number", "2147483648"}}, "typeID : 7 "},
        {{{"Pet2", "absent"}}, "typeID : 7 "}, {{{"CoolDown", "1#x"}}, "typeID : 7 "},
        {{{"Share", "nan"}}, "typeID : 7 "},   {{{"Share", "inf"}}, "typeID : 7 "}};
    for (const auto& [changed, key] : cases) {
        store.files[kXml] =
            "<t>" + Content({{"ID", "1"}}) + Content(changed) + Content({{"ID", "2"}}) + "</t>";
        EXPECT_TRUE(ErrorOf([&] {
                        table.ReLoad();
                    }).starts_with(Format("TestTable FillData failed, {0}\n {1}: ", key, kXml)));
        EXPECT_NE(table.GetTable(1), nullptr);
        EXPECT_EQ(table.GetTable(2), nullptr);
    }
    for (const char* illFormed : {"<t><content></t>", "<t/><t/>", "<t a='1' a='2'/>",
                                  "<?xml version='1.0' encoding='GB2312'?><t/>"}) {
        store.files[kXml] = illFormed;
        EXPECT_TRUE(ErrorOf([&] { table.ReLoad(); }).starts_with(kXml)) << illFormed;
    }
    store.files[kXml] = "<t>\n<content ID='1/>\n</t>\n";
    EXPECT_TRUE(ErrorOf([&] { table.ReLoad(); }).ends_with(" in line 2"));
}

TEST_F(TableManagerTest, IsLoadedOnceItHadAFile)
{
    EXPECT_FALSE(table.SavePB("."));
    table.ReLoad();
    EXPECT_EQ(ErrorOf([&] { table.GetTable(7); }),
              "GetTable failed, please confirm table is loaded !TestTableMgr");
    EXPECT_TRUE(table.GetTableVec().empty());

    store.files[kXml] = "<t>" + Content() + "</t>";
    table.ReLoad();
    const TestTable& old = need(table.GetTableVec().at(0), "row");
    store.files[kBinary] = ""; // hides the XML file
    table.ReLoad();
    EXPECT_TRUE(table.GetTableVec().empty());
    EXPECT_EQ(table.GetTable(7), nullptr);
    EXPECT_EQ(old.kName, "A < B") << "who holds a row keeps it";
}

TEST_F(TableManagerTest, ARepeatedKeyAnswersWithItsFirstRowAndSavesItsLast)
{
    store.files[kXml] =
        "<t>" + Content({{"Name", "first"}}) + Content({{"ID", "8"}}) + Content({{"Name", "last"}}) + "</t>";
    table.ReLoad();
    EXPECT_EQ(table.GetTable(7)->kName, "first");

    const host::TestFolder folder;
    EXPECT_TRUE(table.SavePB(folder.path));
    store.files[kBinary] = host::Files::Read(folder.path + "/Testbin.txt");
    table.ReLoad();
    EXPECT_EQ(table.GetTableVec().at(0)->kName, "last");
    EXPECT_EQ(table.GetTableVec().at(1)->uiID, 8u);
}

} // namespace
} // namespace zolt
