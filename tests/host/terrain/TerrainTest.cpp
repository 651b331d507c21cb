#include "host/terrain/Terrain.h"

#include "host/Host.h"
#include "host/art/Sprite.h"
#include "host/draw/MeshRenderer.h"
#include "host/scene/Template.h"
#include "host/store/Assets.h"

#include <gtest/gtest.h>

namespace zolt::host {
namespace {

using Square = GroundPlan::Square;

TEST(Terrain, WhatIsSeenIsWhatBlocksTheWay)
{
    Host::Start();
    const auto ground = Template::Read(
        "node a { Terrain { plan = Map/M003/Ground, floor = Materials/Floor, relief = Materials/Scenery } }",
        "test");
    const Terrain& terrain = *ground->Root().Clone().Get<Terrain>();
    const GroundPlan& plan = *terrain.plan;
    const auto isNear = [&](Vector3 point, Square wanted) {
        for (const float x : {-0.6f, 0.6f})
            for (const float y : {-0.6f, 0.6f})
                if (plan.At(Vector2{point.x + x, point.z + y}) == wanted) return true;
        return false;
    };
    int high = 0;
    int inTheWay = 0;
    for (const MeshRenderer* patch : terrain.Owner().GetAllInChildren<MeshRenderer>()) {
        const auto material = patch->SharedMaterial();
        ASSERT_TRUE(material == terrain.floor || material == terrain.relief) << "a theme can't find it";
        for (const MeshVertex& vertex : patch->mesh->vertices) {
            const Vector3 point = vertex.position;
            if (point.y < plan.HeightAt({point.x, point.z}) + 0.5f) continue;
            ++high;
            inTheWay += !isNear(point, Square::Rock) && !isNear(point, Square::Grass);
        }
    }
    EXPECT_GT(high, 0);
    EXPECT_EQ(inTheWay, 0);
    for (const Terrain::Plant& plant : terrain.Plants())
        ASSERT_EQ(plan.At(Vector2{plant.position.x, plant.position.z}), Square::Rock);
    Host::End();
}

TEST(Terrain, TheMinimapHasNorthAtTheTopAndEachHomeInItsColour)
{
    Host::Start();
    TestAssets assets;
    assets.files["Pond.txt"] =
        "\xEF\xBB\xBF" // some editors begin so
        "ground\n~~~~~~~~~~~~\n............\n############\nend\ngold 5\nlane 0 0 100 0 \n"
        "home 1 300 380\nhome 2 2700 380\n";
    assets.files["Pond.minimap"] = "plan = Pond";
    assets.files["Pond.sprite"] = "";
    const Texture& picture = *Sprite::Find("Pond")->texture;
    const auto channelAt = [&](int x, int y, size_t channel) {
        return picture.Pixels()[static_cast<size_t>(y * picture.Width() + x) * 4 + channel];
    };
    constexpr size_t kRed = 0, kBlue = 2;
    EXPECT_EQ(picture.Height(), picture.Width());
    EXPECT_LT(channelAt(6, 19, kBlue), 60);
    EXPECT_GT(channelAt(6, 28, kBlue), 140);
    EXPECT_GT(channelAt(4, 23, kBlue), 140);
    EXPECT_GT(channelAt(42, 23, kRed), 140);
    Host::End();
}

TEST(Terrain, AFaultyPlanIsRefused)
{
    for (const char* text : {"", "ground\n..\n.\nend", "ground\n..\n", "ground\n.\nend\nlane 1 2 3",
                             "ground\n.\nend\nhome 99999999999 1 1", "ground\n.\nend\nhome 1 1e99 1"})
        EXPECT_THROW(GroundPlan::Read(text, "plan"), FormatError) << text;
}

} // namespace
} // namespace zolt::host
