#include "host/store/Files.h"

#include "base/Error.h"
#include "tests/support/FullDisk.h"
#include "tests/support/TestFolder.h"

#include <future>
#include <gtest/gtest.h>

namespace zolt::host {
namespace {

TEST(Files, AFailedWriteKeepsTheOldFile)
{
    const TestFolder folder;
    const std::string file = folder.path + "/new/folder/file";
    const std::string old("a\0b", 3);
    Files::Write(file, "much longer than what follows");
    Files::Write(file, old);
    EXPECT_EQ(Files::Read(file), old);

    {
        const FullDisk full;
        EXPECT_THROW(Files::Write(file, "new"), Error);
    }
    EXPECT_EQ(Files::Read(file), old);
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder.path + "/new/folder"), {}), 1);
}

TEST(Files, AFailedWriteSaysWhatIsInTheWay)
{
    const TestFolder folder;
    Files::Write(folder.path + "/file", "");
    try {
        Files::Write(folder.path + "/file/below/it", "");
        FAIL();
    } catch (const Error& error) {
        EXPECT_NE(std::string(error.what()).find("Not a directory"), std::string::npos) << error.what();
    }
}

TEST(Files, ThreadsMayWriteOneFileAtTheSameTime)
{
    const TestFolder folder;
    const std::string file = folder.path + "/file", whole(1'000'000, '.');
    std::vector<std::future<void>> writers;
    for (int writer = 0; writer < 8; ++writer)
        writers.push_back(std::async(std::launch::async, [&] { Files::Write(file, whole); }));
    for (std::future<void>& writer : writers)
        EXPECT_NO_THROW(writer.get());
    EXPECT_TRUE(Files::Read(file) == whole);
}

TEST(Files, OnlyFilesExistAndCanBeRead)
{
    const TestFolder folder;
    for (const std::string& path : {folder.path, folder.path + "/missing"}) {
        EXPECT_FALSE(Files::Exists(path));
        EXPECT_THROW(Files::Read(path), Error);
    }
}

TEST(Files, OpenedFilesKeepWhatIsNotOverwritten)
{
    const TestFolder folder;
    const std::string file = folder.path + "/file";
    Files::OpenOrCreate(file) << "abcdef";
    Files::OpenOrCreate(file) << "XY";
    EXPECT_EQ(Files::Read(file), "XYcdef");
}

TEST(Files, TextStreamsWriteAtOnceIntoAnEmptyFile)
{
    const TestFolder folder;
    const std::string file = folder.path + "/file";
    Files::Write(file, "the run before");
    std::ofstream text = Files::CreateText(file);
    text << "one";
    EXPECT_EQ(Files::Read(file), "one");
}

TEST(Files, KnowWhenTheyWereMade)
{
    const TestFolder folder;
    Files::Write(folder.path + "/file", "");
    EXPECT_LT(std::abs(Files::CreationTime(folder.path + "/file") - std::time(nullptr)), 60);
    EXPECT_THROW(Files::CreationTime(folder.path + "/none"), Error);
}

} // namespace
} // namespace zolt::host
