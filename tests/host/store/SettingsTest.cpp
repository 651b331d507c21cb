#include "host/store/Settings.h"

#include "base/Error.h"
#include "base/text/Format.h"
#include "tests/support/TestFolder.h"

#include <gtest/gtest.h>

namespace zolt::host {
namespace {

TEST(Settings, SurviveARestartOnceTheyAreSaved)
{
    const TestFolder folder;
    Settings::SetInt("count", -3);
    Settings::SetFloat("share", 1);
    Settings::SetText("name", "龙 \xFF");
    Settings::SetText("gone", "x");
    Settings::Delete("gone");
    Settings::Save();
    Settings::SetInt("count", 4);
    Settings::Reload();

    EXPECT_EQ(Settings::GetInt("count"), -3);
    EXPECT_EQ(Settings::GetFloat("share"), 1);
    EXPECT_TRUE(Settings::GetText("name").starts_with("龙 "));
    EXPECT_FALSE(Settings::Has("gone"));
    EXPECT_EQ(Settings::GetText("gone", "none"), "none");
    EXPECT_EQ(Settings::GetInt("name", 7), 7) << "a text is no number";
}

TEST(Settings, ADamagedFileIsPutAsideBeforeItIsReplaced)
{
    const TestFolder folder;
    const std::string file = Files::persistent + "/Settings.json";
    int number = 0;
    for (const char* content : {"{\"count\": 1", "[1, 2]", ""}) {
        SCOPED_TRACE(content);
        Files::Write(file, content);
        Settings::Reload();
        EXPECT_EQ(Settings::GetInt("count", 2), 2);
        Settings::SetInt("count", 3);
        Settings::Save();
        Settings::Reload();
        EXPECT_EQ(Settings::GetInt("count"), 3);
        EXPECT_EQ(Files::Read(Format("{0}/Settings.damaged-{1}.json", Files::persistent, ++number)), content);
    }
}

TEST(Settings, AFileThatCouldntBeReadIsntReplaced)
{
    const TestFolder folder;
    const std::string file = Files::persistent + "/Settings.json";
    std::filesystem::create_directories(Files::persistent);
    for (const bool isLink : {false, true}) {
        SCOPED_TRACE(isLink);
        if (isLink)
            std::filesystem::create_symlink("Settings.json", file); // fails as a folder without rights does
        else
            std::filesystem::create_directory(file); // as a file without rights does
        Settings::Reload();
        Settings::SetText("name", "Player");
        std::filesystem::remove(file);
        Files::Write(file, R"({"name": "Ann"})");
        EXPECT_THROW(Settings::Save(), Error);
        Settings::Reload();
        EXPECT_EQ(Settings::GetText("name"), "Ann");
        std::filesystem::remove(file);
    }
}

TEST(Settings, AFailedSaveIsRepeatedAtTheEnd)
{
    const TestFolder folder;
    Files::Write(folder.path + "/persistent", "a file where the folder should be");
    Settings::SetInt("count", 3);
    EXPECT_THROW(Settings::Save(), Error);
    std::filesystem::remove(folder.path + "/persistent");
    Host::End();
    EXPECT_EQ(Settings::GetInt("count"), 3);
}

} // namespace
} // namespace zolt::host
