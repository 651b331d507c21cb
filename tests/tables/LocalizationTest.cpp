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
    std::string drawn;
    const Localization::Services before = Localization::CurrentServices();
    Localization::CurrentServices().load = [&](const std::string& path) { return store[path]; };
    Localization::CurrentServices().drawAhead = [&](host::Asset& font, std::string_view characters,
                                                    int size) {
        EXPECT_EQ(&font, Localization::kCurrFont.get());
        drawn = Format("{0} {1}", characters, size);
    };
    const auto errors = [] {
        host::EngineLog::Clear();
        Localization::Init();
        return host::EngineLog::Entries().size();
    };

    EXPECT_EQ(errors(), 1u);
    store["Fonts/MicrosoftYaHeiGB"] = std::make_shared<host::Asset>();
    EXPECT_EQ(errors(), 1u);
    EXPECT_NE(Localization::kCurrFont, nullptr);
    EXPECT_EQ(drawn, "");
    const auto characters = std::make_shared<host::TextAsset>();
    characters->bytes = "abc";
    store["Fonts/NormalUseChinese"] = characters;
    EXPECT_EQ(errors(), 0u);
    EXPECT_EQ(drawn, "abc 32");

    Localization::CurrentServices() = before;
    Localization::kCurrFont = nullptr;
}

} // namespace
} // namespace zolt
