#include "tests/app/panels/MatchWithPanels.h"

#include "base/text/Ids.h"
#include "core/events/Raise.h"
#include "devtools/tour/Sight.h"
#include "feed/model/HeroLabel.h"
#include "host/controls/Button.h"
#include "host/draw/Camera.h"
#include "match/camera/CameraManager.h"
#include "match/map/GeMapItemMgr.h"
#include "panels/offers/UIRandSkillPanel.h"
#include "panels/shop/UIShopPanel.h"
#include "tables/NamedTables.h"
#include "tables/rows/RaceShopDataTable.h"
#include "tables/rows/SkillTable.h"
#include "tables/texts/TableTexts.h"
#include "tests/app/Seen.h"

namespace zolt {

namespace {

int Id(std::string_view text) { return static_cast<int>(String2ID(text)); }

class Shop : public testing::Test, public MatchWithPanels
{
protected:
    void Tap(const char* path) { MatchWithPanels::Tap(Seen(path)); }
    void DoubleTap(const char* path)
    {
        Tap(path), Tap(path);
        RunFrames(12); // until the next tap counts
    }

    /// From the middle of a node.
    void Drag(const char* path, Vector2 way)
    {
        const Vector2 from = sight::MiddleOf(Seen(path));
        host::Input::PressPointer(0, from);
        for (const float share : {0.0f, 0.5f, 1.0f}) {
            host::Input::MovePointer(0, from + way * share);
            RunFrames(1);
        }
        host::Input::ReleasePointer(0, from + way);
        RunFrames(8);
    }

    static int Carried(int slot) { return Race().GetItemTypeId(slot, 0); }
    static int Gold() { return Race().GetPlayerMoney(0); }
    static size_t Lying() { return GeMapItemMgr::Instance().GetMapPickItemsAround(150, false).Count(); }
};

TEST_F(Shop, APlayerWishesBuysSellsAndPicksUp)
{
    keepsWishOffer = true;
    ASSERT_TRUE(Begin()) << Errors();
    RunFrames(10);
    EXPECT_FALSE(sight::Find("UISkillPanel/attackButton"));
    const float life = Hero().GetMaxHp();
    Tap("UIRecommendPanel/Btn_1/Name");
    RunFrames(30);
    EXPECT_EQ(Race().GetPlayerTalentSkillTypeID(0), Id("WS02"));
    EXPECT_EQ(Hero().GetMaxHp(), life + 200);
    EXPECT_NE(Texts(Seen("UIRaceInfoPanel")).find("体力"), std::string::npos);
    EXPECT_TRUE(sight::Find("UISkillPanel/attackButton"));

    Tap("UIWidgetPanel/BtShop");
    EXPECT_FALSE(host::Camera::Main());
    for (const char* ware : {"I401", "I401", "I401", "I506", "I501"}) {
        Tap(Format("UIShopPanel/{0}", ware).c_str());
        DoubleTap("UIShopPanel/Buy");
    }
    EXPECT_EQ(Race().GetItemInfo(0, 0).iPileCount, 3);
    EXPECT_EQ(Carried(1), Id("I506"));
    EXPECT_EQ(Carried(2), 0) << "the sword costs too much";

    int gold = Gold();
    for (const char* path : {"Slot_1", "Sell", "Slot_0", "Drop", "Drop", "BTClose"})
        Tap(("UIShopPanel/" + std::string(path)).c_str());
    EXPECT_NEAR(Gold(), gold + 350, 4);
    EXPECT_EQ(Carried(1), 0);
    EXPECT_TRUE(host::Camera::Main());

    RunFrames(8);
    ASSERT_EQ(Lying(), 2u);
    Drag("UIRacePickItemPanel/BtnPick", {0, -60});
    EXPECT_EQ(Lying(), 2u) << "a drag within the list neither picks nor sells";
    RunFrames(20);
    Tap("UIRacePickItemPanel/BtnPick");
    RunFrames(8);
    EXPECT_EQ(Race().GetItemInfo(0, 0).iPileCount, 2);

    Tap("UIRacePickItemPanel/Close");
    RunFrames(8);
    EXPECT_FALSE(sight::Find("UIRacePickItemPanel"));
    Tap("UIWidgetPanel/BaoXiang");
    gold = Gold();
    Drag("UIRacePickItemPanel/BtnPick", {-300, 0});
    EXPECT_NEAR(Gold(), gold + 50, 4);
    EXPECT_EQ(Lying(), 0u);
    EXPECT_FALSE(sight::Find("UIRacePickItemPanel"));
    EXPECT_EQ(Errors(), "");
}

TEST_F(Shop, AWrongPurchaseIsPaidBackForTenSeconds)
{
    ASSERT_TRUE(Begin()) << Errors();
    const auto buy = [this](std::string_view item) {
        RunScript(Format("Match.Buy({0})", Id(item)));
        RunFrames(3);
    };
    buy("I401");
    SkipSeconds(11);
    buy("I401");
    buy("I506");
    Tap("UIWidgetPanel/BtShop");
    Tap("UIShopPanel/Slot_0");
    for (const int price : {50, 30}) { // the new potion, then the old one
        EXPECT_EQ(TextsAt("UIShopPanel/Chosen/Cost"), Format("{0}|", price));
        const int gold = Gold();
        Tap("UIShopPanel/Sell");
        RunFrames(12); // until the next tap counts
        EXPECT_NEAR(Gold(), gold + price, 4);
    }
    Tap("UIShopPanel/Slot_1");
    EXPECT_EQ(TextsAt("UIShopPanel/Chosen/Cost"), "350|");
    SkipSeconds(10);
    EXPECT_EQ(TextsAt("UIShopPanel/Chosen/Cost"), "210|");
    EXPECT_EQ(Errors(), "");
}

TEST_F(Shop, APetBesideAnItemHasRoomWhenItsOwnersBagIsFull)
{
    ASSERT_TRUE(Begin()) << Errors();
    for (int slot = 0; slot < Race().GetUnitBagCapacity(); ++slot)
        Race().SetItemTypeId(0, Id("I501"), slot);
    const GeUnit& pet = Hero(1); // it leaves with the first soldiers
    Race().SetPetID(0, pet.GetID());
    const Vector2 between = (Hero().GetPosition() + pet.GetPosition()) / 2;
    GeMapItemMgr::Instance().AddMapItem({.iLogicID = 999,
                                         .fPosX = between.x,
                                         .fPosY = between.y,
                                         .kItemTable = ItemTableMgr::Get().GetTable(String2ID("I506"))});
    RunFrames(6);
    EXPECT_PRED2(Has, TextsAt("UIRacePickItemPanel/BtnPick"), GetText("LR797"));
    SkipSeconds(15);
    EXPECT_PRED2(Has, TextsAt("UIRacePickItemPanel/BtnPick"), GetText("LP183"));
}

TEST_F(Shop, AVisitKeepsTheCameraThatScriptsHaveChosen)
{
    ASSERT_TRUE(Begin({.match = "Practice"})) << Errors();
    RunScript(R"(flight = Node.Create("Flight"):AddComponent("Camera")
        CameraManager.Instance:SetMainCamera(flight))");
    const host::Camera* flight = CameraManager::Instance().GetMainCamera();
    Tap("UIWidgetPanel/BtShop");
    EXPECT_FALSE(flight->IsActiveAndEnabled());
    RunScript("QEngine.GameResource.GetInstance():LoadSceneAsync('', 'Showcase', LoadSceneMode.Additive)");
    RunFrames(20);
    Tap("UIShopPanel/BTClose");
    EXPECT_TRUE(flight->IsActiveAndEnabled());
    EXPECT_EQ(CameraManager::Instance().GetMainCamera(), flight);
}

TEST_F(Shop, AFlightMayBeginAndEndDuringAVisit)
{
    ASSERT_TRUE(Begin({.match = "Practice"})) << Errors();
    const host::Camera* own = host::Camera::Main();
    const std::pair<const char*, const char*> ways[] = {
        {"flight.isEnabled = true flight.depth = 1", "flight.isEnabled = false"},
        {"flight.node.isActive = true", "flight.node.isActive = false"},
        {"flight.depth = 1", "flight.depth = -1"},
        {"was = own.isEnabled own.isEnabled = false flight.isEnabled = true",
         "own.isEnabled = was flight.isEnabled = false"},
        {"", ""}, // it is left on, behind the match
    };
    const auto visit = [this](const std::string& script) {
        Tap("UIWidgetPanel/BtShop");
        RunScript(script);
        Tap("UIShopPanel/BTClose");
    };
    for (const auto& [begin, end] : ways) {
        SCOPED_TRACE(begin);
        const std::string toFlight = Format("{0} CameraManager.Instance:SetMainCamera(flight)", begin);
        const std::string toMatch = Format("{0} CameraManager.Instance:SetMainCamera(own)", end);
        RunScript("own = Camera.Main() flight = own.node:Clone():GetComponent('Camera')" + toFlight);
        for (int flight = 1; flight <= 2; ++flight) {
            EXPECT_NE(&SceneCamera(), own);
            visit(toMatch);
            EXPECT_EQ(&SceneCamera(), own);
            visit(toFlight);
        }
        EXPECT_NE(&SceneCamera(), own);
        RunScript(Format("{0} flight.node:Destroy()", end));
        EXPECT_EQ(&SceneCamera(), own);
    }
}

TEST_F(Shop, ARecommendedItemStaysInItsPlaceWhenTheOtherIsBought)
{
    ASSERT_TRUE(Begin()) << Errors();
    RunFrames(20);
    for (const char* slot : {"UIQuickBuyShopItemPanel/Slot_1", "UIQuickBuyShopItemPanel/Slot_2"})
        DoubleTap(slot);
    EXPECT_EQ(Carried(0), Id("I401"));
    EXPECT_EQ(Race().GetItemInfo(0, 0).iPileCount, 1);
    EXPECT_EQ(Carried(1), Id("I506"));
    EXPECT_EQ(Carried(2), 0);
    EXPECT_EQ(Errors(), "");
}

TEST_F(Shop, ALongPressOnARecommendedItemExplainsItAndTheNextTapBuysIt)
{
    ASSERT_TRUE(Begin()) << Errors();
    RunFrames(20);
    const char* const potion = "UIQuickBuyShopItemPanel/Slot_1";
    const Vector2 place = sight::MiddleOf(Seen(potion));
    host::Input::PressPointer(0, place);
    RunFrames(30);
    EXPECT_TRUE(Sees("UITouchTipsPanel"));
    host::Input::ReleasePointer(0, place);
    RunFrames(2);
    EXPECT_FALSE(Sees("UITouchTipsPanel"));
    Tap(potion);
    RunFrames(12);
    EXPECT_EQ(Race().GetItemInfo(0, 0).iPileCount, 1);
}

TEST_F(Shop, TapsThatGoOnBuyNothingElse)
{
    ASSERT_TRUE(Begin({.hero = "U104"})) << Errors();
    RunFrames(20);
    for (int tap = 0; tap < 10; ++tap)
        Tap("UIQuickBuyShopItemPanel/Slot_1");
    EXPECT_EQ(Race().GetItemInfo(0, 0).iPileCount, 1);
    EXPECT_EQ(Carried(1), 0) << "the next item is affordable too";
}

TEST_F(Shop, APotionThatIsGoneIsOfferedAgainAndTheOtherItemKeepsItsPlace)
{
    ASSERT_TRUE(Begin({.hero = "U104"})) << Errors();
    RunFrames(20);
    for (const char* slot : {"UIQuickBuyShopItemPanel/Slot_1", "UIQuickBuyShopItemPanel/Slot_2"})
        DoubleTap(slot);
    EXPECT_EQ(TextsAt("UIQuickBuyShopItemPanel"), "400|500|");
    RunScript("Match.Sell(0)");
    RunFrames(12);
    EXPECT_EQ(TextsAt("UIQuickBuyShopItemPanel"), "400|50|");
    ASSERT_TRUE(LoseLink());
    EXPECT_EQ(TextsAt("UIQuickBuyShopItemPanel"), "400|50|");

    int slot = 2;
    for (const char* item : {"I507", "I503", "I513", "I514"})
        Race().SetItemTypeId(0, Id(item), slot++);
    RunFrames(2);
    EXPECT_EQ(TextsAt("UIQuickBuyShopItemPanel/Slot_2"), "50|") << "the last one";
    EXPECT_EQ(Errors(), "");
}

TEST_F(Shop, NothingIsRecommendedFromTheLastMatch)
{
    ASSERT_TRUE(Begin({.match = "Duel"})) << Errors();
    RunFrames(20);
    RunScript("function QuickBuy.Begin() end; Match.Leave(function() Match.Enter('Race') end)");
    ASSERT_TRUE(RunUntil([] { return State() != GCS_RACE; }) && RunUntilPlaying()) << Errors();
    RunFrames(20);
    EXPECT_FALSE(Sees("UIQuickBuyShopItemPanel/Slot_1"));
}

TEST_F(Shop, TwoFingersMakeOneWish)
{
    keepsWishOffer = true;
    ASSERT_TRUE(Begin()) << Errors();
    RunFrames(10);
    int wishes = 0;
    LuaManage::Instance().mkLuaEnv().Set("countWish", Handler<>([&] { ++wishes; }));
    RunScript(R"(
        local send = SendGuanQiaCMD
        function SendGuanQiaCMD(...) countWish() return send(...) end
    )");
    const Vector2 chosen = sight::MiddleOf(Seen("UIRecommendPanel/Btn_1/Icon")),
                  other = sight::MiddleOf(Seen("UIRecommendPanel/Btn_3/Icon"));
    host::Input::PressPointer(1, other);
    TapAt(chosen);
    host::Input::ReleasePointer(1, other);
    RunFrames(30);
    EXPECT_EQ(wishes, 1);
    EXPECT_EQ(Race().GetPlayerTalentSkillTypeID(0), Id("WS02"));
}

TEST_F(Shop, TheOfferOfWishesEndsWithTheFirstMinuteAndTheMarkedWishIsMade)
{
    keepsWishOffer = true;
    ASSERT_TRUE(Begin()) << Errors();
    RunScript("Match.Leave(function() Match.Enter('Race\\noutage 57 62') end)");
    ASSERT_TRUE(RunUntil([] { return State() != GCS_RACE; }) && RunUntilPlaying()) << Errors();
    RunScript(R"(
        offer = UIManager.Instance:GetRaceUI("UIRecommendPanel")
        offer:InitUI() -- again, with the selector moved
        local button = offer:Lua_GetDefaultSelectedBtn()
        assert(button.SkillIdStr == "WS03" and button.Index == 2 and button.UIRecommendPanel == offer)
        assert(offer.UIRecommendPanelView.ButtonArr[2] == button and button.TouchTrigger and button.Icon)
        button:OnExit(nil)
        button:OnUp(nil)
        assert(offer:IsVisible() and not offer.RecordHasPlayDictionary:ContainsKey(0))
    )");
    SkipSeconds(50);
    EXPECT_TRUE(sight::Find("UIRecommendPanel/Panel"));
    Tap("UIWidgetPanel/BtShop"); // hides the offer
    SkipSeconds(11);
    RunScript("assert(offer.IsShowOnce); offer.IsShowOnce = false; offer:OpenUIRecommendPanel()");
    EXPECT_FALSE(sight::Find("UIRecommendPanel"));
    EXPECT_EQ(Race().GetPlayerTalentSkillTypeID(0), -1) << "without a link";
    SkipSeconds(6);
    EXPECT_EQ(Race().GetPlayerTalentSkillTypeID(0), Id("WS03"));
    EXPECT_EQ(Errors(), "");
}

TEST_F(Shop, TheScriptsHearOfTheOwnBagsAndOfStockThatCameEarly)
{
    ASSERT_TRUE(Begin({.match = "Practice"})) << Errors();
    RunScript(R"(
        heard = ""
        for name in ("OnBindRaceShop AddPlayerBag AddPetBag OnChangeShopItemData OnItemRecycleTime"):gmatch("%S+") do
            _G[name] = function(a, b, c) heard = heard .. name .. (c and " " .. c or b and " " .. a or "") .. "," end
        end
    )");
    RaceUI<UIShopPanel>()->OnFinialize(); // one shop tells the scripts
    const auto shop = std::make_shared<UIShopPanel>();
    shop->Init(RaceUI<UIShopPanel>()->gameObject->Clone());
    for (const int unit : {7, 8, 7})
        shop->AddInitChangeShopItem(unit, {});
    Race().SetPetItemTypeId(0, Id("I501"), 4);
    Race().SetItemTypeId(1, Id("I501"), 0);
    shop->OnItemRecycleTime({.IntParam = 12});
    RunFrames(6);
    shop->Open();
    RunScript(R"(
        local stock = "OnChangeShopItemData 7,OnChangeShopItemData 7,OnChangeShopItemData 8,"
        assert(heard == "AddPetBag 4,OnBindRaceShop,AddPetBag 4," .. stock, heard)
    )");
    shop->Finialize();

    for (int slot = 0; slot < 6; ++slot)
        Race().SetItemTypeId(0, Id("I501"), slot);
    RunScript(R"(
        local bags = UIShopPanel.BagType
        assert(UtilForLua.IsBagFull(bags.PlayerBag) and not UtilForLua.IsBagFull(bags.Default))
        assert(UIShopPanel.WildUnit(1, 2, UIShopPanel.ShopType.BatMan).eType == UIShopPanel.ShopType.BatMan)
        assert(UIManager.Instance:GetRaceUI("UIShopPanel"):GetShopUnitInView(1, 5, true).Count == 0)
    )");
    EXPECT_EQ(Errors(), "");
}

TEST_F(Shop, AChestTakesItsTimeAndAPedlarHidesHisButton)
{
    ASSERT_TRUE(Begin({.match = "Market"})) << Errors();
    RunFrames(30);
    auto& chest = *Seen("UnitInterfacePanel/SkillCastBar#2").Get<host::Button>();
    chest.onClick();
    chest.onClick(); // a double tap within a long frame
    RunFrames(30);
    EXPECT_NEAR(Seen("SkillCastBar#2/Fill").Get<host::Image>()->FillAmount(), 0.5f, 0.1f);
    Tap("UnitInterfacePanel/SkillCastBar#2");
    SkipSeconds(4);
    RunFrames(8);
    EXPECT_EQ(Lying(), 3u) << "a tap during the cast asks for nothing";

    Tap("UnitInterfacePanel/SkillCastBar");
    EXPECT_FALSE(sight::Find("UnitInterfacePanel/SkillCastBar"));
    EXPECT_EQ(TextsAt("UIWildShopPanel/I506/About"), "移动速度+45|");
    Tap("UIWildShopPanel/I506");
    EXPECT_EQ(Carried(0), Id("I506"));
    RunScript(R"(Match.Send(SeRaceCmdType.SRC_HERO_DIRECT_MOVE, "f", 0))");
    RunFrames(60);
    EXPECT_FALSE(sight::Find("UIWildShopPanel")) << "the hero has walked away";
    EXPECT_FALSE(sight::Find("UnitInterfacePanel/SkillCastBar"));
    EXPECT_EQ(Errors(), "");
}

TEST_F(Shop, OnlyThePedlarWhoseShopIsOpenHasNoButton)
{
    ASSERT_TRUE(Begin({.match = "Market"})) << Errors();
    RunFrames(30);
    GeUnitMgr& units = GeUnitMgr::Instance();
    const int pedlar = need(units.GetUnitByTypeID(String2ID("B020")), "pedlar").GetID(), other = 900;
    ASSERT_TRUE(units.AddUnit(other, String2ID("B020"), 6000, 6000, 0, 0, -1));
    const auto hasButton = [] { return Sees("UnitInterfacePanel/SkillCastBar#2"); }; // beside the chest's

    Raise(events::OpenWildShop, pedlar, true);
    EXPECT_FALSE(hasButton());
    Raise(events::OpenWildShop, other, false);
    EXPECT_TRUE(Sees("UIWildShopPanel")) << "the hero has left the other one";
    Raise(events::OpenWildShop, other, true);
    EXPECT_TRUE(hasButton());
    RunScript("function RefreshWildShop() UtilForLua.CloseWildShop() end");
    Raise(events::OpenWildShop, pedlar, true);
    EXPECT_TRUE(hasButton()) << "he has nothing left to sell";
    EXPECT_EQ(Errors(), "");
}

TEST_F(Shop, ARandomSkillIsOfferedOnlyWithAllItsRows)
{
    ASSERT_TRUE(Begin({.match = "Market"})) << Errors();
    RunFrames(3);
    const auto offer = [](std::string_view skill) { Raise(events::RandomSkill, {Id(skill), 3}); };
    offer("H204");
    const SkillTable& skill = *SkillImbaTableMgr::Get().GetTable(String2ID("H204"));
    const auto tipAt = [&](int level, std::string_view text) {
        Race().SetSkillLevelAt(0, level, 3);
        offer("H204");
        return RaceUI<UIRandSkillPanel>()->GenerateTouchTipData(skill).find(text) != std::string::npos;
    };
    EXPECT_TRUE(tipAt(0, ">30</color>      [MP]") && !tipAt(0, "03EF01FF"));
    EXPECT_TRUE(tipAt(2, ">26</color>    [MP]") && tipAt(2, "03EF01FF>【等级2】"));
    EXPECT_TRUE(tipAt(4, "E46C0AFF>【等级4】"));

    offer("H301");
    EXPECT_FALSE(sight::Find("UIRandSkillPanel")) << "the buttons would answer another offer than is shown";
    EXPECT_NE(Errors().find("imba技能表取不到"), std::string::npos);
    offer("H204");
    Tap("UIRandSkillPanel/btnYes");
    EXPECT_EQ(Race().GetSkillIDAt(3, 0), Id("H204"));
}

TEST_F(Shop, TheBellOffersASkillToAHeroWhoseOwnCantBeExchanged)
{
    ASSERT_TRUE(Begin({.match = "Market", .hero = "U103"})) << Errors();
    RunFrames(3);
    RunScript(R"(Match.Buy(Util.String2ID("I507")))");
    RunFrames(10);
    Tap("UIRandSkillPanel/btnYes");
    RunFrames(10);
    EXPECT_EQ(Race().GetSkillIDAt(3, 0), Id("H204"));
    EXPECT_EQ(Errors(), "");
}

TEST_F(Shop, AHeroTakesAnotherShapeForAWhile)
{
    ASSERT_TRUE(Begin({.match = "Practice", .hero = "U105"})) << Errors();
    const auto choose = [&](std::string_view shape) {
        RunScript(Format("SendGuanQiaCMD('SkillReplaceUnit#{0}#{1}#0', 0, 0)", Id("H505"), Id(shape)));
        RunFrames(3);
        return ID2String(Hero().GetTypeID());
    };
    EXPECT_EQ(choose("M201"), "U105") << "the skill doesn't offer it";
    NetMgr::Instance().Disconnect(NET_RACESERVER);
    choose("U102");
    ASSERT_TRUE(LoseLink());
    EXPECT_EQ(ID2String(Hero().GetTypeID()), "U105") << "by now the player may want something else";
    EXPECT_EQ(choose("U103"), "U103");
    EXPECT_TRUE(Has(sight::Describe(), HeroLabel("You", Hero().GetName())));
    EXPECT_EQ(choose("U101"), "U103") << "the skill cools down";
    SkipSeconds(22);
    EXPECT_EQ(ID2String(Hero().GetTypeID()), "U105");
    EXPECT_EQ(Errors(), "");
}

TEST(ShopKinds, TheFirstRuleThatFitsDecides)
{
    using enum ShopType;
    constexpr uint32_t kBig = RACESHOPDATA_PROPERTY_BIGSHOP, kWild = RACESHOPDATA_PROPERTY_WILDSHOP;
    const std::pair<ShopFacts, std::optional<ShopType>> cases[] = {
        {{String2ID("B007"), kBig, true}, BigShop},
        {{String2ID("B007"), kBig | RACESHOPDATA_PROPERTY_NODISTANCELIMIT, true}, BigWideShop},
        {{String2ID("B015"), kBig, false}, {}},
        {{String2ID("B007"), kBig | kWild, true, true}, WildShop},
        {{String2ID("B070"), kWild, true, true, true}, BatMan},
        {{String2ID("B070"), kWild, true, true, false, true}, WildShop},
        {{String2ID("B066"), kWild}, WildTowerShop},
        {{String2ID("B066"), 0}, WildShop},
        {{String2ID("B067"), 0}, WildTowerShop},
        {{String2ID("US30"), kWild}, {}},
    };
    for (const auto& [facts, kind] : cases)
        EXPECT_EQ(KindOfShop(facts), kind) << ID2String(facts.type) << " " << facts.property;
}

} // namespace
} // namespace zolt
