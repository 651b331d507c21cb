#include "app/match/windows/MatchWindows.h"

#include "base/text/Ids.h"
#include "core/events/Raise.h"
#include "feed/model/GeDataMgr.h"
#include "host/draw/SpriteRenderer.h"
#include "host/scene/Template.h"
#include "hud/bars/WorldHUDPanel.h"
#include "hud/buttons/UISkillButtonBaseView.h"
#include "hud/minimap/UIMinimap.h"
#include "hud/status/UIWidgetPanel.h"
#include "panels/cards/DrawTable.h"
#include "panels/death/UIDeaDDetail.h"
#include "panels/kit/Items.h"
#include "panels/modes/UIShiQiPanel.h"
#include "panels/modes/UITaoLinRecord.h"
#include "panels/offers/UIRecommendPanel.h"
#include "panels/spectator/RacePlayersInfoPanel.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/RacehelpTable.h"
#include "tables/rows/UnitTable.h"
#include "tests/support/RunTest.h"
#include "tests/support/RunningMatch.h"
#include "ui/helpers/RenderOrder.h"
#include "ui/windows/ButtonView.h"
#include "ui/windows/UIConfig.h"
#include "ui/windows/UIManager.h"

#include <algorithm>

/// Windows whose templates were made by somebody else.
namespace zolt {
namespace {

int IdOf(std::string_view text) { return static_cast<int>(String2ID(text)); }

class TemplatesTest : public RunTest
{
protected:
    void SetUp() override
    {
        ASSERT_TRUE(client.Start());
        SetMap("M003");
    }

    static GeRaceData& Race() { return GeDataMgr::Instance().Race; }
    static void SetMap(std::string_view id) { Race().SetRaceMapID(IdOf(id)); }
    /// A node of a template. Windows that are opened later have what is done to it.
    static host::Node& In(std::string_view file, std::string_view path)
    {
        host::Node& root = need(host::Assets::Load<host::Template>(file).get(), "template").Root();
        return path.empty() ? root : need(Common::FindChild(&root, path), "node of a template");
    }

    /// Null if the window can't be bound to its template.
    UIBase* Open(std::string_view window)
    {
        UIManager& ui = UIManager::Instance();
        const auto& classes = MatchWindows::Instance().Classes();
        system = std::make_unique<UISystem>();
        system->Init(*ui.GetUIRootObject(), "UI/UIRace");
        system->goLayerRootTemplate = ui.kUICanvas()->Owner().Find("LayerRootTemplate");
        system->AddPanels(PanelLayer::Back,
                          std::array{*std::ranges::find(classes, window, &WindowType::name)});
        system->InitAllUI();
        return system->GetUI(window);
    }
    /// Tells the hub all that it can hear in a match.
    void UseHub()
    {
        auto& hub = static_cast<UIWidgetPanel&>(*system->GetUI("UIWidgetPanel"));
        Raise(events::SelfCampChange);
        Raise(events::SetAScore, 1);
        Raise(events::SetHeroKillNum, 1);
        Raise(events::SetPlayerSelfGold, 5);
        Raise(events::UpdatePlayerMVPScore, Race().GetLocalPlayerIndex());
        Raise(events::UI_New_Player_Map_Shop_Enter_Btn_Show, true);
        Raise(events::UIMinimap_SetMapMode, UIMM_Small, UIMM_Big);
        Raise(events::AddSurrenderMessage, 1u, 1);
        Raise(events::AddUIMapItem, Race().GetCurrentControlID(), 7, need(FindItem(IdOf("I501")), "item"));
        hub.ShowMapMechinismInfoUI();
        hub.SetMapMechanismInfo(0, "notice");
        hub.SetMapMechanismTimeCount(5000);
        hub.SetSwitchUIBtnInteractable(false);
        hub.HandleTask(IdOf("Q101"), 1, 0, 0, 0, 0);
        hub.ShowLevelRespawnUI(0, 5000, 0, 1);
        hub.UnitInterface().RecvShareData({});
        hub.OnUpdate(1000);
        client.RunFrames(1);

        hub.CloseMapMechanismInfo();
        hub.RemoveTask(IdOf("Q101"));
        hub.HideLevelRespawnUI();
        hub.OnFocus(false);
        hub.OnBeginReLink();
        hub.OnUpdate(1000);
    }
    void Close()
    {
        system->Finialize();
        client.RunFrames(1);
        host::EngineLog::Clear();
    }

    RunningMatch client;
    std::unique_ptr<UISystem> system;
};

TEST_F(TemplatesTest, SomeNodesMayBeMissing)
{
    struct Case
    {
        std::string_view window, missing;
        std::function<void(UIBase&)> use;
        std::string_view error = "", file = {};
    };
    const auto greet = [](UIBase& window) {
        for (const auto& [seat, hero] : {std::pair{0, "U101"}, {1, "U104"}}) {
            Race().GetRacePlayerData(seat)->iHeroTypeID = String2ID(hero);
            Race().GetRacePlayerData(seat)->iCamp = Race().GetSelfCamp();
        }
        Raise(events::UI_HeroGroupDialogPanel_Show);
        EXPECT_TRUE(window.IsVisible());
    };
    const Case cases[] = {
        {"UIBuffPanel", "DayNightBuffIcon",
         [](UIBase&) {
             UIConfig::Instance().HeroNeededDayNightBuffIconIDList = {IdOf("U101")};
             Race().GetRacePlayerData(0)->iHeroTypeID = String2ID("U101");
             Raise(events::OnGameLoad);
         }},
        {"UIMinimap", "StaticNode/ModelNode",
         [](UIBase& window) {
             static_cast<UIMinimap&>(window).Icons.AddObservationTarget(7, UNIT_CLASSTYPE_MONST, 1, {}, "");
         },
         "[Error] mIconMate is null\n"},
        {"UIHeroGroupDialogPanel", "Head_1", greet},
        {"UIHeroGroupDialogPanel", "Text_1", greet},
        {"UIShiQiPanel", "Value",
         [](UIBase& window) {
             Race().SetCampShiQi(SRPC_CAMPA, 25);
             static_cast<UIShiQiPanel&>(window).RefreshShiQiUI();
         }},
        {"UIHeroDeadPanel", "Kill_0/KillInfo/KillInfoItem0",
         [&](UIBase& window) {
             Race().SetDeathDamageInfo(0, {{{IdOf("U102"), {}, {{0, 5}}}}});
             window.gameObject->GetInChildren<UIDeaDDetail>(true)->Show(true);
             client.RunFrames(5);
             EXPECT_TRUE(window.FindChild("Kill_0/KillInfo/KillInfoItem1")->IsActive());
         }},
        {"UIWatchRacePanel", "RacePlayersInfoPanel_Left/Item",
         [](UIBase& window) {
             RacePlayersInfoPanel list;
             list.Init(*window.FindChild("RacePlayersInfoPanel_Left"), RacePlayersInfoPanel::SideType::Left,
                       {});
             EXPECT_FALSE(list.AddPlayerInfoItem(1));
         }},
        {"UIRecommendPanel", "Btn_1",
         [](UIBase& window) {
             auto& offer = static_cast<UIRecommendPanel&>(window);
             offer.SetUIRecommendButtonArrData(
                 need(GetRacehelpTableByMap(String2ID("U101"), String2ID("M003")), "wishes"));
             offer.Show();
             offer.Hide();
         },
         "[Error] UIRecommendPanel UI错误\n"},
        {"UIWatchGuanQiaWidgetPanel", "TaskPanel/extend_btn",
         [](UIBase&) { Raise(events::UI_RaceMissinInfo_Update, {.iSkillID = IdOf("Q101")}); },
         "UITipTaskList: MissingObject: missing: child \"extend_btn\" of "
         "UIBase/Canvas/UIRoot/Back/UIWatchGuanQiaWidgetPanel(Clone)/TaskPanel\n"},
        {"UISkillPanel", "Text_Back",
         [](UIBase& window) {
             auto button = BindView<UISkillButtonBaseView>(
                 *Common::CloneTemplate("UI/UIRace/SkillButton", window.gameObject.Get()));
             button.AddTPLisenter();
             button.ChangeTPText(true);
         },
         "", "UI/UIRace/TPText"},
        {"UIDrawCardPanel", "AutoGetBtn/Mask",
         [](UIBase& window) {
             window.gameObject->GetInChildren<UIDrawCardPanel_Sub2>(true)->BeginAutoGetCountDown({});
         }},
    };
    for (const Case& row : cases) {
        SCOPED_TRACE(std::string(row.window) + " " + std::string(row.missing));
        const std::string own = Format("UI/UIRace/{0}", row.window);
        In(row.file.empty() ? own : row.file, row.missing).Destroy();
        row.use(need(Open(row.window), "window"));
        client.RunFrames(2);
        EXPECT_EQ(client.Errors(), row.error);
        Close();
    }
}

TEST_F(TemplatesTest, TheHubDoesWithoutAnyOfItsNodes)
{
    const host::Node& root = In("UI/UIRace/UIWidgetPanel", "");
    host::Node& elsewhere = In("UI/Kit/CloseButton", "");
    for (const std::string_view map : {"M003", "G101"}) {
        SetMap(map);
        for (const host::RectTransform* rect : root.GetAllInChildren<host::RectTransform>(true)) {
            host::Node& node = rect->Owner();
            if (&node == &root) continue;
            SCOPED_TRACE(Format("{0}: {1}/{2}", map, node.Parent()->Name(), node.Name()));
            host::Node& parent = *node.Parent();
            const size_t place = node.SiblingIndex();
            node.SetParent(&elsewhere, false);

            ASSERT_TRUE(Open("UIWidgetPanel")) << client.Errors();
            EXPECT_LE(std::ranges::count(client.Errors(), '\n'), 2)
                << client.Errors(); // a button and a guest
            host::EngineLog::Clear();
            UseHub();
            EXPECT_EQ(client.Errors(), "");
            Close();

            node.SetParent(&parent, false);
            node.SetSiblingIndex(place);
        }
    }
}

TEST_F(TemplatesTest, ASkillsTouchAreaMayBeAGroup)
{
    host::Node& area = In("UI/UIRace/SkillButton", "btarea");
    area.Get<host::Graphic>()->Destroy();
    BindView<UISkillButtonBaseView>(In("UI/UIRace/SkillButton", ""));
    EXPECT_FALSE(area.Get<host::Graphic>()) << "it would cover the icon";
}

TEST_F(TemplatesTest, AnyComponentBelowTheRootMayBeMissing)
{
    for (const WindowType& type : MatchWindows::Instance().Classes()) {
        host::Node& root = In(Format("UI/UIRace/{0}", type.name), "");
        std::vector<host::Component*> parts = root.GetAllInChildren<host::Component>(true);
        std::erase_if(parts, [&](const host::Component* part) { return &part->Owner() == &root; });
        std::ranges::stable_partition(parts, [](const host::Component* part) { // others stand on them
            return dynamic_cast<const host::RectTransform*>(part) == nullptr;
        });
        for (host::Component* part : parts) {
            const std::string name = Format("{0} of {1}", part->Type().Name(), part->Owner().Name());
            part->Destroy();
            const bool isOpen = Open(type.name) != nullptr;
            const std::string errors = client.Errors();
            Close();
            if (errors.find("ScriptError") != errors.npos) break; // the scripts have their own needs
            ASSERT_TRUE(isOpen) << type.name << " without the " << name << ": " << errors;
        }
    }
}

TEST_F(TemplatesTest, NodesMayLieInFurtherGroups)
{
    const std::pair<std::string_view, std::string_view> cases[] = {
        {"UIWidgetPanel", "Surrender/SurrenderTxt"},
        {"UIHeroDeadPanel", "DeadInfo/BtnBuy"},
        {"UIRaceHeroPropertyPanel", "PropertyPanel/OneScrollView/ItemContainer"},
        {"UIMinimap", "MapBox/JumpImage"},
    };
    for (const auto& [window, path] : cases) {
        host::Node& node = In(Format("UI/UIRace/{0}", window), path);
        node.SetParent(&host::Node::Create("Group", node.Parent()), false);
        EXPECT_TRUE(Open(window)) << client.Errors();
        Close();
    }
}

TEST_F(TemplatesTest, WindowsHideWhatTheyCopyOrShowLater)
{
    const std::pair<std::string_view, std::string_view> cases[] = {
        {"UIRaceHeroPropertyPanel", "PropertyItemBase"},
        {"UIRaceHeroPropertyPanel", "HeroPanel/TwoScrollView/Container"},
        {"UIMinimap", "StaticNode/IconBg"},
        {"UIWidgetPanel", "UnitInterfacePanel/SkillCastBar"},
        {"UIWidgetPanel", "Button/BaoXiang"},
        {"UIWidgetPanel", "LevelRespawnPanel"},
        {"UIWidgetPanel", "MapMechanismInfo"},
        {"UIBuffPanel", "DayNightBuffIcon"},
        {"UIGameEndPanel", "UI_TaskFinish"},
    };
    for (const auto& [window, path] : cases) {
        In(Format("UI/UIRace/{0}", window), path).SetActive(true);
        EXPECT_FALSE(need(Open(window), "window").FindChild(path)->IsActive()) << path;
        Close();
    }
}

TEST_F(TemplatesTest, WhatShowsADraggedItemMayBeInactive)
{
    for (const std::string_view path :
         {"UIRacePickItemPanel/DragIcon", "UIRacePickItemPanel/BG/Sell/Border"}) {
        In("UI/UIRace/UIWidgetPanel", path).SetActive(false);
        EXPECT_TRUE(need(Open("UIWidgetPanel"), "window").FindChild(path)->IsActive()) << path;
        Close();
    }
}

TEST_F(TemplatesTest, AnErrorNamesTheMissingNode)
{
    const std::array<std::string_view, 3> cases[] = {
        {"UIRaceInfoPanel", "Info/PurpleHorn_base", "Text1"},
        {"UIDrawCardPanel", "Sub3", "Card2"},
        {"UISkillPanel", "AddSkillPointButton", "Text"},
    };
    for (const auto& [window, parent, child] : cases) {
        In(Format("UI/UIRace/{0}", window), Format("{0}/{1}", parent, child)).Destroy();
        EXPECT_FALSE(Open(window));
        EXPECT_EQ(
            client.Errors(),
            Format("{0}: MissingObject: missing: child \"{2}\" of UIBase/Canvas/UIRoot/Back/{0}(Clone)/{1}\n",
                   window, parent, child));
        Close();
    }
}

TEST_F(TemplatesTest, AButtonMayHaveItsPictureOnAChild)
{
    const std::pair<std::string_view, std::string_view> cases[] = {
        {"UITuoGuanPanel", "BtnTuoGuan"},
        {"GuaJiPanel", "BtnAgree"},
        {"UISelectRelivePoint", "BtnOk"},
        {"UIHeroDeadPanel", "BtnBuy"},
        {"UITaoLinWatch", "BtnExit"},
        {"UIZhuJiuPanel", "BtnHelp"},
        {"UIMinimap", "Zoom"},
        {"UIWidgetPanel", "SwitchUIBtn"},
    };
    for (const auto& [window, name] : cases) {
        SCOPED_TRACE(window);
        host::Node& old = In(Format("UI/UIRace/{0}", window), name);
        host::Node& button = In("UI/Kit/CloseButton", "").Clone(old.Parent());
        button.SetName(name);
        while (old.ChildCount() > 0)
            old.Child(0).SetParent(&button, false);
        old.Destroy();

        const UIBase& opened = need(Open(window), "window");
        const auto view = BindView<ButtonView>(need(opened.FindChild(name), "button"));
        EXPECT_EQ(view.picture->Owner().Name(), "Icon");
        EXPECT_FALSE(view.root->Get<host::Image>());
        view.SetUsable(false);
        client.RunFrames(2);
        EXPECT_FALSE(host::Canvas::CanBeTouched(*view.root));
        EXPECT_EQ(client.Errors(), "");
        Close();
    }
}

TEST_F(TemplatesTest, TheForestsRecordNeedsNoCanvasOfItsOwn)
{
    SetMap("MZ06");
    host::Node& record = In("UI/UIRace/UITaoLinRecord", "BG");
    record.Get<host::Raycaster>()->Destroy();
    record.Get<host::Canvas>()->Destroy();
    auto& window = static_cast<UITaoLinRecord&>(*Open("UITaoLinRecord"));
    window.ShowRecord();
    client.RunFrames(2);
    EXPECT_TRUE(host::Canvas::CanBeTouched(*window.FindChild("BG/Close")));
    EXPECT_EQ(client.Errors(), "");
    Close();
}

TEST_F(TemplatesTest, SoldiersMayBeSpritesOfTheScene)
{
    host::Node& icon = In("UI/UICommon/SoldierIcon", "");
    icon.Get<host::Image>()->Destroy();
    icon.GetRect()->Destroy();
    icon.Add<host::SpriteRenderer>();
    auto& minimap = static_cast<UIMinimap&>(*Open("UIMinimap"));
    minimap.Icons.AddObservationTarget(7, UNIT_CLASSTYPE_SOLIDER, 1, {5, 0, 5}, "");
    const host::Node& shown = need(minimap.Icons.FindIcon(7), "icon");
    EXPECT_EQ(shown.GetRect()->Size(), shown.Get<host::Image>()->NativeSize());
    EXPECT_FALSE(shown.Get<host::SpriteRenderer>());
    EXPECT_EQ(client.Errors(), "");
    Close();
}

TEST_F(TemplatesTest, TheEffectsOfTheCardDrawLieOverTheWindow)
{
    In("Effect/Effect_UI/UI_jinnangbj", "").Get<UIEffectSort>()->Destroy();
    In("UI/UIRace/UIDrawCardPanel", "EnterBtn/tx").Get<UIEffectSort>()->Destroy();
    const UIBase& window = need(Open("UIDrawCardPanel"), "window");
    const int order = window.gameObject->Get<host::Canvas>()->sortingOrder;
    for (const std::string_view effect : {"UI_jinnangbj", "EnterBtn/tx"})
        EXPECT_GT(window.FindChild(effect)->GetInChildren<host::Renderer>(true)->sortingOrder, order);
    Close();
}

class PlayedTemplatesTest : public TemplatesTest
{
protected:
    void SetUp() override { ASSERT_TRUE(client.Begin({.match = "Practice"})) << client.Errors(); }
};

TEST_F(PlayedTemplatesTest, ABarMayLackItsParts)
{
    In("UI/WorldUI/HUDHp/HeroHp", "").DestroyChildren();
    WorldHUDPanel::Instance().AddHudItem(client.Hero());
    client.RunFrames(2);
    EXPECT_TRUE(WorldHUDPanel::Instance().GetHudHp(client.Hero().GetID()));
    EXPECT_EQ(client.Errors(), "");
}

TEST_F(PlayedTemplatesTest, PartsOfABarMayHaveOtherAnchorsAndPivots)
{
    client.RunScript("GameConfigMgr.Instance:SetHeroHpLine(true)");
    const auto places = [&] { // of the shield and the last mark in a new bar
        GeUnit& hero = client.Hero();
        WorldHUDPanel::Instance().AddHudItem(hero);
        client.Receive(SPRCT_UNITSHOWDATA,
                       ByteWriter().U8(1).U32(BSUDCF_SHELD).I16(hero.GetID()).I16(300).U32(0));
        const host::Node& bar = WorldHUDPanel::Instance().GetHudHp(hero.GetID())->Root();
        std::vector<Rect> found;
        for (const host::Node* part : {bar.Find("n10"), &bar.Child(bar.ChildCount() - 1)}) {
            const Rect& rect = part->GetRect()->LocalRect();
            found.push_back({part->LocalPosition().x + rect.x, part->LocalPosition().y + rect.y, rect.width,
                             rect.height});
        }
        return found;
    };
    const std::vector<Rect> before = places();
    host::RectTransform& life = *In("UI/WorldUI/HUDHp/HeroHp", "n8").GetRect();
    life.SetPivot({0.5f, 0.5f});
    life.SetAnchorMin({0, 0});
    life.SetAnchorMax({1, 1});
    life.SetOffsetMin({28, 9}); // it is where it was
    life.SetOffsetMax({-2, -4});
    EXPECT_EQ(places(), before);
}

TEST_F(PlayedTemplatesTest, ABrawlsListsMayControlTheHeightsOfTheirGroups)
{
    constexpr std::string_view kBoard = "UIRaceHeroPropertyPanel";
    constexpr float kRowHeight = 50;
    const auto part = [&](std::string_view path) -> host::Node& {
        return In(Format("UI/UIRace/{0}", kBoard), path);
    };
    part("PropertyPanel/TwoScrollView/LeftScrollView/Viewport/Content")
        .Get<host::VerticalLayoutGroup>()
        ->SetControlsSize(true, true);
    part("PropertyItemBase").Add<host::LayoutElement>().SetMinSize({-1, kRowHeight});
    SetMap("MZ02");
    UIBase& board = need(Open(kBoard), "scoreboard");
    board.Show();
    client.RunFrames(2);

    const host::Node& groups =
        *board.FindChild("PropertyPanel/TwoScrollView/LeftScrollView/Viewport/Content");
    const Rect &first = groups.Child(0).GetRect()->ScreenBounds(),
               &second = groups.Child(1).GetRect()->ScreenBounds();
    EXPECT_GT(second.height, kRowHeight);
    EXPECT_GE(first.y, second.YMax());
    EXPECT_EQ(client.Errors(), "");
    Close();
}

class MinimapTemplateTest : public PlayedTemplatesTest
{
protected:
    /// The places of what lies on the map and of a button beside it, the size of the fog, and the place on
    /// the ground that a touch means.
    std::vector<Vector2> PlacesInANewMinimap()
    {
        auto& minimap = static_cast<UIMinimap&>(need(Open("UIMinimap"), "minimap"));
        minimap.OnMapData();
        minimap.Input.UpdateSeleteImage({100, -200});
        minimap.Icons.AddObservationTarget(999, UNIT_CLASSTYPE_HERO, 1, {30, 0, 50}, "U101");
        minimap.Effects.ShowSignalEffect(client.Hero().GetID());
        const host::Node& effects = *minimap.FindChild("DynamicNode");
        std::vector<const host::Node*> nodes{&effects.Child(effects.ChildCount() - 1)};
        for (const char* path : {"mRawImage", "SelectImage", "HeroNode/999", "Zoom"})
            nodes.push_back(minimap.FindChild(path));

        std::vector<Vector2> places;
        for (const host::Node* node : nodes)
            places.push_back({node->Position().x, node->Position().y});
        places.push_back(minimap.FindChild("mRawImage")->GetRect()->ScreenBounds().Size());
        minimap.Input.SetCameraFocus({.position = {60, 600}});
        places.push_back(Race().GetCurWatchPoint());
        EXPECT_EQ(client.Errors(), "");
        Close();
        return places;
    }
};

TEST_F(MinimapTemplateTest, MayHaveOtherAnchorsAndPivots)
{
    const std::vector<Vector2> places = PlacesInANewMinimap();
    const auto rect = [](std::string_view node) -> host::RectTransform& {
        return *In("UI/UIRace/UIMinimap", node).GetRect();
    };
    for (const char* layer : {"MapBox", "DynamicNode", "MonsterNode", "HeroNode", "mRawImage"})
        rect(layer).SetPivot({0.5f, 1});
    for (const char* picture : {"SelectImage", "IconBg", "mRawImage", "ZoomPos"}) {
        rect(picture).SetAnchorMin({0.5f, 0.5f});
        rect(picture).SetAnchorMax({0.5f, 0.5f});
    }
    const auto move = [&](std::string_view node, Vector2 way) {
        rect(node).SetAnchoredPosition(rect(node).AnchoredPosition() + way);
    };
    move("SmallTranInfo", {UIMinimap::kWidth * UIMinimap::kSmallScale / 2, 0});
    move("ZoomPos", RaceUI<UIMinimap>()->gameObject->GetRect()->Size() * Vector2{-0.5f, 0.5f});

    const std::vector<Vector2> others = PlacesInANewMinimap();
    for (size_t i = 0; i < places.size(); ++i)
        EXPECT_LT(Distance(others[i], places[i]), 0.1f) << i;
}

TEST_F(MinimapTemplateTest, MayHaveIconsAndMarksThatTakeTouches)
{
    constexpr const char* kMarks[] = {"SelectImage", "MapIndicator", "TaskImg"};
    std::vector<host::Node*> nodes{&In("UI/UIRace/UIMinimap", "IconBg"),
                                   &In("UI/UIRace/UIMinimap", "ModelNode"),
                                   &In("UI/UICommon/SoldierIcon", "")};
    for (const char* mark : kMarks)
        nodes.push_back(&In("UI/UIRace/UIMinimap", mark));
    for (host::Node* node : nodes)
        for (host::Image* image : node->GetAllInChildren<host::Image>(true))
            image->touchable = true;
    auto& minimap = static_cast<UIMinimap&>(need(Open("UIMinimap"), "minimap"));
    for (const char* mark : kMarks)
        EXPECT_FALSE(minimap.FindChild<host::Image>(mark)->touchable) << mark;
    const auto clickable = [&](UIMapMode mode) {
        minimap.SetMapMode(mode);
        std::string kinds;
        for (uint32_t kind = UNIT_CLASSTYPE_HERO; kind <= UNIT_CLASSTYPE_BOSS; ++kind) {
            const int id = 900 + static_cast<int>(kind);
            minimap.Icons.AddObservationTarget(id, kind, 1, {30, 0, 50}, "U101");
            for (const host::Image* image : minimap.Icons.FindIcon(id)->GetAllInChildren<host::Image>(true))
                if (image->touchable) kinds += std::to_string(kind);
        }
        return kinds;
    };
    EXPECT_EQ(clickable(UIMM_Small), "");
    EXPECT_EQ(clickable(UIMM_Big), "035") << "heroes, buildings and bosses";
    Close();
}

TEST_F(MinimapTemplateTest, MayHaveAPlainPictureForTheFog)
{
    const auto& fog = *RaceUI<UIMinimap>()->FindChild<host::RawImage>("mRawImage");
    EXPECT_EQ(fog.GetMaterial(), host::Assets::Load<host::Material>("Materials/Materials/MinimapFog"));
    EXPECT_FALSE(fog.touchable) << "the map below takes the touches";
}

} // namespace
} // namespace zolt
