#include "hud/buttons/CooldownMasks.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

template<class Mask>
Mask& NewMask()
{
    host::Node& node = host::RectTransform::Create("Mask", nullptr).Owner();
    for (const char* image : {"CDBG", "CDFill", "CDFillLine"})
        host::RectTransform::Create(image, &node).Owner().Add<host::Image>();
    host::RectTransform::Create("CDText", &node).Owner().Add<host::Text>();
    Mask& mask = node.Add<Mask>();
    mask.InitUI();
    mask.InitState();
    return mask;
}

TEST(CooldownMask, RoundsItsSeconds)
{
    UICDMask& mask = NewMask<UICDMask>();
    const std::pair<int, const char*> cases[] = {{5000, "5"},  {3500, "4"},  {2500, "2"}, {1500, "2"},
                                                 {750, "0.7"}, {250, "0.2"}, {40, "0"},   {0, "0"}};
    for (const auto& [remaining, text] : cases) {
        mask.StartCD(5000 - remaining, 5000);
        EXPECT_EQ(mask.CdText->GetText(), text) << remaining;
        EXPECT_NEAR(mask.CdFill->FillAmount(), remaining / 5000.0, 1e-6);
    }
}

TEST(CooldownMask, CountsSecondsThenTenthsAndEndsBeyondItsTime)
{
    UICDMask& mask = NewMask<UICDMask>();
    int ends = 0;
    mask.CdOverCallback.Add([&] { ++ends; });
    mask.StartCD(2000);
    std::string seen;
    for (int step = 0; step < 13; ++step) {
        mask.OnUpdate(100);
        seen += mask.CdText->GetText() + " ";
    }
    EXPECT_EQ(seen, "2 2 2 2 2 2 2 2 2 1 0.9 0.8 0.7 ");
    mask.OnUpdate(700);
    EXPECT_TRUE(mask.IsCdRun());
    mask.OnUpdate(1);
    EXPECT_FALSE(mask.IsActive());
    EXPECT_EQ(ends, 1);

    mask.SetCDTime(9000, 5000);
    mask.ContinueCD(8000);
    EXPECT_EQ(mask.CurrentCdTime(), 1000);
    mask.ContinueCD(9000);
    EXPECT_EQ(ends, 2);
}

TEST(CooldownMask, AHandlerOfTheEndRestartsAllButACharge)
{
    const auto runsOn = [](CooldownMask& mask) {
        mask.CdOverCallback.Add([&mask] { mask.StartCD(500); });
        mask.StartCD(100);
        mask.OnUpdate(101);
        return mask.IsCdRun();
    };
    EXPECT_TRUE(runsOn(NewMask<UICDMask>()));
    EXPECT_TRUE(runsOn(NewMask<UICDMaskNoText>()));
    EXPECT_FALSE(runsOn(NewMask<UICDMaskPileSkill>()));
}

TEST(CooldownMask, AChargeFillsUpBehindItsLine)
{
    UICDMaskPileSkill& mask = NewMask<UICDMaskPileSkill>();
    mask.StartCD(3000, 4000);
    EXPECT_FLOAT_EQ(mask.CdFill->FillAmount(), 0.75f);
    EXPECT_NEAR(std::abs(mask.CdFillLine->Owner().LocalDegrees().z), 180, 0.01);
    EXPECT_EQ(mask.CurrentCdTime() + mask.TotalCdTime(), 0);
}

} // namespace
} // namespace zolt
