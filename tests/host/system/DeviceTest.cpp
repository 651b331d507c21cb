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

    const TestFolder otherInstallation;
    EXPECT_NE(Device::Detect().uniqueId, first.uniqueId);
}

} // namespace
} // namespace zolt::host
