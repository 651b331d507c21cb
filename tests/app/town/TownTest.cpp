#include "actors/table/ActorTable.h"
#include "actors/table/FeActorManager.h"
#include "base/text/Ids.h"
#include "devtools/tour/Sight.h"
#include "host/draw/Camera.h"
#include "host/motion/Animation.h"
#include "host/system/Gamepad.h"
#include "host/system/Input.h"
#include "host/text/Text.h"
#include "host/ui/RectTransform.h"
#include "platform/audio/GeFModAudioManager.h"
#include "platform/audio/GeSoundID.h"
#include "script/CallLuaFunctions.h"
#include "script/LuaManage.h"
#include "tests/support/RunningMatch.h"
#include "town/map/TownMgr.h"
#include "ui/windows/UIConfig.h"

#include <gtest/gtest.h>

namespace zolt {

namespace {

class InTheTown : public testing::Test, public RunningMatch
{
protected:
    void SetUp() override
    {
        ASSERT_TRUE(Start() && RunUntil([] { return Shows("Login/Form/Enter"); })) << Errors();
        Tap("Login/Form/Enter");
        ASSERT_TRUE(RunUntilInTown()) << Errors();
        RunScript(R"(
            id, town, me = Util.String2ID, TownMgr.Instance, GetMyTownUnit()
            moves, BAN = town.TownMoveMgr, BeActionName
            function Stranger(kind)
                local unit = TownUnit(id("U101"), 0, 0, 0, 0)
                assert(unit:AddNewActor(7, id("U101"), 0, 2500, 1800, 0, 0, 1, kind or TownUnitType.TOWNUNIT_TOWN, nil))
                return unit
            end
        )");
    }
    void TearDown() override { EXPECT_EQ(Errors(), ""); }

    bool RunUntilInTown()
    {
        return RunUntil(
            [] { return Shows("Town/Hud") && Me().GetEngineActorObj() && Me().Pet()->GetEngineActorObj(); });
    }
    static TownUnit& Me()
    {
        return dynamic_cast<TownUnit&>(need(CallLuaFunctions::GetMyTownUnit(), "own unit"));
    }
    static TownUnit& Person(std::string_view id)
    {
        return need(TownMgr::Instance().GetNpcUnit(String2ID(id)).get(), "person");
    }

    static bool Shows(std::string_view path) { return host::Scenes::FindActive(path) != nullptr; }
    static host::Node& NodeAt(std::string_view path)
    {
        return need(host::Scenes::FindActive(path), "shown node");
    }
    static std::string TextAt(std::string_view path)
    {
        return std::string(NodeAt(path).Get<host::Text>()->GetText());
    }
    static Vector2 MiddleOf(std::string_view path) { return sight::MiddleOf(NodeAt(path)); }
    void Tap(Vector2 point) { TapAt(point, 1, 1); }
    void Tap(std::string_view path)
    {
        RunFrames(2);
        Tap(MiddleOf(path));
    }

    static uint32_t Music() { return GeFModAudioManager::Instance().CurrentMusic(); }
    static int Actors()
    {
        int count = 0;
        for (int actor = 0; actor < ActorTable::Instance().Size(); ++actor)
            count += ActorTable::Find(actor) != nullptr;
        return count;
    }
};

TEST_F(InTheTown, TheMenuLeadsIntoAMatchAndTheResultBack)
{
    const int actors = Actors();
    EXPECT_EQ(Music(), GeSoundID::ESI_BGM_TOWN);
    Tap("Town/Hud/Play");
    host::Host::Step(0.6);  // a long frame between the two taps
    Tap("Town/Menu/Start"); // of a double tap
    EXPECT_EQ(TownMgr::Instance().GetTownState(), GTS_ROOM);
    EXPECT_EQ(Music(), GeSoundID::ESI_BGM_TOWN_ROOM);
    Tap("Town/Menu/Hero_3");
    Tap("Town/Menu/Modes/Practice");
    RunFrames(15);
    Tap("Town/Menu/Start");
    ASSERT_TRUE(RunUntilPlaying());
    EXPECT_EQ(Hero().GetTypeID(), String2ID("U103"));
    EXPECT_EQ(Race().GetRacePlayerCount(), 4);
    EXPECT_FALSE(Shows("Room") || Shows("Village") || Shows("Town"));
    EXPECT_EQ(Music(), GeFModAudioManager::Instance().GetRaceMapMusic());

    ASSERT_TRUE(Surrender());
    EXPECT_EQ(Music(), 0u);
    RunScript("TownArtConfig = { [0] = true }");
    Tap("Result/Continue");
    EXPECT_TRUE(Shows("Result")) << "the tap was meant for the match";
    RunFrames(15);
    Tap("Result/Continue");
    ASSERT_TRUE(RunUntilInTown());
    EXPECT_EQ(Music(), GeSoundID::ESI_BGM_TOWN);
    EXPECT_EQ(Me().Look().m_iUnitTypeID, String2ID("U103"));
    EXPECT_EQ(Actors(), actors - 1) << "this hero takes no sword";
    RunFrames(1);
    EXPECT_TRUE(Shows("Village/Lanterns") && !Shows("Village/Show"));
}

TEST_F(InTheTown, TapsOnStartThatGoOnMakeNoWish)
{
    Tap("Town/Hud/Play");
    Tap("Town/Menu/Modes/Race");
    RunFrames(15);
    const Rect start = NodeAt("Town/Menu/Start").GetRect()->ScreenBounds();
    for (int tap = 0; tap < 150; ++tap)
        Tap({start.Center().x, start.YMax() - 8});
    EXPECT_TRUE(Shows("UIRecommendPanel(Clone)/Panel"));
}

TEST_F(InTheTown, ThePlayerRidesByStickAndByTapToAPersonWhoGreetsIt)
{
    RunFrames(5);
    RunScript("assert(me:GetWeaponActor():IsChildOf(me:GetMainActorObj()) and "
              "me:GetMainActorObj():IsChildOf(me:GetRiderActor()))");
    const Vector2 start = Me().Place(), stick = MiddleOf("Town/Hud/Stick/BackStick");
    host::Input::PressPointer(0, stick);
    RunFrames(1);
    host::Input::MovePointer(0, stick + Vector2{0, -80});
    RunFrames(80);
    EXPECT_EQ(Me().GetCurAction(), BAN_walk);
    host::Input::ReleasePointer(0, stick);
    const TownUnitPet& pet = *Me().Pet();
    int slides = 0;
    for (int frame = 0; frame < 30; ++frame) {
        const Vector2 before = pet.Place();
        RunFrames(1);
        slides += pet.Place() != before && pet.GetCurAction() != BAN_walk;
    }
    EXPECT_LE(slides, 2) << "the pet walks on when its owner stops"; // that frame and its last step
    EXPECT_EQ(Me().GetCurAction(), BAN_stand);
    EXPECT_LT(Me().GetY(), start.y - 500);
    EXPECT_LE(Distance(Me().Pet()->Place(), Me().Place()), 250);

    Me().SetPlace(start);
    Me().SetCameraFollow();
    RunFrames(1);
    for (const auto& [id, height] :
         {std::pair("N102", 2.3f), {"N101", 0.1f}}) { // the second stands by a house
        const TownUnit& person = Person(id);
        const Vector3 point = host::Camera::Main()->WorldToScreen(person.GetEngineActorObj()->Position() +
                                                                  Vector3{0, height, 0});
        Tap(Vector2{point.x, point.y});
        EXPECT_TRUE(RunUntil([&] { return person.GetCurAction() == BAN_spell; }, 150)) << id;
        EXPECT_NEAR(Distance(Me().Place(), person.Place()), 280, 20);
        const auto stands = [&] {
            return Me().GetCurAction() == BAN_stand && pet.GetCurAction() == BAN_stand;
        };
        EXPECT_TRUE(RunUntil(stands, 90)) << id;
    }
}

TEST_F(InTheTown, TheKeysWalkThePlayerUnlessAMenuIsOpen)
{
    host::Gamepad::Instance().hasKeyboard = true;
    const auto walks = [this] {
        const float before = Me().GetX();
        host::Input::PressKey(host::Key{'d'});
        RunFrames(20);
        host::Input::ReleaseKey(host::Key{'d'});
        RunFrames(10);
        return Me().GetX() != before;
    };
    EXPECT_TRUE(walks());
    RunScript("Menu.Show('KeptMatch')");
    EXPECT_FALSE(walks());
    RunScript("Menu.Hide()");
    EXPECT_TRUE(walks());
}

TEST_F(InTheTown, TheStickFollowsThePlayersSettingBeforeTheFirstMatch)
{
    RunScript(R"(
        GameConfigMgr.Instance:GameConfigSetItem("ControlsFloatingStick", "true")
        Lobby.Leave(Lobby.Enter)
    )");
    ASSERT_TRUE(RunUntil([] { return !Shows("Town/Hud"); }) && RunUntilInTown());
    const auto place = [] { return MiddleOf("Town/Hud/Stick/BackStick"); };
    const Vector2 finger = place() + Vector2{60, 60};
    host::Input::PressPointer(0, finger);
    RunFrames(1);
    EXPECT_EQ(place(), finger);
    host::Input::ReleasePointer(0, finger);
}

TEST_F(InTheTown, APersonGreetsAgainWhenItIsTappedAgain)
{
    const TownUnit& smith = Person("N102");
    Me().SetPlace({3000, 2800}); // he still waves when the player arrives
    const auto greets = [&] {
        RunScript("People.Visit(People.Near(3230, 2295))");
        return RunUntil([&] { return smith.GetCurAction() == BAN_spell; }, 150) &&
               RunUntil([&] { return smith.GetCurAction() == BAN_stand; }, 150);
    };
    EXPECT_TRUE(greets());
    const Vector2 way = Me().Place() - smith.Place();
    EXPECT_NEAR(std::atan2(way.y, way.x), smith.GetFace(), 0.1);
    EXPECT_NEAR(std::atan2(-way.y, -way.x), Me().GetFace(), 0.1);
    EXPECT_TRUE(greets());
}

TEST_F(InTheTown, WhoWalksOnFromAPersonLooksAhead)
{
    host::Gamepad::Instance().hasKeyboard = true;
    Me().SetPlace({3000, 2800});
    RunScript("People.Visit(People.Near(3230, 2295))");
    ASSERT_TRUE(RunUntil([] { return Me().IsAutoTurn(); }, 150)); // it turns to the smith
    host::Input::PressKey(host::Key{'s'});
    RunFrames(5);
    host::Input::ReleaseKey(host::Key{'s'});
    EXPECT_NEAR(std::sin(Me().GetFace()), -1, 0.001);
}

TEST_F(InTheTown, TheStickLeadsAlongTheHousesAndNotThroughPeople)
{
    struct
    {
        Vector2 place, stick;
        float least; // the way in two seconds, in centimetres
    } constexpr kCases[] = {
        {{3165, 2850}, {-40, 45}, 400}, // along the inn
        {{1700, 2600}, {33, 50}, 400},  // along the hall
        {{2630, 2468}, {0, 60}, 0},     // straight at the conjurer
        {{2980, 2240}, {60, 0}, 0},     // straight at the smith
    };
    const Vector2 middle = MiddleOf("Town/Hud/Stick/BackStick");
    for (const auto& [place, stick, least] : kCases) {
        SCOPED_TRACE(testing::Message() << place.x << ", " << place.y);
        Me().SetPlace(place);
        host::Input::PressPointer(0, middle);
        RunFrames(1);
        host::Input::MovePointer(0, middle + stick);
        RunFrames(60);
        host::Input::ReleasePointer(0, middle);
        RunFrames(1);
        const float way = Distance(Me().Place(), place);
        EXPECT_TRUE(least > 0 ? way > least : way < 30) << way;
    }
}

TEST_F(InTheTown, TheJournalShowsWhatTheRulesSay)
{
    Tap("Town/Hud/Journal");
    EXPECT_EQ(TextAt("Town/Journal/Item/Values/Life/Value"), "120");
    EXPECT_EQ(TextAt("Town/Journal/Bounty/Slot_1/Count"), "2");
    EXPECT_TRUE(Shows("Town/Journal/Task/Slot_1"));
    EXPECT_GT(std::stoi(TextAt("Town/Journal/Scores/Values/Fight/Value")),
              std::stoi(TextAt("Town/Journal/Item/Values/Fight/Value")));
}

TEST_F(InTheTown, PeopleAreMetLeftAndHeard)
{
    RunScript(R"(
        heard = {}
        local dispatch = LuaEventDispatcher_dispatchEvent
        LuaEventDispatcher_dispatchEvent = function(name, who)
            if math.type(who) then table.insert(heard, name:sub(10) .. " " .. Util.ID2String(who)) end
            dispatch(name, who)
        end
        CSCallLua_ShowTownNpcBubble = function(who, text) said = text end
    )");
    CallLuaFunctions::Init();
    RunFrames(12 * 30);
    RunScript("assert(not said)");
    RunFrames(2 * 30);
    RunScript(R"(
        assert(#said > 0)
        local function Stand(npc, away)
            local person = town:GetNpcUnit(id(npc))
            me:SetUnitPos(person:GetX() + away, person:GetY(), 0)
            town:OnPlayerMove(me)
        end
        Stand("N101", 301)
        assert(#heard == 0)
        Stand("N101", 300)
        Stand("N102", 0)
        town:LoadNpc()
        Stand("N102", 0)
        local smith = town:GetNpcUnit(id("N102"))

        local grid, near = town.TownGridMgr, { me }
        grid:GetUnitsByVision(smith.Pos, 0, 1, near)
        assert(#near == 1 and near[1] == smith and grid:GetUnitsByVision(smith.CellID, 0):Contains(smith))
        local found = grid:GetUnitsByVision(smith.CellID, 0)
        grid.m_GridListPool:Release(found, true)
        assert(found.Count == 0)
        grid:GetUnitsByVision(Vector2(1e30, 1e30), 0x7FFFFFFF, 1, near)
        assert(#near == 0)
        grid:GetUnitsByVision(smith, 9, 1000, near)
        assert(#near > 0 and near[1] ~= smith)

        smith:Dispose(true)
        town:OnPlayerMove(me)
        assert(town.TownNpcMgr:GetAllNpc().Count == 1 and not town:GetNpcUnit(id("N102")))
        local all = table.concat(heard, ",")
        assert(all == "Appear N101,Disappear N101,Appear N102,Disappear N102,Appear N102,Disappear N102", all)
        town.TownNpcMgr:AddPlayerNpc("Ash", id("U101"), 0, 0, 0)
        assert(not pcall(town.TownNpcMgr.AddPlayerNpc, town.TownNpcMgr, "Ash", id("U102"), 0, 0, 0))
    )");
}

TEST_F(InTheTown, NavigationGoesRoundRocksAndBearsItsCallbacks)
{
    RunScript(R"(
        local S = MoveTask.MoveTaskSate
        unit, states = Stranger(), {}
        unit:SetMoveSpeed(5000)
        local task = moves:NaviMove(unit, 5900, 3200, function(state)
            table.insert(states, state)
            if #states == 2 then moves:NaviMove(unit, 2500, 1800, nil) end
        end)
        assert(task.NaviPoints.Count > 2 and task.NaviPoints[0].fX == task.NaviPoints[0].x and task.TargetUnit == unit and moves:GetTask(unit) == task)
        for _ = 1, 100 do moves:Update(100) end
        assert(table.concat(states) == "123" and unit:GetX() == 2500 and not moves:GetTask(unit), table.concat(states))

        moves:NaviMove(unit, 2800, 1800, function(state) if state == S.CANCEL then moves:NaviMove(unit, 2500, 2000, nil) end end)
        moves:StopNavi(unit)
        assert(moves:GetTask(unit).State == S.MOVING)
        unit:Dispose(true)
        unit:Dispose(true)
        assert(not moves:GetTask(unit) and unit:GetEngineActor() == -1)
        local result, points = Pathfinder.FindPath(2500, 1800, 2800, 1800, 0, 2, 1)
        assert(result == FindResult.BFR_DIRECT and points[0].x == 2800)
        assert(MoveTask(me, points, nil).State == S.MOVING)
    )");
}

TEST_F(InTheTown, WalksAndTurnsEndAtAnyFrameRate)
{
    RunScript(R"(
        unit = Stranger()
        UIUtility.Instance:AddUnitComponent(unit)
        unit:SetTargetPos(3500, 1800)
        unit:Move(0)
        unit:Move(100)
        assert(unit:GetX() == 2500, "without a speed")
        unit:SetMoveSpeed(100)
        unit:Move(100)
        assert(math.abs(unit:GetX() - 2512) < 0.01 and unit:GetCurAction() == BAN.BAN_walk)

        unit:SetMoveSpeed(900)
        unit:BeginAutoMove(2900, 1800, function()
            unit:BeginAutoMove(2900, 2100, nil)
            unit:BeginAutoTurn(math.pi, function() hasTurned = true end)
        end)
    )");
    for (int frame = 0; frame < 15; ++frame)
        host::Host::Step(0.25);
    RunScript(R"(
        assert(hasTurned and unit:GetY() == 2100 and unit:GetCurAction() == BAN.BAN_stand)
        unit:SetUnitPos(-5, 99999, 0)
        assert(unit:GetX() == 0 and unit:GetY() == TownMgr.teMapdata.fHeight)
        unit:SetUnitPos(1000, 1000, 0) -- on the hill
        assert(unit:GetEngineActorObj().position.y > 0.5)
    )");
}

TEST_F(InTheTown, WhoHasFlownToItsPlaceStandsThere)
{
    RunFrames(5);
    TownUnit& person = Person("N101");
    const auto clip = std::make_shared<host::AnimationClip>();
    clip->name = "gtfly";
    person.GetEngineActorObj()->Get<host::Animation>()->AddClip(clip);
    person.Acting().AddFlag(Fly);
    person.SetMoveSpeed(500);
    person.SetTargetPos(person.GetX() + 100, person.GetY());
    person.Move(10);
    EXPECT_EQ(person.GetCurAction(), BAN_fly);
    person.Move(1000);
    person.Move(1000);
    EXPECT_EQ(person.GetCurAction(), BAN_stand);
}

TEST_F(InTheTown, AUnitChangesItsPartsAndKeepsItsEffects)
{
    RunFrames(5);
    const int actors = Actors();
    RunScript(R"(
        local Life = EffectData.EffectLifeType
        unit = Stranger(TownUnitType.TOWNUNIT_ROOM)
        assert(unit:GetCurAction() == BAN.BAN_idle and unit:AddEffect(22006, false, Life.Always, 0) == -1, "a rider without a mount")
        unit:ChangeWingOrRider(id("W401"), function() loads = (loads or 0) + 1 end)
        effect = unit:AddEffect(22006, false, Life.Always, 0)
        assert(QEngine.FeActorManager.GetParentActor(effect) == unit:GetRiderActorID())
        assert(unit:AddEffect(22006, false, Life.Always, 0) == effect)
        unit:AddEffect(22006, true, Life.CountTime, 1)
        unit:ChangeSkin(id("P101"), nil)
        UIUtility.Instance:AddUnitComponent(unit)
        assert(loads == 1 and unit:GetManualTypeID() == id("P101") and unit.effectList.Count == 2)
        soldier = Stranger()
        soldier:ChangeActor(id("US01"), 0, nil) -- who has no clip for the fourth spell
    )");
    RunFrames(45);
    RunScript(R"(
        assert(unit.effectList.Count == 1 and unit.effectList[0].iParentActorID == unit:GetRiderActorID())
        unit:ChangeTps(id("W401"), nil)
        assert(unit:GetRiderActor():IsChildOf(unit:GetEngineActorObj()) and unit:GetEngineActor() ~= unit:GetRiderActorID())
        unit:ChangeRider(0, nil)
        assert(unit:GetMainActorObj():IsChildOf(unit:GetEngineActorObj()))
        assert(unit.effectList[0].iParentActorID == unit:GetMainActorID())
        unit:ChangeTps(0, nil)
        assert(unit:GetEngineActor() == unit:GetMainActorID() and not unit:GetMainActorObj().parent)

        assert(soldier:SetUnitAction(BAN.BAN_spell, 1, 0, false))
        soldier:AddFlag(TownUnitFlag.useSkill)
        assert(soldier:SetUnitAction(BAN.BAN_spell4, 1, 0, false) and soldier:GetCurAction() == BAN.BAN_attack1)
        soldier:RemoveFlag(TownUnitFlag.useSkill | TownUnitFlag.Fly)
        assert(not soldier:SetUnitAction(BAN.BAN_walk, 1, 0, true))
        soldier:Dispose(true)

        local plate = Node.Create("plate")
        UIUtility.Instance:GetTownUnitNamePos(town:GetTownMainCamera(), me, 2, plate)
        UIUtility.Instance:GetTownUnitNamePos(nil, nil, 2, plate)
        assert(plate.position.x > 0)
        unit:Dispose(true)
    )");
    EXPECT_EQ(Actors(), actors);
}

TEST_F(InTheTown, AFigureStandsUntilItIsDisposedOfOrTheTownEnds)
{
    RunFrames(5);
    const int actors = Actors();
    RunScript(R"(
        Stranger()
        Stranger():Dispose(true)
        for _ = 1, 3 do collectgarbage() end
    )");
    EXPECT_EQ(Actors(), actors + 1);
    RunScript("town:Dispose()");
    EXPECT_LT(Actors(), actors + 1);
}

TEST_F(InTheTown, WhoMountsUnseenComesBackOnItsMount)
{
    RunScript(R"(
        unit = Stranger()
        unit:HideUnit()
        unit:ChangeWingOrRider(id("W401"), nil)
        function Seen()
            local body, mount = unit:GetMainActorID(), unit:GetRiderActorID()
            return QEngine.FeActorManager.IsVisible(body), QEngine.FeActorManager.IsVisible(mount)
        end
    )");
    RunFrames(5);
    RunScript(R"(
        local _, mount = Seen()
        assert(not mount)
        unit:ShowUnit()
        local body, mount = Seen()
        assert(body and mount)
        unit:HideUnit()
        unit:ChangeWingOrRider(0, nil)
        assert(not QEngine.FeActorManager.IsVisible(unit:GetMainActorID()))
        unit:Dispose(true)
    )");
}

TEST_F(InTheTown, ThePlayerGetsOffItsMountFacingTheSameWay)
{
    RunFrames(5);
    Me().SetUnitFace(1);
    const Vector3 ahead = Me().GetEngineActorObj()->Forward();
    host::Node& saddle = *FeActorManager::GetActor(Me().GetMainActorID())->Parent();
    saddle.SetLocalDegrees({20, 0, 0}); // as in a gallop
    Me().ChangeWingOrRider(0);
    RunFrames(1);
    EXPECT_EQ(Me().GetEngineActor(), Me().GetMainActorID());
    EXPECT_LT(Distance(Me().GetEngineActorObj()->Forward(), ahead), 0.01f);
}

TEST_F(InTheTown, AHeroThatIsChangedInASpellStands)
{
    RunScript(R"(
        assert(me:SetUnitAction(BAN.BAN_spell, 1, 0, false))
        me:AddFlag(TownUnitFlag.useSkill)
        me:ChangeActor(id("U102"), 0, nil)
        assert(me:GetCurAction() == BAN.BAN_stand)
    )");
}

TEST_F(InTheTown, ABodyThatComesLateShowsTheEffectsOfItsAction)
{
    RunScript(R"(
        local function Figure(onLoaded)
            local unit = TownUnit(id("U103"), 0, 0, 0, 0)
            unit:AddNewActor(7, id("U103"), 0, 15000, 0, 10000, 0, 1, TownUnitType.TOWNUNIT_ROOM, onLoaded)
            assert(not unit:GetMainActorObj())
            return unit
        end
        local function Act(unit) assert(unit:SetUnitAction(BAN.BAN_huiCheng, 1, 0, false)) end
        figure, other = Figure(nil), Figure(function() Act(other) end)
        Act(figure)
    )");
    RunFrames(5);
    RunScript(R"(
        assert(figure:GetMainActorObj():GetComponent('AnimationEffectComponent').curAnimName == 'huicheng')
        assert(other:GetMainActorObj():GetComponent('Animation'):IsPlaying('huicheng'))
    )");
}

TEST_F(InTheTown, FixedEquipmentStaysAndASkinOverrulesItsHero)
{
    RunScript(R"(fixed = { [id("U101")] = 4, [id("P101")] = 8 })");
    UIConfig::Instance().OnlyUseDefaultPrefernceIDList =
        LuaManage::Instance().mkLuaEnv().Get<ScriptTable>("fixed");
    RunScript(R"(
        me:ChangeWeapon(0, nil)
        assert(me:GetWeaponTypeID() == id("W101") and me:CanChangeRiderOrWing())
        me:ChangeSkin(id("P101"), nil)
        me:ChangeWeapon(0, nil)
        me:ChangeWingOrRider(0, nil)
        assert(me:GetWeaponTypeID() == 0 and me:GetWingOrRiderTypeID() == id("W401"))

        ManualTableMgr.Get():GetTable(id("U101")).iDeafultEquip[0] = 1502
        armed = Stranger()
    )");
    RunFrames(5);
    RunScript(R"(
        local weapon = armed:GetWeaponActor()
        armed:ChangeWeapon(0, nil)
        assert(weapon and armed:GetWeaponActor() == weapon, "without its default weapon, or with a new one")
        armed:Dispose(true)
    )");
}

TEST_F(InTheTown, AHeroWhoseSecondModelIsNoneShowsTheFirst)
{
    RunScript(R"(
        ModelResTableMgr.Get():GetTable(1001).kPathG = "-"
        figure = Stranger(TownUnitType.TOWNUNIT_ROOM)
    )");
    RunFrames(5);
    RunScript("assert(figure:GetMainActorObj())");
}

TEST_F(InTheTown, ThePlayersWalksAreReportedNowAndThen)
{
    RunScript(R"(
        navigated, walked = 0, 0
        PlayerMove = function() navigated = navigated + 1 end
        SendCT_PlayerGoPos = function() walked = walked + 1 end
        me:SetMoveSpeed(100)
        assert(Town.WalkTo(me:GetX(), me:GetY() - 400))
    )");
    CallLuaFunctions::Init();
    RunFrames(30);
    RunScript("moves:StopNavi(me) me:BeginAutoMove(me:GetX() + 400, me:GetY(), nil)");
    RunFrames(30);
    RunScript(
        "assert(navigated >= 4 and navigated <= 5 and walked >= 4 and walked <= 5, navigated .. walked)");
}

TEST_F(InTheTown, TheShowGoesOnAndOn)
{
    const host::Node& ball = NodeAt("Village/Show/Ring/Ball_1");
    for (int round = 0; round < 2; ++round) {
        ASSERT_TRUE(RunUntil([&] { return ball.LocalScale().x < 0.1f; }, 150));
        EXPECT_NE(Shows("Village/Show/Trick_1"), Shows("Village/Show/Trick_2"));
        ASSERT_TRUE(RunUntil([&] { return ball.LocalScale().x > 1; }, 150));
        EXPECT_EQ(Shows("Village/Show/Left_1"), Shows("Village/Show/Trick_1"));
        EXPECT_EQ(Shows("Village/Show/Right_2"), Shows("Village/Show/Trick_2"));
        EXPECT_FALSE(Shows("Village/Show/Left_3"));
    }
}

} // namespace

} // namespace zolt
