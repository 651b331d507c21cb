// The fog's texels, the map's geometry, and what the model tells its view.

#include "host/art/Picture.h"
#include "host/draw/Camera.h"
#include "host/window/DriverLeaks.h"
#include "host/window/Window.h"
#include "hud/minimap/FeMapFow.h"
#include "hud/minimap/FogTexels.h"
#include "hud/minimap/MinimapController.h"
#include "hud/minimap/MinimapGeometry.h"
#include "tests/match/ShownScene.h"

#include <gtest/gtest.h>

#include <map>
#include <set>

namespace zolt {

namespace {

TEST(Fog, CoversUnseenCellsOutsideTheOwnDisc)
{
    const FogGrid grid{.width = 21, .height = 9, .ownColumn = 1, .ownRow = 2};
    std::vector<uint8_t> vision(21 * 9), texels(vision.size() * 3, 0xFF);
    for (size_t cell = 0; cell < vision.size(); ++cell)
        vision[cell] = cell % 5 == 0 ? static_cast<uint8_t>(1 << cell % 8) : 0;
    BuildFogTexels(grid, vision, texels);

    for (size_t byte = 0; byte < texels.size(); ++byte) {
        const int column = static_cast<int>(byte / 3 % 21), row = 8 - static_cast<int>(byte / 3 / 21);
        const bool isNear = (column - 1) * (column - 1) + (row - 2) * (row - 2) <= 14;
        const bool isFogged = byte % 3 == 0 && !isNear && vision[static_cast<size_t>(row * 21 + column)] == 0;
        ASSERT_EQ(texels[byte], isFogged ? 115 : 0) << column << " " << row;
    }
}

TEST(Fog, LiesRoundTheMapAndBeginsSoftly)
{
    ShownScene scene;
    ShownScene::UseFog();
    const host::DriverLeaks ignored{};
    const host::Window window({.width = 64, .height = 64, .isHidden = true});
    host::Camera& camera = host::Node::Create("above").Add<host::Camera>();
    camera.Owner().SetDegrees({90, 0, 0});
    camera.isOrthographic = true;
    camera.orthographicSize = 8; // metres
    camera.clearColor = {1, 1, 1, 1};
    FeMapFow& fog = FeMapFow::Instance();
    ASSERT_TRUE(fog.InitMapFow());
    host::Host::Step(1); // the fade ends
    std::vector<uint8_t> northernHalf(fog.GetFowMapTexture()->Pixels().size());
    std::fill_n(northernHalf.begin(), northernHalf.size() / 2, kFogged);
    fog.GetFowMapTexture()->SetPixels(northernHalf);

    constexpr float kMap = 163.84f;
    constexpr int kClear = 255, kFog = 143;
    const struct
    {
        Vector2 edge;
        int right, up; // the way out of the map
        int inside;
    } cases[] = {{{0, 40}, -1, 0, kClear}, {{0, 120}, -1, 0, kFog},  {{kMap, 40}, 1, 0, kClear},
                 {{80, 0}, 0, -1, kClear}, {{80, kMap}, 0, 1, kFog}, {{0, 0}, -1, -1, kClear}};
    for (const auto& [edge, right, up, inside] : cases) {
        camera.Owner().SetPosition({edge.x, 20, edge.y});
        host::Host::Step(0.03);
        fog.RenderFow();
        const auto picture = host::readScreen();
        const auto lightAt = [&](int pixelsBeyond) {
            const int x = 32 + right * pixelsBeyond, y = 32 + up * pixelsBeyond;
            return int{picture->Pixels()[static_cast<size_t>(y * 64 + x) * 4]};
        };
        EXPECT_NEAR(lightAt(-30), inside, 2) << edge.x << " " << edge.y;
        EXPECT_NEAR(lightAt(2), kFog, 2) << edge.x << " " << edge.y;
        for (int pixel = -30; pixel < 2; ++pixel)
            EXPECT_NEAR(lightAt(pixel), lightAt(pixel + 1), 12) << edge.x << " " << edge.y << " " << pixel;
    }
}

TEST(MinimapGeometry, LeadsToTheMapAndBack)
{
    MinimapGeometry geometry = MinimapGeometry::Fitted({100, 50});
    EXPECT_LT(Distance(geometry.ToMap({0, 0}), Vector2{0, 119}), 0.01f);
    EXPECT_LT(Distance(geometry.ToMap({100, 50}), Vector2{476, 357}), 0.01f);
    EXPECT_LT(Distance(geometry.OfPart({100, 50}).ToMap({100, 50}), Vector2{476, 357}), 0.01f);
    EXPECT_LT(Distance(geometry.OfPart({50, 50}).ToMap({50, 50}), Vector2{476, 476}), 0.01f);

    geometry.roll = kPi;
    EXPECT_LT(Distance(geometry.ToMap({0, 0}), Vector2{476, 357}), 0.01f);
    geometry.lock = {7, 3};
    geometry.roll = 2;
    EXPECT_LT(Distance(geometry.ToGround(geometry.ToBox({30, 12})), Vector2{30, 12}), 0.01f);
}

struct RecordedView : MinimapView
{
    void AddObservationTarget(int id, uint32_t, int, Vector3, std::string_view) override
    {
        calls += Format("+{0} ", id);
        icons.insert(id);
    }
    void DelObservationTarget(int id) override
    {
        calls += Format("-{0} ", id);
        icons.erase(id);
    }
    void SetObservationTargetActive(int id, bool isActive) override { isShown[id] = isActive; }
    void ShowMonsterFlag(const MonsterPointConfig&, bool isOn) override { calls += isOn ? "on " : "off "; }

    std::string calls;
    std::set<int> icons;
    std::map<int, bool> isShown;
};

TEST(MinimapController, AUnitThatComesIntoBeingUnseenHasNoIcon)
{
    ShownScene scene;
    RecordedView view;
    ShownScene::UseFog();
    MinimapController& model = MinimapController::Instance();
    model.Init();
    model.OnGameStart(&view);
    scene.Add(300, "US11", 2, {4000, 0});
    scene.Add(301, "US01", 1);
    scene.Add(302, "US11", 2);
    BeShareUnitData fallen = ShownScene::Newcomer(2, "U101", 1);
    fallen.iChangeFlag |= BSUDCF_FLAG;
    fallen.iFlag = BUF_DEAD;
    scene.Send(fallen);
    EXPECT_EQ(view.isShown, (std::map<int, bool>{{2, false}, {300, false}, {301, true}, {302, true}}));
}

TEST(MinimapController, ABuildingThatStandsAgainHasItsIconAgain)
{
    ShownScene scene;
    RecordedView view;
    MinimapController& model = MinimapController::Instance();
    model.Init();
    model.OnGameStart(&view);
    ShownScene::Edit(UnitTableMgr::Get().GetTable(String2ID("B001"))).uiProperty |= UNIT_PROPERTY_REBORN;
    const GeUnit& tower = scene.Add(300, "B001", 2);
    const auto isShownAfter = [&](uint32_t flags) {
        scene.Send(tower, {.iChangeFlag = BSUDCF_FLAG, .iFlag = flags});
        scene.Run(600);
        model.Update();
        return view.isShown[300];
    };
    EXPECT_FALSE(isShownAfter(BUF_DEAD));
    EXPECT_TRUE(isShownAfter(0));
    view.SetObservationTargetActive(300, false); // by a script
    EXPECT_FALSE(isShownAfter(0));
}

/// A scene that passes on the sight of the minimap's points, as the match does.
class SceneWithPoints : public ShownScene
{
    void UpdateVisionCallBack(int unit, void* vision) override
    {
        MinimapController::Instance().UpdateVisionCallBack(unit, vision);
    }
};

TEST(MinimapController, ASoldierAlsoSeesWhileItIsTooFarAwayForTheScene)
{
    SceneWithPoints scene;
    RecordedView view;
    ShownScene::UseFog();
    MinimapController& model = MinimapController::Instance();
    model.OnGameStart(&view);
    constexpr Vector2 kPlace{10000, 8000};
    const auto isSeen = [&] {
        for (int pass = 0; pass < 60; ++pass) // the sight of each point has its turn
            model.Update();
        scene.Run();
        return IsInOwnSight(kPlace);
    };
    model.UpdateMapUnit({BSMPCF_TYPEID, 301, static_cast<int>(String2ID("US01")), 1, kPlace.x, kPlace.y});
    EXPECT_TRUE(isSeen());
    scene.Add(301, "US01", 1, kPlace - ShownScene::kMiddle);
    EXPECT_TRUE(isSeen());
    ShownScene::Units().PureDelUnit(301, true);
    EXPECT_TRUE(isSeen());
    model.UpdateMapUnit({BSMPCF_DELETE, 301});
    EXPECT_FALSE(isSeen());
}

TEST(MinimapController, PointsThatAreSentAnewAfterALostLinkTakeThePlaceOfTheOld)
{
    ShownScene scene;
    RecordedView view;
    MinimapController& model = MinimapController::Instance();
    model.OnGameStart(&view);
    const auto send = [&] {
        for (const auto& [id, type] : {std::pair(300, "U101"), {301, "US11"}})
            model.UpdateMapUnit({BSMPCF_TYPEID, id, static_cast<int>(String2ID(type)), 2, 8000, 8000});
    };
    send();
    model.RelinkBegin();
    send();
    EXPECT_EQ(view.calls, "+300 +301 -301 -300 +300 +301 ");
}

TEST(MinimapController, AMonsterThatGoesUnseenStaysUntilItsPlaceIsSeen)
{
    ShownScene scene;
    RecordedView view;
    RaceData().SetRaceMapID(String2ID("G101"));
    ShownScene::UseFog();
    MinimapController& model = MinimapController::Instance();
    model.OnGameStart(&view);
    const auto pass = [&] {
        scene.Run(600);
        model.Update();
    };

    const int wolf = static_cast<int>(String2ID("M101")), soldier = static_cast<int>(String2ID("US11"));
    model.UpdateMapUnit({BSMPCF_TYPEID, 300, wolf, 13, 8000, 8000});
    model.UpdateMapUnit({BSMPCF_TYPEID, 301, soldier, 2, 9000, 9000});
    model.UpdateMapUnit({BSMPCF_TYPEID | BSMPCF_DELETE, 301, soldier}); // listed already: passed over
    model.UpdateMapUnit({BSMPCF_DELETE, 300});
    pass();
    EXPECT_EQ(view.calls, "+300 +301 ");
    model.UpdateMapUnit({BSMPCF_TYPEID, 302, wolf, 13, 8000, 8000});
    model.UpdateMapUnit({BSMPCF_DELETE, 302});
    model.UpdateMapUnit({BSMPCF_TYPEID, 302, wolf, 13, 8000, 8000}); // it is back
    EXPECT_EQ(std::exchange(view.calls, {}), "+300 +301 +302 -302 +302 ");
    GeUnit& shownWolf = scene.Add(303, "M101", 13, {2000, 0});
    model.AddUnit(shownWolf);
    model.UpdateMapUnit({BSMPCF_DELETE, 303});
    model.AddUnit(shownWolf);
    EXPECT_EQ(std::exchange(view.calls, {}), "+303 -303 +303 ");

    model.UpdateMapUnit({BSMPCF_DELETE, 301});
    DllInterfaceMgr::SetGeMapData_NoWarFog(true);
    pass();
    pass();
    EXPECT_EQ(view.calls, "-301 -300 ");
}

TEST(MinimapController, MonstersThatComeBackHaveTheirIconsAgain)
{
    ShownScene scene;
    RecordedView view;
    RaceData().SetRaceMapID(String2ID("G101"));
    MinimapController& model = MinimapController::Instance();
    model.Init();
    model.OnGameStart(&view);
    for (const bool isPlaceSeen : {false, true}) { // between the two visits
        const std::set<int> pack = isPlaceSeen ? std::set{300, 301} : std::set{302, 303};
        const auto visit = [&] {
            for (const int id : pack)
                scene.Add(id, "M101", 13);
            EXPECT_EQ(view.icons, pack) << isPlaceSeen;
            for (const int id : pack)
                ShownScene::Units().PureDelUnit(id, true);
        };
        const auto see = [&] {
            scene.Run(600);
            model.Update();
            EXPECT_TRUE(view.icons.empty()) << isPlaceSeen;
        };
        for (const int id : pack)
            model.UpdateMapUnit({BSMPCF_TYPEID, id, static_cast<int>(String2ID("M101")), 13, 8000, 8000});
        visit();
        if (isPlaceSeen) see();
        visit();
        see();
    }
}

TEST(MinimapController, AMonstersDeathHidesOnlyTheFlagOfItsCamp)
{
    ShownScene scene;
    RecordedView view;
    ShownScene::UseFog();
    RaceData().FormulaInfo.InitConfigLevelExp(RaceData().GetRaceMapID());
    MinimapController& model = MinimapController::Instance();
    model.OnGameStart(&view);

    constexpr Vector2 kCamp = Vector2{3584, 7424} - ShownScene::kMiddle;
    constexpr Vector2 kLair = Vector2{4608, 11776};
    scene.Add(1, "U101", 1, kCamp);
    scene.Add(2, "U101", 1, kLair - ShownScene::kMiddle);
    model.UpdateMapUnit({BSMPCF_TYPEID, 301, static_cast<int>(String2ID("M201")), 13, kLair.x, kLair.y});
    GeUnit& wolf = scene.Add(300, "M101", 13, kCamp);
    model.AddUnit(wolf);
    scene.Send(wolf, {.iChangeFlag = BSUDCF_FLAG, .iFlag = BUF_DEAD});
    model.Update();
    EXPECT_EQ(std::exchange(view.calls, {}), "+301 off -300 ");

    for (const int id : {302, 303})
        model.UpdateMapUnit({BSMPCF_TYPEID, id, static_cast<int>(String2ID("M101")), 13, 3584, 7424});
    model.UpdateMapUnit({BSMPCF_DELETE, 303});
    scene.Run(600);
    model.Update();
    EXPECT_EQ(std::exchange(view.calls, {}), "-303 ") << "another wolf lives there";

    model.UpdateMapUnit({BSMPCF_DELETE, 301});
    EXPECT_EQ(view.calls, "-301 off ");
}

} // namespace

} // namespace zolt
