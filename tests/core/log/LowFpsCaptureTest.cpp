#include "core/log/LowFpsCapture.h"

#include "base/Singleton.h"
#include "base/flow/Clock.h"
#include "base/probe/FPS.h"
#include "base/probe/ZoltProfiler.h"
#include "core/CoreServices.h"
#include "host/Host.h"
#include "host/art/Picture.h"
#include "host/store/Files.h"
#include "tests/support/TestFolder.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

TEST(LowFpsCapture, SavesThePictureOfASlowMomentAtMostEveryFiveSeconds)
{
    const host::TestFolder folder;
    int frame = 0;
    CoreServices::Instance().isInRace = [] { return true; };
    BaseServices::Instance().profiledMatch = [&frame] { return ProfiledMatch{.gameFrameCount = frame}; };
    host::readScreen = [] { return std::make_shared<host::Texture>(4, 2); };
    LowFpsCapture::Instance().isEnabled = true;
    LowFpsCapture::Init();

    const auto isSaved = [&](int number) {
        return host::Files::Exists(host::Files::persistent + "/" + std::to_string(number) + ".jpg");
    };
    for (const double seconds : {6.0, 2.0, 4.0}) {
        ++frame;
        Clock::Advance(seconds);
        FPS::Instance().Update();
        host::Host::Step(0);
    }
    EXPECT_TRUE(isSaved(1));
    EXPECT_FALSE(isSaved(2));
    ASSERT_TRUE(isSaved(3));
    EXPECT_EQ(host::ReadPicture(host::Files::Read(host::Files::persistent + "/3.jpg"))->Width(), 4);

    host::Host::End();
    Singletons::EndAll();
    host::readScreen = nullptr;
}

} // namespace
} // namespace zolt
