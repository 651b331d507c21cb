#include "host/store/Settings.h"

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

TEST(Settings, AnUnreadableFileCountsAsEmpty)
{
    const TestFolder folder;
    for (const char* content : {"{\"count\": 1", "[1]"}) {
        Files::Write(Files::persistent + "/Settings.json", content);
        Settings::Reload();
        EXPECT_EQ(Settings::GetInt("count", 2), 2);
        Settings::SetInt("count", 3);
        EXPECT_EQ(Settings::GetInt("count"), 3);
    }
}

} // namespace
} // namespace zolt::host
