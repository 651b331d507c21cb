#include "tables/Localization.h"

#include "host/EngineLog.h"
#include "host/TextAsset.h"

#include <gtest/gtest.h>

#include <map>

namespace zolt {
namespace {

TEST(LocalizationTest, TheFontIsKeptAndItsCharactersAreDrawnAhead)
{
    std::map<std::string, std::shared_ptr<host::Asset>> store;
    const Localization::Services before = Localization::CurrentServices();
    Localization::CurrentServices().load = [&](const std::string& path) { return store[path]; };
    const auto errors = [] {
        host::EngineLog::Clear();
        Localization::Init();
        return host::EngineLog::Entries().size();
    };

    EXPECT_EQ(errors(), 1u);
    const auto font = std::make_shared<host::Font>(std::vector{host::FontFace::FindInstalled("DejaVu Sans")},
                                                   host::Font::Kind::Plain);
    store["Fonts/MicrosoftYaHeiGB"] = font;
    EXPECT_EQ(errors(), 1u);
    EXPECT_EQ(Localization::kCurrFont, font);
    const auto characters = std::make_shared<host::TextAsset>();
    characters->bytes = "abc";
    store["Fonts/NormalUseChinese"] = characters;
    EXPECT_EQ(errors(), 0u);
    const uint32_t version = font->GetTexture()->Version();
    font->Draw('c', 32);
    EXPECT_EQ(font->GetTexture()->Version(), version); // it was there
    font->Draw('d', 32);
    EXPECT_NE(font->GetTexture()->Version(), version);

    Localization::CurrentServices() = before;
    Localization::kCurrFont = nullptr;
}

} // namespace
} // namespace zolt
