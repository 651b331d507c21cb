#include "host/Host.h"
#include "tests/app/Seen.h"
#include "tests/app/panels/MatchWithPanels.h"

namespace zolt {
namespace {

class BackKey : public testing::Test, public MatchWithPanels
{
protected:
    void Open(std::string_view button)
    {
        Tap(Seen(button));
        RunFrames(10); // until it has slid in
    }
    void GoBack(int laterFrames = 10)
    {
        host::Input::PressKey(host::Key::Escape);
        RunFrames(1);
        host::Input::ReleaseKey(host::Key::Escape);
        RunFrames(laterFrames);
    }
};

TEST_F(BackKey, ClosesEachWindowFromTheTopBeforeItAsksAndQuits)
{
    ASSERT_TRUE(Begin()) << Errors();
    RunFrames(10);
    for (const auto& [button, window] : {std::pair{"UIWidgetPanel/BtShop", "UIShopPanel"},
                                         {"UIWidgetPanel/FightInfo", "UIRaceHeroPropertyPanel"}}) {
        Open(button);
        EXPECT_TRUE(Sees(window));
        GoBack();
        EXPECT_FALSE(Sees(window));
    }

    for (const char* button : {"UIMinimap/Zoom", "UIMinimap/BtnSet", "Settings/Leave"})
        Open(button);
    for (const char* window : {"KeptMatch", "UIMinimap/MaskEvent"}) {
        EXPECT_TRUE(Sees(window));
        GoBack();
        EXPECT_FALSE(Sees(window) || Sees("Notice"));
    }
    for (const int laterFrames : {3, 3, 18, 30}) // too soon to have read the question
        GoBack(laterFrames);
    EXPECT_TRUE(Sees("Notice") && !host::Host::IsQuitting());
    EXPECT_EQ(State(), GCS_RACE);
    GoBack();
    EXPECT_TRUE(host::Host::IsQuitting());
    EXPECT_EQ(Errors(), "");
}

TEST_F(BackKey, TheQuestionHoldsForAsLongAsItIsShown)
{
    ASSERT_TRUE(Begin()) << Errors();
    RunFrames(10);
    GoBack();
    int frames = 0;
    for (; Sees("Notice"); ++frames)
        RunFrames(1);
    GoBack();
    RunScript("Notice.Show('Ash is away')"); // in place of the question
    GoBack();
    EXPECT_FALSE(host::Host::IsQuitting());

    RunFrames(frames - 3);
    EXPECT_TRUE(Sees("Notice"));
    GoBack();
    EXPECT_TRUE(host::Host::IsQuitting());
}

} // namespace
} // namespace zolt
