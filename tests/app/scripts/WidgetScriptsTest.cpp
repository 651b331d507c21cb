// The UI framework as scripts use it.

#include "base/text/Ids.h"
#include "devtools/tour/Sight.h"
#include "host/scene/Template.h"
#include "host/system/Input.h"
#include "script/CallLuaFunctions.h"
#include "tests/support/RunTest.h"
#include "tests/support/RunningMatch.h"
#include "tests/support/TestServer.h"
#include "ui/text/InlineText.h"
#include "ui/windows/UIManager.h"

#include <chrono>

namespace zolt {
namespace {

class WidgetScriptsTest : public RunTest
{
protected:
    void SetUp() override
    {
        ASSERT_TRUE(client.Start());
        client.RunScript(R"(heard = ""
            function teller(word) return function() heard = heard .. word .. " " end end
            function part(path, type) return page:Find(path):GetComponent(type) end)");
    }
    void TearDown() override { EXPECT_EQ(client.Errors(), ""); }

    /// The nodes lie over all pages; scripts have their parent as `page`.
    void Show(const std::string& nodes)
    {
        const std::string text =
            "node Page { fill = 0, Canvas { overridesSorting = true, sortingOrder = 29000 } Raycaster { }\n" +
            nodes + "\n}";
        page = &host::Template::Read(text, "test.node")
                    ->Root()
                    .Clone(&UIManager::Instance().kUICanvas()->Owner());
        Lua().Set("page", page);
    }
    void Tap(const char* path)
    {
        client.RunFrames(1);
        client.TapAt(sight::MiddleOf(*page->Find(path)), 1, 1);
    }
    static LuaMachine& Lua() { return LuaManage::Instance().mkLuaEnv(); }
    static std::string Heard()
    {
        const auto heard = Lua().Get<std::string>("heard");
        Lua().Set("heard", std::string());
        return heard;
    }

    RunningClient client;
    host::Node* page = nullptr;
};

TEST_F(WidgetScriptsTest, EventObjectsAreReplacedAlsoByTheirOwnListener)
{
    Show(R"(node S { size = 200 20, SliderEx { maxValue = 10 } }
            node T { size = 50 50, Graphic { } ToggleEx { } })");
    client.RunScript(R"(
        local slider, event = part("S", "SliderEx"), SliderEx.SliderEvent()
        slider.onValueChanged:Add(function() slider.onValueChanged = event end)
        slider.onValueChanged:Add(teller("old"))
        slider.value = 1
        event:Add(teller("new"))
        slider:Set(2)
        slider:Set(3, false)
        slider.onValueChanged = nil
        slider.value = 4

        local toggle = part("T", "ToggleEx")
        toggle.onClick:Add(teller("old"))
        toggle.onClick = ToggleEx.ToggleClickedEvent()
        toggle.onClick:Add(teller("click")))");
    Tap("T");
    EXPECT_EQ(Heard(), "new click ");
}

TEST_F(WidgetScriptsTest, ASliderRoundsBothValuesAndSurvivesItsParentAsAFill)
{
    Show(R"(node Box/S { size = * *, SliderEx { maxValue = 10 } }
            node Above { at = Center 0 30 20 20, Graphic { } Button { } })");
    client.RunFrames(1);
    client.RunScript(R"(
        local slider = part("Box/S", "SliderEx")
        slider.value, slider.value2, slider.wholeNumbers = 3.5, 2.5, true
        assert(slider.value == 4 and slider.value2 == 2)
        assert(slider:FindSelectableOnUp() == part("Above", "Button") and not slider:FindSelectableOnLeft())
        slider.fillRect2 = part("Box", "RectTransform")
        assert(part("Box", "RectTransform").anchorMax.x == 1)
        slider:SetDirection(SliderEx.Direction.TopToBottom, true)
        assert(slider.direction == SliderEx.Direction.TopToBottom and not slider:FindSelectableOnUp()))");
}

TEST_F(WidgetScriptsTest, AGuidesButtonAndAListenerPassTouchesOn)
{
    Show(R"(node Target { at = Left 0 0 50 50 }
            node Guide { size = 50 50, Graphic { } GuideMaskButton { } }
            node Relay { at = Right 0 0 50 50, Graphic { } })");
    client.RunScript(R"(
        target = QEngine.EventTriggerListener.Get(page:Find("Target"))
        target.onDown, target.onClick = teller("down"), teller("click")
        QEngine.EventTriggerListener.Get(page:Find("Relay")).onUp = function(event) target:OnPointerDown(event) end
        guide = part("Guide", "GuideMaskButton")
        guide.Target, guide.OnClickCallback, guide.OnUpCallback = target.node, teller("clicked"), teller("up"))");
    Tap("Relay");
    Tap("Guide");
    EXPECT_EQ(Heard(), "down click clicked ");
    client.RunScript("guide.CanDown, target.onClick = true, function(node) node:Destroy() end");
    Tap("Guide");
    Tap("Guide");
    EXPECT_EQ(Heard(), "down up clicked up clicked ");
}

TEST_F(WidgetScriptsTest, ATriggerAsksScriptsForItsWaitAndItsDoubleClick)
{
    Show("node Slot { size = 50 50 }");
    client.RunScript(R"(
        local trigger = UITouchTrigger.AddUiTouchTipsTrigger(page:Find("Slot"), part("Slot", "RectTransform"))
        trigger:Init()
        trigger.OnCheckWaitTime, trigger.OnCheckCanDoubleClick = function() return 0 end, function() return true end
        trigger.OnTrigger, trigger.OnCancelTrigger = teller("tip"), teller("cancel")
        trigger.OnDoubleClickAction = function(node) teller("double")() node:Destroy() end)");
    for (int i = 0; i < 3; ++i)
        Tap("Slot");
    EXPECT_EQ(Heard(), "tip cancel tip cancel double ");
}

TEST_F(WidgetScriptsTest, ALabelTakesItsKeysTextUnlessAScriptWasFirst)
{
    Show(R"(node [Known|Set] { active = false, ZoltText { TmpText = "stand-in", uiLangKey = 327762982200 } }
            node Unknown { ZoltText { TmpText = "stand-in", uiLangKey = 327762982201 } }
            node Hint { UIChatInputPlaceholder { } })");
    client.RunScript(R"(
        part("Set", "ZoltText").text = "mine"
        for path, text in pairs({ Known = "红方", Set = "mine", Unknown = "stand-in" }) do
            page:Find(path).isActive = true
            assert(part(path, "ZoltText").text == text, path)
        end
        part("Hint", "UIChatInputPlaceholder").OnEnableCallback = function(isShown) heard = tostring(isShown) end
        page:Find("Hint").isActive = false)");
    EXPECT_EQ(Heard(), "false");
}

TEST_F(WidgetScriptsTest, LinksAndPicturesOfRichTextsReachTheScripts)
{
    Show(R"(InlineManager { }
            node Loot { size = 60 30, InlineText { size = 24, text = "[Link|0|abc#一二]" } }
            node Story { at = Top 0 0 300 40, ZQText { size = 24 } })");
    Tap("Loot"); // the sample scripts ignore it
    client.RunScript(R"(
        LuaManage.Instance.OnLinkClick = function(type, payload) teller(type .. payload)() part("Loot", "InlineText").text = "" end
        local story = part("Story", "ZQText")
        story.text = "[0x02=UITex/Atlas/Common/gem][0x03|30=UI/Kit/Badge]"
        story.EmojiFillHandler = function(image) teller(image.node.name)() end
        story.CustomFillHandler = function(rect) teller(rect.node.name)() story.node:Destroy() end
        assert(story.preferredWidth >= 54)
        story:StartCoroutine(story:ShowImages()))");
    client.RunFrames(2);
    Tap("Loot");
    Tap("Loot");
    EXPECT_EQ(Heard(), "emoji_0 custom_0 0abc ");
}

TEST_F(WidgetScriptsTest, TheUtilitiesGiveTheirOutputs)
{
    client.RunScript(R"(
        unit = TownUnit(0, 0, 0, 0, 0)
        unit:AddNewActor(0, Util.String2ID("U102"), 0, 0, 0, 0, 0, 1, TownUnitType.TOWNUNIT_ANIM, nil))");
    client.RunFrames(10);
    Show(R"(node Icon { size = 10 20, Image { } UIIcon { } }
            node Eye { position = 0 0 -10, Camera { } }
            node Quake { Animation { clips = Animations/Camera/quake } }
            node Plate { size = 10 10 })");
    client.RunScript(R"(
        local utility = UIUtility.Instance
        local isChanged, color = UIUtility.SetColor(Color(0, 0, 0, 1), Color(1, 0, 0, 1))
        assert(isChanged and color.r == 1)
        assert(utility:GetLimitString("一二三", 2) == "一二" and UIUtility.GetStrArray({ "a", "b" }).Count == 2)
        assert(utility:GetUnitCountryName(1) .. utility:GetUnitCountryName_GuanDu(3) == "红方西境")
        assert(utility:LoadUITexSprite("MiniMap", "minimap_M003"))
        UIUtility.ClearRaycastResults(nil)

        local quake = part("Quake", "Animation")
        UIUtility.GetAnimationState(quake, "quake").speed = 2
        assert(UIUtility.GetAnimationState(quake, "quake").speed == 2 and not UIUtility.GetAnimationState(quake, "x"))

        local eye, plate = part("Eye", "Camera"), part("Plate", "RectTransform")
        unit:GetEngineActorObj().position = eye.node.position + Vector3(0, -2, 10)
        utility:GetTownUnitNamePos(eye, unit, 500, plate.node)
        utility:GetTownUnitNamePos(nil, unit, 2, plate.node)
        assert(not plate:UIIsActive())
        utility:GetTownUnitNamePos(eye, unit, 2, plate.node)
        assert(plate:UIIsActive() and plate:IsPointHit(Vector2(UIManager.Instance.ScreenWidth / 2, UIManager.Instance.ScreenHeight / 2)))

        part("Icon", "UIIcon"):SetWidth(30)
        local size = part("Icon", "RectTransform").sizeDelta
        assert(size.x == 30 and size.y == 20)
        FloxImage.DOFade(part("Icon", "Image"), 0.25, 0.1))");
    client.RunFrames(5);
    client.RunScript(R"(assert(part("Icon", "Image").color.a == 0.25))");
}

TEST_F(WidgetScriptsTest, OnlyAFetchedTextIsAnEvent)
{
    const auto answer = [](std::string status) {
        return "HTTP/1.1 " + status + "\r\nConnection: close\r\nContent-Length: 4\r\n\r\nbody";
    };
    host::TestServer server({answer("404 Not Found"), answer("200 OK")});
    client.RunScript(R"(function LuaEventDispatcher_dispatchEvent(event, text)
        if event == "news" then teller(text)() end end)");
    CallLuaFunctions::Init();
    Lua().Set("url", server.url);
    client.RunScript(R"(for _ = 1, 2 do UIUtility.Instance:GetHttpData(url, "news") end)");
    ASSERT_TRUE(client.RunUntil(
        [&] {
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
            return server.HasServed() && !Lua().Get<std::string>("heard").empty();
        },
        20000));
    client.RunFrames(5);
    EXPECT_EQ(Heard(), "body ");
}

TEST(UtilityScriptsTest, AnItemsActiveSkillIsASecondResult)
{
    RunningMatch match;
    ASSERT_TRUE(match.Begin());
    match.RunScript(R"(
        local function skillOf(id)
            return UIUtility.TryGetItemLastZhuDongSkillId(ItemTableMgr.Get():GetItemTable(Util.String2ID(id)))
        end
        local hasSkill, skill = skillOf("I401")
        assert(hasSkill and skill == Util.String2ID("K401") and not skillOf("I501")))");
}

TEST(ItemLinkTest, ALinkHasItsLevelsColourOrTheUsualOne)
{
    RunningMatch match;
    ASSERT_TRUE(match.Begin());
    host::Node& chat = host::Node::Create("chat").Add<InlineManager>().Owner();
    auto& text = host::RectTransform::Create("line", &chat).Owner().Add<InlineText>();
    const std::pair<std::string, std::string> cases[] = {{"2|5-7", "#FFC800FF"},
                                                         {Format("1|{0}-7", String2ID("W101")), "#00FF00FF"},
                                                         {"1|5", "#00da2e"},
                                                         {"2|13", "#00da2e"},
                                                         {"2|x", "#00da2e"}};
    for (const auto& [link, color] : cases) {
        text.SetText("[Link|" + link + "#Gem]");
        EXPECT_EQ(text.Parsed().output, "<color=" + color + ">[Gem]</color>") << link;
    }
}

} // namespace
} // namespace zolt
