#include "tables/texts/Localization.h"

#include "base/Error.h"
#include "host/store/Assets.h"
#include "host/system/EngineLog.h"
#include "tests/support/TestFolder.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace zolt {
namespace {

TEST(LocalizationTest, TheFontIsKeptAndItsCharactersAreDrawnAhead)
{
    host::Font::RegisterLoader();
    const host::TestFolder folder;
    host::TestAssets store;
    const auto errors = [] {
        host::EngineLog::Clear();
        Localization::Instance().Init();
        const auto entries = host::EngineLog::Entries();
        return std::ranges::count(entries, host::LogType::Error, &host::LogEntry::type);
    };

    EXPECT_EQ(errors(), 1);
    store.files["Fonts/MicrosoftYaHeiGB.font"] = "families = \"DejaVu Sans\"";
    EXPECT_EQ(errors(), 1);
    store.files["Fonts/NormalUseChinese.txt"] = "abc";
    EXPECT_EQ(errors(), 0);
    host::Font& font = need(Localization::Instance().kCurrFont.get(), "font");
    const uint32_t version = font.GetTexture()->Version();
    font.Draw('c', 32);
    EXPECT_EQ(font.GetTexture()->Version(), version); // it was there
    font.Draw('d', 32);
    EXPECT_NE(font.GetTexture()->Version(), version);
}

} // namespace
} // namespace zolt
