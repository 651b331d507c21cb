#include "app/scripts/UtilForLua.h"

#include "host/draw/Camera.h"
#include "host/ui/RectTransform.h"
#include "tests/support/RunningMatch.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

class UtilForLuaTest : public testing::Test, public RunningMatch
{
protected:
    void SetUp() override { ASSERT_TRUE(Begin()) << Errors(); }
};

TEST_F(UtilForLuaTest, FindsUnitsAndFliesBetweenThem)
{
    RunFrames(3);
    RunScript(R"(
        local util = UtilForLua
        assert(util.IsInUnitArea(1, 2, 5) and not util.IsInUnitArea(1, 6, 5) and not util.IsInUnitArea(1, 0, 500))
        assert(util.IsUnitInHome(1, 100) and not util.IsUnitInHome(1, 0) and util.IsUnitInHome(-1, 0))
        assert(util.GetUnitWithID(5000) == nil and not pcall(util.GetWorldPostion2UI, nil))
        local head = util.GetWorldPostion2UI(util.GetUnitWithID(1))
        assert(math.abs(head.x - 640) < 5 and head.y > 360 and head.y < 720)

        icon = Node.Create("Icon")
        assert(not pcall(util.PlayerIconEffect, icon, 0.5, 1, 5000))
        util.PlayerIconEffect(icon, 0.5, 2, 1, function() arrived = icon.position end)
    )");
    RunFrames(20);
    RunScript("assert(math.abs(arrived.x - 640) < 5)");
}

TEST_F(UtilForLuaTest, DescribesItems)
{
    RunScript(R"(
        local util, item = UtilForLua, ItemTableMgr.Get():GetItemTable(Util.String2ID("I501"))
        for _, unknown in ipairs {"plain", "ZZZZ,CoolDown", "H1,CoolDown", "法术,CoolDown"} do
            assert(util.GetValue(unknown) == "", unknown)
        end
        assert(util.GetValue("H101,CoolDown") ~= "" and util.GetValue("item:I501") == LanguageString.GetString(item.iNameKey))
        local text = util.GenerateItemDesData(item)
        assert(text:find("\n[GOLD] " .. item.iBuyGold .. "\n\n", 1, true) and not text:find("{"), text)
        local potion = ItemTableMgr.Get():GetItemTable(Util.String2ID("I401"))
        text = util.GenerateItemOriginData(potion.iItemDescKey)
        assert(text:find("^[^\n]*%d[^\n]*\n冷却：%d") and not text:find("消耗"), text) -- it costs no mana
        assert(UIItemButton.GenerateTouchTipData(potion):find(text, 1, true))
        text = util.GenerateWishLevelData(1, 0, 7)
        assert(text:find("7") and not text:find("{") and #util.GenerateWishLevelData(1, -1, 7) < #text, text)
    )");
    EXPECT_EQ(Errors(), "");
}

TEST_F(UtilForLuaTest, WorksOnNodesAndRefusesThoseThatAreGone)
{
    RunScript(R"(
        local util, node = UtilForLua, Node.Create("Node")
        util.SetLocalRotation(node, 0, 90, 0)
        assert(math.abs(node.Forward.x - 1) < 0.001)
        assert(not util.HasComponent(node, "Camera") and util.GetRootPanel("UINothing") == nil)
        assert(util.AddParticleEffect(nil, "x") == nil and not pcall(util.AddParticleEffect, node, "Missing"))
        for scale = 1, 2 do util.PlayParticleEffect(node, "UI_suoding", scale) end
        local effect = node:Find("UI_suoding")
        assert(node:ChildCount() == 1 and effect.isActive and effect.localScale.y == 2)
        assert(not effect:GetComponent("ParticleSystem").playsWhenEnabled)

        local image = node:AddComponent("Image")
        assert(util.GetTouchListener(node, image, 0.5).Active and util.GetTouchListener(node, nil, 0.5) == nil)
        node:Destroy()
        assert(not pcall(util.SetPosition, node, 1, 2, 3))
        util.TweenLinerPath(node, Vector3(0, 0, 0), Vector3(1, 1, 1), 1)
    )");
}

TEST_F(UtilForLuaTest, ATitleShowsUntilItsBodyIsWellOffTheScreen)
{
    RunFrames(3);
    const host::Camera* camera = host::Camera::Main();
    host::Node& body = host::Node::Create("Body");
    auto& parent = host::Node::Create("Titles").Add<host::RectTransform>();
    auto& title = host::Node::Create("Title", &parent.Owner()).Add<host::RectTransform>();
    for (const auto& [x, isShown] : {std::pair(-101.0f, false), {-99.0f, true}}) {
        body.SetPosition(camera->ScreenToWorld({x, 300, 20}) - Vector3{0, 2, 0});
        UtilForLua::SetPlayerTitlePos(&body, &title, 2, parent, camera);
        EXPECT_EQ(title.Owner().IsActive(), isShown) << x;
    }
    EXPECT_NEAR(title.AnchoredPosition().y, 300, 0.5f);
}

} // namespace
} // namespace zolt
