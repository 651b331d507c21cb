#include "core/settings/QualityController.h"
#include "base/text/Format.h"
#include "core/CoreComponents.h"
#include "core/events/Raise.h"
#include "core/settings/SetQualitySetting.h"
#include "host/Host.h"
#include "host/draw/MeshRenderer.h"
#include "host/draw/RenderQuality.h"
#include "host/scene/Template.h"
#include "tests/support/RunTest.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

class QualityControllerTest : public RunTest
{
protected:
    QualityControllerTest() { RegisterCoreComponents(); }
    ~QualityControllerTest() override { QualityControllerMgr::SetGameQuality(EGameQuality::Medium); }

    static host::Node& Make(std::string_view fields)
    {
        const std::string text =
            Format("node thing {{ node high {{}} node low {{}} QualityController {{ HighNodes = high, "
                   "veryLowNodes = low, {0} }} }}",
                   fields);
        return host::Template::Read(text, "test")->Root().Clone();
    }
};

TEST_F(QualityControllerTest, PartsAreShownByTheQuality)
{
    host::Node& unit = Make("m_EffectType = Character");
    host::Node& scenery = Make("m_EffectType = Scene");
    const auto shown = [](host::Node& thing, EGameQuality quality) {
        QualityControllerMgr::SetGameQuality(quality);
        std::string names;
        for (const auto& part : thing.Children())
            if (part->IsActive()) names += part->Name() + " ";
        return names;
    };
    EXPECT_EQ(shown(unit, EGameQuality::High), "high low ");
    EXPECT_EQ(shown(unit, EGameQuality::Medium), "low ");
    EXPECT_EQ(shown(scenery, EGameQuality::Medium), "high low ");
    EXPECT_EQ(shown(scenery, EGameQuality::VeryLow), "");
    EXPECT_EQ(shown(scenery, EGameQuality::Low), "low ");
}

TEST_F(QualityControllerTest, AThingForHighQualityGoesForGood)
{
    host::Node& thing = Make("Quality = High");
    EXPECT_FALSE(thing.IsActive());
    thing.SetActive(true); // as a pool does
    EXPECT_FALSE(thing.IsActive());
    QualityControllerMgr::SetGameQuality(EGameQuality::High);
    EXPECT_FALSE(thing.IsActive());
}

TEST_F(QualityControllerTest, OneLightShinesWithRealShadowsAndAnotherWithout)
{
    const host::Node& lamp = Make("mLightObjects = high low");
    for (const bool hasRealShadows : {true, false}) {
        Raise(events::UpdateQualityLight, hasRealShadows);
        EXPECT_EQ(lamp.Find("high")->IsActive(), hasRealShadows);
        EXPECT_EQ(lamp.Find("low")->IsActive(), !hasRealShadows);
    }
}

TEST_F(QualityControllerTest, OneMaterialServesEveryQuality)
{
    host::Node& thing = Make("");
    auto& renderer = thing.Add<host::MeshRenderer>();
    const auto fine = std::make_shared<host::Material>();
    const auto plain = std::make_shared<host::Material>();
    auto& controller = *thing.Get<QualityController>();
    controller.mMaterials = {fine};
    QualityControllerMgr::SetGameQuality(EGameQuality::Low);
    EXPECT_EQ(renderer.SharedMaterial(), fine);
    controller.mMaterials.push_back(plain);
    QualityControllerMgr::SetGameQuality(EGameQuality::Low);
    EXPECT_EQ(renderer.SharedMaterial(), plain);
}

TEST_F(QualityControllerTest, DevelopersChangeThePainterWhileTheGameRuns)
{
    auto& setting = host::Node::Create("developer").Add<SetQualitySetting>();
    using Settings = std::vector<std::string>;
    EXPECT_EQ(setting.settings, (Settings{"smoothSamples", "4", "shadowDistance", "60", "pointLights", "4"}));
    setting.settings = {"pointLights", "many", "unknown", "1", "shadowDistance", "12.5"};
    setting.Modified = true;
    host::Host::Step(0.1);
    EXPECT_EQ(host::renderQuality.shadowDistance, 12.5f);
    EXPECT_EQ(setting.settings,
              (Settings{"smoothSamples", "4", "shadowDistance", "12.5", "pointLights", "4"}));

    setting.ModifiedLevel = true;
    host::Host::Step(0.1);
    EXPECT_EQ(host::renderQuality.smoothSamples, 1);
    EXPECT_FALSE(setting.Modified || setting.ModifiedLevel);
}

TEST_F(QualityControllerTest, AnimationsBelowItPlayAtTheHighestQualityOnly)
{
    const auto scenery = host::Template::Read(
        "node scenery { QualityControllerAnimation {} node flag { Animation {} } }", "test");
    const auto& flag = *scenery->Root().Clone().Child(0).Get<host::Animation>();
    EXPECT_FALSE(flag.IsEnabled());
    QualityControllerMgr::SetGameQuality(EGameQuality::High);
    EXPECT_TRUE(flag.IsEnabled());
    EXPECT_FALSE(flag.Owner().isStatic);
}

} // namespace
} // namespace zolt
