#include "host/system/Device.h"

#include "tests/support/TestFolder.h"

#include <gtest/gtest.h>

namespace zolt::host {
namespace {

TEST(Device, KeepsItsIdOverRestarts)
{
    const TestFolder folder;
    const Device first = Device::Detect();
    Settings::Reload();
    EXPECT_EQ(Device::Detect().uniqueId, first.uniqueId);
    EXPECT_EQ(first.uniqueId.size(), 32u);
    EXPECT_GT(first.memoryMegabytes, 0);

    Settings::SetInt("DeviceId", 5);
    EXPECT_EQ(Device::Detect().uniqueId.size(), 32u) << "a damaged id is replaced";

    const TestFolder otherInstallation;
    EXPECT_NE(Device::Detect().uniqueId, first.uniqueId);
}

TEST(Device, ReadsTheLanguageOfTheLocale)
{
    const TestFolder folder;
    for (const auto& [locale, language] : {std::pair{"de_DE.UTF-8", Language::English},
                                           {"zh_TW", Language::Chinese},
                                           {"C.UTF-8", Language::English}}) {
        setenv("LC_ALL", locale, 1);
        EXPECT_EQ(Device::Detect().language, language) << locale;
    }
    unsetenv("LC_ALL");
}

} // namespace
} // namespace zolt::host
