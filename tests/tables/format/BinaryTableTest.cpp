#include "tables/TableManager.h"
#include "tables/format/TableFile.h"
#include "tables/format/WireFormat.h"
#include "tables/rows/ACBossTable.h"
#include "tests/tables/TestTable.h"

#include <gtest/gtest.h>

#include <cmath>
#include <random>

namespace zolt {
namespace {

const RowLayout& kLayout = LayoutOf<TestTable>();

std::string Bytes(std::initializer_list<int> bytes) { return {bytes.begin(), bytes.end()}; }

/// A table whose row 5 has the given columns.
std::string FileOf(const std::string& columns)
{
    std::string row, entry, file;
    WireWriter(row).Bytes(kLayout.tag, columns);
    WireWriter(entry).Varint(1, 5);
    WireWriter(entry).Bytes(2, row);
    WireWriter(file).Bytes(1, entry);
    return file;
}

struct Loaded
{
    explicit Loaded(std::string bytes)
        : rows(ReadBinaryTable(kLayout, {"Testbin", std::move(bytes)}, storage))
    {
    }
    const TestTable& Row(int64_t key) const { return *static_cast<TestTable*>(rows.At(key)); }

    RowStorage storage;
    RowMap rows;
};

TEST(BinaryTable, WritesTheAgreedBytes)
{
    ACBossTable boss;
    boss.uiTypeID = 5;
    RowMap rows;
    rows.Add(5, &boss);
    EXPECT_EQ(WriteBinaryTable(LayoutOf<ACBossTable>(), rows),
              Bytes({0x0A, 0x08, 0x08, 0x05, 0x12, 0x04, 0x0A, 0x02, 0x08, 0x05}));
}

TEST(BinaryTable, ReadsWhatItWrote)
{
    TestTable row;
    row.iNumber = -1;
    row.iKey = ~0ull;
    row.fShare = NAN;
    row.kName = "";
    row.iPet = {0, -7};
    row.fPlace = {0, 1.5f};
    row.kWord = {"a", RowText(), "b"};
    row.iCoolDown = {3000, 0};
    TestTable plain;
    plain.fShare = -0.0f;

    RowMap rows;
    rows.Add(0, &row);
    rows.Add(-3, &plain);
    rows.Add(9, nullptr);
    const Loaded table(WriteBinaryTable(kLayout, rows));

    EXPECT_EQ(table.rows.EntryAt(0).first, 0);
    EXPECT_EQ(table.rows.EntryAt(1).first, -3);
    EXPECT_EQ(table.rows.At(9), nullptr);
    const TestTable& read = table.Row(0);
    EXPECT_EQ(read.iNumber, -1);
    EXPECT_EQ(read.iKey, ~0ull);
    EXPECT_TRUE(std::isnan(read.fShare));
    EXPECT_FALSE(read.kName.IsAbsent());
    EXPECT_EQ(read.iPet, row.iPet);
    EXPECT_EQ(read.fPlace, row.fPlace);
    EXPECT_EQ(read.kWord, (RowArray<RowText>{"a", "b"}));
    EXPECT_EQ(read.iCoolDown, row.iCoolDown);
    EXPECT_TRUE(read.fMana.empty());
    EXPECT_FALSE(std::signbit(table.Row(-3).fShare));
    EXPECT_TRUE(table.Row(-3).kName.IsAbsent());
    EXPECT_TRUE(table.Row(-3).iPet.IsAbsent());
}

TEST(BinaryTable, ReadsWhatOtherToolsWrite)
{
    const std::string pet = Bytes({6 * 8, 1});
    const std::string packedPet = Bytes({6 * 8 + 2, 2, 3, 5});
    const std::string packedPlace = Bytes({7 * 8 + 2, 4, 0, 0, 0xC0, 0x3F});
    const std::string number = Bytes({2 * 8, 4});
    const std::string unknownGroup = Bytes({0x9B, 6, 3 * 8 + 3, 8, 1, 3 * 8 + 4, 0x9C, 6}); // with one inside
    EXPECT_EQ(Loaded(FileOf(pet + packedPet + number + pet)).Row(5).iPet, (RowArray<int32_t>{1, 3, 5, 1}));
    EXPECT_FALSE(Loaded(FileOf(Bytes({6 * 8 + 2, 0}))).Row(5).iPet.IsAbsent());
    EXPECT_EQ(Loaded(FileOf(packedPlace)).Row(5).fPlace, (RowArray<float>{1.5f}));
    EXPECT_EQ(Loaded(FileOf(unknownGroup + number + Bytes({2 * 8, 6}))).Row(5).iNumber, 6);
    EXPECT_EQ(Loaded(FileOf(number) + FileOf(pet)).Row(5).iNumber, 0) << "the last row of a key holds";
}

TEST(BinaryTable, KeysOfOtherRowsAreWithoutOne)
{
    ACBossTable boss;
    RowMap rows;
    rows.Add(5, &boss);
    EXPECT_EQ(Loaded(WriteBinaryTable(LayoutOf<ACBossTable>(), rows)).rows.At(5), nullptr);
}

TEST(BinaryTable, MalformedFilesLeaveTheTableEmptyAndSayWhichItIs)
{
    TestTable row;
    row.kName = "a name";
    row.iPet = {1, 2, 3};
    row.fMana = {1, 2};
    row.iKey = 1ull << 60;
    RowMap rows;
    for (int64_t key = 1; key <= 3; ++key)
        rows.Add(key, &row);
    const std::string good = WriteBinaryTable(kLayout, rows);

    TestFiles store;
    std::string& file = store.files["Excel/Xml/Client/Testbin"];
    TableManager<TestTable> table("Test", kLayout);
    const auto load = [&] {
        try {
            table.ReLoad();
            return true;
        } catch (const FormatError& error) {
            EXPECT_TRUE(std::string_view(error.what()).starts_with("Excel/Xml/Client/Testbin: "));
            EXPECT_TRUE(table.GetTableVec().empty());
            return false;
        }
    };

    const std::string wrong[] = {
        "\x0a\x04\x12\x02\x08\x01", // a row that is a number
        "\x2b\x34",                 // a group that ends with another number
        Bytes({0x0A}),              // no length
        Bytes({0x0A, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0x01}),          // huge length
        Bytes({0x10, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0}), // endless number
        Bytes({0x00, 0x01}),                                                                // field 0
        std::string(100000, 0x13),                                                          // open groups
        FileOf(Bytes({1 * 8 + 2, 1, 'x'})),  // text in a number
        FileOf(Bytes({5 * 8, 1})),           // number in a text
        FileOf(Bytes({6 * 8 + 2, 1, 0x80})), // cut in a packed block
    };
    for (const std::string& bytes : wrong) {
        file = bytes;
        EXPECT_FALSE(load()) << testing::PrintToString(bytes.substr(0, 20));
    }
    for (size_t length = 0; length < good.size(); ++length) {
        file = good.substr(0, length);
        EXPECT_EQ(load(), length % (good.size() / 3) == 0) << length; // whole rows
    }
    std::mt19937 random(7);
    for (int i = 0; i < 20000; ++i) {
        file = good;
        for (int changes = random() % 4; changes >= 0; --changes)
            file[random() % file.size()] = static_cast<char>(random());
        load();
    }
}

} // namespace
} // namespace zolt
