#include "actors/effects/AnimateTiledTexture.h"
#include "actors/effects/Distortion.h"
#include "actors/effects/LineRender.h"
#include "actors/effects/SmallEffects.h"
#include "actors/effects/SuperParticle.h"
#include "actors/effects/Trails.h"
#include "actors/effects/UVScale.h"
#include "core/pools/ObjectPoolManager.h"

#include "tests/actors/ActorsFixture.h"

namespace zolt {
namespace {

class EffectsTest : public ActorsFixture
{
protected:
    static host::Material& MaterialOf(const host::Node& node)
    {
        return *node.Get<host::Renderer>()->SharedMaterial();
    }
};

TEST_F(EffectsTest, AChainBendsByItsTypeAndFollowsEndsThatHaveMoved)
{
    files["Chain.node"] = "node a { LineRender { material = Plain, Segments = 0 1 0 0.5 } node link {} }";
    const int chain = Add("Chain");
    const auto& points = ObjectOf(chain).Get<host::LineRenderer>()->Positions();
    for (const auto& [target, shown] : {std::pair{4.0f, 4.0f}, {4.04f, 4.0f}, {4.06f, 4.06f}}) {
        Actors::ChainLineTo(chain, {}, {target, 0, 0}, 0);
        Run();
        ASSERT_EQ(points.size(), 3u);
        EXPECT_AT(points[1], shown / 2, 1, 0);
    }
    Actors::ChainLineTo(chain, {}, {1, 0, 0}, 10);
    Run();
    EXPECT_EQ(ObjectOf(chain).Child(0).Get<host::LineRenderer>()->Positions().size(), 2u);
}

TEST_F(EffectsTest, ALineFromTheReadyPoolDraws)
{
    LineRenderManege::CreateInstance();
    host::Node& line = need(ObjectPoolManager::Instance().Get("Draw3DLine"), "a line");
    line.Get<LineRender>()->LineTo({}, {1, 0, 0});
    Run();
    EXPECT_EQ(line.Get<host::LineRenderer>()->Positions().size(), 2u);
}

TEST_F(EffectsTest, ATrailIsCutByAJump)
{
    host::Node& node = Make("node a { TrailRenderer {} Q7TrailRender {} }");
    for (const auto& [x, points] : {std::pair{0.0f, 1u}, {9.0f, 2u}, {20.0f, 1u}}) {
        node.SetPosition({x, 0, 0});
        Run(0.05);
        EXPECT_EQ(node.Get<host::TrailRenderer>()->PointCount(), points) << x;
    }
}

TEST_F(EffectsTest, ABladeLeavesABandWhileItsHiltMoves)
{
    host::Node& blade = Make("node a { WeaponTrail { StartPointer = ., EndPointer = Tip, MaxNumberOfPoints = "
                             "3 } node Tip { position = 0 1 0 } }");
    WeaponTrail& trail = *blade.Get<WeaponTrail>();
    for (const float x : {0.0f, 1.0f, 2.0f, 3.0f, 4.0f}) {
        blade.SetPosition({x, 0, 0});
        Run(0.05);
    }
    blade.Child(0).SetLocalPosition({0, 5, 0});
    Run(0.05);
    ASSERT_EQ(trail.GetShape().mesh->vertices.size(), 6u);
    EXPECT_AT(trail.GetShape().mesh->vertices.back().position, 4, 1, 0);
    Run(1.1);
    EXPECT_EQ(trail.GetShape().mesh, nullptr);
}

TEST_F(EffectsTest, ASheetPlayedOnceBeginsWithItsSecondRow)
{
    host::Node& node = Make("node a { MeshRenderer { materials = Plain } AnimateTiledTexture { _playOnce = "
                            "true, IsRandom = false, _disableUponCompletion = true } }");
    node.Get<AnimateTiledTexture>()->Play();
    for (const Vector2 offset : {Vector2{0, 0.5f}, {0.5f, 0.5f}, {0, 0}, {0.5f, 0}}) {
        host::Host::Step(0.2);
        EXPECT_EQ(MaterialOf(node).TextureOffset(), offset);
    }
    host::Host::Step(0.2);
    EXPECT_FALSE(node.Get<host::Renderer>()->IsEnabled());

    Make("node b { MeshRenderer { materials = Plain } AnimateTiledTexture { _columns = 1, _rows = 1 } }")
        .Get<AnimateTiledTexture>()
        ->Play();
    Run(1); // ends, though there is no other cell to choose
}

TEST_F(EffectsTest, ASheetStopsAfterItsCycles)
{
    const host::Node& node = Make("node a { MeshRenderer { materials = Plain } UVSheetAnim { TileX = 4, "
                                  "TileY = 2, StartFrame = 5, Delay = 1, Cycles = 2 } }");
    Run();
    EXPECT_EQ(MaterialOf(node).TextureOffset(), (Vector2{0.25f, 0}));
    Run(3);
    EXPECT_FALSE(node.Get<UVSheetAnim>()->IsEnabled());
    EXPECT_EQ(MaterialOf(node).TextureOffset(), (Vector2{0.75f, 0}));
}

TEST_F(EffectsTest, ADistortionKeepsItsPageWhenAnotherGoes)
{
    Make("node Heat { Camera {} DistortionManage {} }");
    host::Node& first = Make("node a { MeshRenderer { materials = Plain } Distortion { DistorForce = 1 } }");
    const host::Node& second =
        Make("node b { MeshRenderer { materials = Plain } Distortion { DistorForce = 2 } }");
    Run();
    first.Destroy();
    Run();
    const auto page = static_cast<size_t>(MaterialOf(second).Get<float>("_PageIndex"));
    EXPECT_EQ(host::Material::Globals().Get<std::vector<Vector4>>("_DistortionInfo").at(page - 1).x, 2);
}

TEST_F(EffectsTest, ASectorOpensAsItsMarkSays)
{
    host::Node& mark = Make("node a { DrawSectorSolid {} UVScale { Type = Sector, Inside = . } }");
    mark.Get<UVScale>()->SetSector_Inside(180, 0, 2, 0);
    Run();
    const auto mesh = mark.Find("shanxing")->Get<host::Renderer>()->GetShape().mesh;
    EXPECT_EQ(mesh->groups[0].size(), 22 * 3u);
    EXPECT_AT(mesh->vertices.at(1).position, -2, 0, 0);
    EXPECT_AT(mesh->vertices.at(12).position, 0, 0, 2);
}

TEST_F(EffectsTest, ABulkMeshHoldsAsManyCopiesAsFit)
{
    const std::vector shapes{std::make_shared<host::Mesh>()};
    EXPECT_EQ(SuperParticle::BulkMesh(shapes).mesh(), nullptr);
    shapes[0]->vertices.resize(100);
    EXPECT_EQ(SuperParticle::BulkMesh(shapes).copyCount(), 655u);
    EXPECT_EQ(SuperParticle::BulkMesh({}).mesh()->vertices.size(), 32768u);
}

} // namespace
} // namespace zolt
