#include "core/files/FeFile.h"
#include "core/log/LocalArchive.h"

#include "core/files/ZipArchive.h"
#include "host/store/Files.h"
#include "tests/support/TestFolder.h"
#include "tests/support/ZipFile.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

std::span<const uint8_t> Bytes(std::string_view text)
{
    return {reinterpret_cast<const uint8_t*>(text.data()), text.size()};
}

TEST(FilesTest, AWrittenFileKeepsWhatStandsBehind)
{
    const host::TestFolder folder;
    const int first = FeFile::CreateFile("/saves/a.bin");
    EXPECT_TRUE(FeFile::WriteByteToFile(first, Bytes("12345")));
    EXPECT_TRUE(FeFile::CloseFile(first));
    EXPECT_FALSE(FeFile::WriteByteToFile(first, Bytes("6")));

    const int second = FeFile::CreateFile("saves/a.bin");
    EXPECT_EQ(second, first + 1);
    EXPECT_TRUE(FeFile::WriteByteToFile(second, Bytes("ab")));
    FeFile::CloseFile(second);
    EXPECT_EQ(FeFile::OpenExternalFile("saves/a.bin")->Content.Bytes(), "ab345");

    EXPECT_FALSE(FeFile::OpenExternalFile("saves/b.bin"));
    for (const int unknown : {-1, second + 1}) {
        EXPECT_FALSE(FeFile::CloseFile(unknown));
        EXPECT_FALSE(FeFile::WriteByteToFile(unknown, Bytes("x")));
    }
}

TEST(FilesTest, TheProductionLogBeginsAnewAndEndsWithItsFile)
{
    const host::TestFolder folder;
    const std::string file = LocalArchive::fullFileName();
    host::Files::Write(file, "of the last run");
    LocalArchive::Instance().WriteString("first\n");
    const std::string written = host::Files::Read(file);
    EXPECT_TRUE(written.ends_with("first\n"));
    EXPECT_EQ(written.find("last run"), written.npos);

    LocalArchive::Instance().DeleteLogFile();
    LocalArchive::Instance().WriteString("late");
    EXPECT_FALSE(host::Files::Exists(file));
}

TEST(FilesTest, NamesStayInsideTheirFolder)
{
    const host::TestFolder folder;
    host::Files::Write(folder.path + "/secret", "1");
    host::Files::Write(host::Files::persistent + "/saves/a", "2");
    for (const char* name : {"../secret", "/../secret", "saves/../../secret"}) {
        EXPECT_EQ(FeFile::CreateFile(name), -1) << name;
        EXPECT_FALSE(FeFile::OpenExternalFile(name)) << name;
    }
    EXPECT_TRUE(FeFile::OpenExternalFile("saves/../saves/a"));
}

TEST(FilesTest, WhatUnpacksToAHugeSizeIsRefused)
{
    const host::TestFolder folder;
    const std::string huge(65 << 20, 'a');
    WriteZipFile(folder.path + "/a.zip", {{"huge", huge}});
    EXPECT_THROW(ZipArchive(host::Files::Read(folder.path + "/a.zip")).Read("huge"), Error);
}

} // namespace
} // namespace zolt
