#include "feed/records/ShowRecords.h"
#include "host/draw/Camera.h"
#include "host/store/Assets.h"
#include "tests/host/UiScreen.h"
#include "ui/helpers/RTAtlas.h"
#include "ui/helpers/RectTransformEx.h"
#include "ui/helpers/UIEffect.h"
#include "ui/helpers/UIUtility.h"

namespace zolt {
namespace {

using HelpersTest = host::UiScreen;

std::shared_ptr<host::Sprite> WhiteIcon(int size)
{
    const auto sprite = std::make_shared<host::Sprite>();
    sprite->texture = std::make_shared<host::Texture>(size, size);
    sprite->texture->Clear({1, 1, 1, 1});
    sprite->rect = {0, 0, static_cast<float>(size), static_cast<float>(size)};
    return sprite;
}

TEST_F(HelpersTest, AnIconFillsItsOwnCellOnly)
{
    RTAtlas atlas(10, 4);
    const auto large = WhiteIcon(9), small = WhiteIcon(2);
    const auto cell = atlas.GetLoadSprite(large, 0);
    const auto whitePixels = [&] { return std::ranges::count(cell->texture->Pixels(), 255) / 4; };
    EXPECT_EQ(whitePixels(), 16);
    EXPECT_EQ(atlas.GetLoadSprite(large, 3), cell);
    EXPECT_EQ(atlas.GetLoadSprite(small, 0), cell);
    EXPECT_EQ(whitePixels(), 4);

    for (int i = 0; i < 3; ++i)
        atlas.GetLoadSprite(WhiteIcon(4), -1);
    EXPECT_EQ(atlas.GetLoadSprite(large, -1), large); // full
}

TEST_F(HelpersTest, AnItemShowsTheLongerOfItsTwoWaits)
{
    const std::tuple<int, uint32_t, int, std::optional<Cooldown>> cases[] = {
        {0, 9000, 0, {}},    {9000, 5000, 16000, {{0, 6000}}}, {9000, 9000, 16000, {{1000, 9000}}},
        {9000, 1000, 0, {}}, {9000, 5000, 0, {{1000, 5000}}},  {0, 90000, 10001, {{0, 1}}}};
    for (const auto& [lastUse, cooldown, validTime, expected] : cases) {
        SePureUnitItemInfo item;
        item.iLastUseTime = lastUse;
        item.iCoolDown = cooldown;
        item.iPackageValidTime = validTime;
        EXPECT_EQ(UIUtility::ItemCooldown(item, 10000), expected) << lastUse << " " << cooldown;
    }
}

TEST_F(HelpersTest, ItemNamesBreakByCharacters)
{
    EXPECT_EQ(UIUtility::RebuildItemName("一二三四(甲)(乙)"), "一二三四\n(甲)\n(乙)");
    EXPECT_EQ(UIUtility::RebuildItemName("一二三四五六七八九(甲)"), "一二三四五六七八\n九(甲)");
    EXPECT_EQ(UIUtility::RebuildItemName("一二三四五六七八九"), "一二三四五六七八九");
}

TEST_F(HelpersTest, RectanglesAreComparedAcrossScales)
{
    host::RectTransform& child = *AddBox("child", canvas, {10, 0}).GetRect();
    child.SetSizeDelta({10, 10});
    child.Owner().SetLocalScale({2, 2, 2});
    EXPECT_TRUE(RectTransformEx::ChildRectTransformContainPoint(*canvas.GetRect(), child, {19.9f, 9.9f}));
    EXPECT_FALSE(RectTransformEx::ChildRectTransformContainPoint(*canvas.GetRect(), child, {20, 0}));

    host::RectTransform& other = *AddBox("other", canvas, {200, 100}).GetRect();
    EXPECT_THROW(RectTransformEx::ChildRectTransformContainPoint(other, child, {}), MissingObject);
    other.SetPivot({0, 0});
    child.SetAnchoredPosition(RectTransformEx::SwitchToRectTransform(other, child));
    EXPECT_EQ(RectTransformEx::GetWorldCenterPos(child), other.ScreenBounds().Center());
}

TEST_F(HelpersTest, AFigureHasItsNameUpToTheEdgesOfTheScreen)
{
    auto& camera = host::Node::Create("eye").Add<host::Camera>();
    camera.fieldOfView = 90;
    host::Node& figure = host::Node::Create("figure");
    host::Node& plate = AddBox("name", canvas);
    for (const auto& [x, isShown] : {std::pair{19.0f, true}, {-19.0f, true}, {25.0f, false}}) {
        figure.SetPosition({x, 0, 10});
        UIUtility::Instance().GetTownUnitNamePos(&camera, &figure, 2, plate);
        EXPECT_EQ(plate.LocalScale().x > 0, isShown) << x;
    }
}

TEST_F(HelpersTest, APooledEffectComesBackAndOutlivesTheStoresCleaning)
{
    host::TestAssets assets;
    assets.files["Effect/Effect_UI/Ping.node"] = "node Ping { }";
    host::Node* first = UIEffect::CommomLoadGameObject("Ping");
    host::Assets::UnloadUnused();
    EXPECT_NE(UIEffect::CommomLoadGameObject("Ping"), first);
    UIEffect::CommonReleaseGameObject("Ping", *first);
    EXPECT_EQ(UIEffect::CommomLoadGameObject("Ping"), first);
    EXPECT_TRUE(first->IsActive());
    EXPECT_EQ(UIEffect::CommomLoadGameObject("Unknown"), nullptr);
}

} // namespace
} // namespace zolt
