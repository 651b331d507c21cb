#include "core/nodes/Common.h"
#include "host/motion/Animation.h"
#include "items/rules/ItemLookup.h"
#include "match/components/AnimationEffectInfo.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/HeroSkinConfigTable.h"
#include "tables/rows/ManualTable.h"
#include "tables/rows/ModelResTable.h"
#include "tables/rows/UnitTable.h"
#include "tests/match/SceneFixture.h"

namespace zolt {
namespace {

using Unit = SceneFixture;

bool IsDusty(const host::Node& tower)
{
    return std::ranges::any_of(need(tower.Find("Dust"), "dust").Children(),
                               [](const host::Node* cloud) { return cloud->IsActive(); });
}

TEST_F(Unit, AMorphKeepsBuffsAndSurvivesAnUnknownType)
{
    GeUnit& hero = Add(2, "U101", 1);
    hero.Buffs.AddShowBuffer({.iBufferID = 1, .iTypeID = String2ID("BU05"), .iRemoveTime = -1});
    const int effect = hero.Attachments.All().at(0).iEngineActor;
    for (const char* type : {"M101", "????", "U102"}) {
        Send(hero, {.iChangeFlag = BSUDCF_TYPEID | BSUDCF_ACTIONNAME,
                    .iUnitTypeID = String2ID(type),
                    .eActionName = BAN_walk});
        Run(200);
    }
    EXPECT_EQ(Actors::GetActorName(hero.Body.GetActor()), "Hero/U102");
    EXPECT_TRUE(Actors::IsVisible(hero.Body.GetActor()));
    EXPECT_EQ(Actors::GetParentActor(effect), hero.Body.GetActor());
    EXPECT_EQ(Units().GetUnitByActorID(hero.Body.GetActor()), &hero);
    EXPECT_EQ(Errors(), "");
}

TEST_F(Unit, AnotherShapeShowsTheSameState)
{
    const BeShareUnitData states[] = {
        {.iChangeFlag = BSUDCF_CARRYFLAG, .iUnitCarryFlag = BUCF_HASICED},
        {.iChangeFlag = BSUDCF_FLAG, .iFlag = BUF_ISDIVIDMAN},
        {.iChangeFlag = BSUDCF_FLAG, .iFlag = BUF_HASINVISIBLE},
        {.iChangeFlag = BSUDCF_CLIENTFLAG, .iClientFlag = BUCF_ONLY_SELF_CAN_SEE},
        {.iChangeFlag = BSUDCF_CARRYFLAG, .iUnitCarryFlag = BUCF_ISTETANIC},
        {.iChangeFlag = BSUDCF_ACTIONNAME | BSUDCF_PATHFINDER, .eActionName = BAN_walk},
        {.iChangeFlag = BSUDCF_FLAG | BSUDCF_ACTIONNAME, .iFlag = BUF_DEAD, .eActionName = BAN_death}};
    const auto look = [](const GeUnit& unit) {
        const auto& player =
            need(Actors::GetActor(unit.Body.GetActor()), "body").GetInChildren<host::Animation>(true);
        std::string clips = player->IsEnabled() ? "" : "paused ";
        for (const host::AnimationState& state : player->States())
            if (state.IsPlaying() || state.time > 0) clips += state.Name() + " ";
        return Format("{0} {1}", unit.Tint.Current().color, clips);
    };
    int id = 2;
    for (const BeShareUnitData& state : states) {
        GeUnit& hero = Add(id++, "U101", 1);
        Send(hero, state);
        Run(400);
        const std::string before = look(hero);
        Send(hero, {.iChangeFlag = BSUDCF_TYPEID, .iUnitTypeID = String2ID("U102")});
        Run(400);
        EXPECT_EQ(look(hero), before) << id;
    }
}

TEST_F(Unit, AnEffectThatTurnsWithItsUnitStaysOnAnotherShape)
{
    GeUnit& hero = Add(2, "U101", 1);
    for (const int owner : {0, 2}) {
        const int id = 100 + owner;
        Effects().DoAddEffect({.iChangeFlag = BECF_MODEL | BECF_FLAG | BECF_OWNERID | BECF_TARUNITID,
                               .iEffectLogicID = id,
                               .eRace = BET_ATTACH,
                               .iModleName = 22005,
                               .iOwnUnitID = owner,
                               .iTarUnitID = 2,
                               .iFlag = BEF_CHANGEFACEWITHUNIT});
        Run(100);
        Send(hero, {.iChangeFlag = BSUDCF_TYPEID, .iUnitTypeID = String2ID(owner ? "M101" : "U102")});
        Run(100);
        EXPECT_EQ(Actors::GetParentActor(Effects().GetEffectByID(id)->GetEngineID()), hero.Body.GetActor());
    }
}

TEST_F(Unit, ATowerThatRevivesStandsAsBefore)
{
    GeUnit& tower = Add(30, "B009", 1);
    const host::Node& body = need(Actors::GetActor(tower.Body.GetActor()), "body");
    const auto height = [&] { return need(Common::FindChild(&body, "Crystal"), "crystal").Position().y; };
    const float before = height();
    for (int fall = 1; fall <= 2; ++fall) {
        Send(tower, {.iChangeFlag = BSUDCF_FLAG | BSUDCF_ACTIONNAME,
                     .iFlag = BUF_DEAD | BUF_RELIVE,
                     .eActionName = BAN_death});
        Run(tower.Action.GetDeathTime() - 50);
        EXPECT_LT(height(), before - 3);
        EXPECT_TRUE(IsDusty(body)) << fall;
        Run(2000);
        Send(tower, {.iChangeFlag = BSUDCF_FLAG | BSUDCF_ACTIONNAME, .eActionName = BAN_stand});
        Run(500);
        EXPECT_NEAR(height(), before, 0.01f);
        EXPECT_TRUE(body.IsActive());
        EXPECT_FALSE(IsDusty(body));
    }
}

TEST_F(Unit, EachTowerWithAPooledBodyFallsInDust)
{
    const host::Node* first = nullptr;
    for (const bool playsOnce : {true, true, false, false}) {
        GeUnit& tower = Add(30, "B009", 1);
        const host::Node& body = need(Actors::GetActor(tower.Body.GetActor()), "body");
        if (!first) first = &body;
        ASSERT_EQ(&body, first);
        EXPECT_FALSE(IsDusty(body)) << "of the last fall";
        need(body.Find("Dust"), "dust").Get<AnimationEffectInfo>()->playOnce = playsOnce;
        Send(tower,
             {.iChangeFlag = BSUDCF_FLAG | BSUDCF_ACTIONNAME, .iFlag = BUF_DEAD, .eActionName = BAN_death});
        Run(1200);
        EXPECT_TRUE(IsDusty(body));
        Units().DeleteUnit(tower);
    }
}

TEST_F(Unit, OneWithoutAModelIsNamedInTheLogOnce)
{
    Edit(GetUnitTable(String2ID("M101"))).iModelFile = 987654;
    for (const int id : {30, 31})
        Add(id, "M101", 1);
    const auto isWarning = [](const host::LogEntry& entry) {
        return entry.text.find("987654") != entry.text.npos;
    };
    EXPECT_EQ(std::ranges::count_if(host::EngineLog::Entries(), isWarning), 1);
}

TEST_F(Unit, AMountCarriesItsRider)
{
    Edit(ManualTableMgr::Get().GetTable(String2ID("U101"))).iDeafultEquip = {23019, 0, 1301, 0};
    GeUnit& hero = Add(2, "U101", 1);
    EXPECT_EQ(Actors::GetActorName(hero.Body.GetOrgActor()), "Monster/M101");
    EXPECT_EQ(Actors::GetParentActor(hero.Body.GetActor()), hero.Body.GetOrgActor());
    const std::array<int, 5> actors = hero.Body.Actors();
    EXPECT_EQ(Actors::GetParentActor(actors[1]), hero.Body.GetActor());
    Units().DeleteUnit(hero);
    EXPECT_TRUE(std::ranges::all_of(actors, IsGone));
}

TEST_F(Unit, WearsItsSeatsWeaponUnlessThatIsHidden)
{
    Edit(ManualTableMgr::Get().GetTable(String2ID("U101"))).iDeafultEquip = {23019, 0, 0, 0};
    Edit(TownItemTableMgr::Get().GetTable(String2ID("W101"))).uiAttachModel1 = 23020;
    const UnitModels& models = Add(2, "U101", 1).Body.Models;
    FeedServices::Instance().equipSlot = GetEquipCoteByTypeID;
    RaceData().SetEquipItem(1, {{.dwItemTypeID = String2ID("W101")}});
    EXPECT_EQ(models.ChooseEquip(GUDET_WEAPON_R), 23020);
    RaceData().SetRacePlayerHeroState(1, 4);
    EXPECT_EQ(models.ChooseEquip(GUDET_WEAPON_R), 23019);
}

TEST_F(Unit, WearsItsSeatsWingOrMountWhereItsModelHasAPlaceForIt)
{
    FeedServices::Instance().equipSlot = GetEquipCoteByTypeID;
    TownItemTable& item = Edit(TownItemTableMgr::Get().GetTable(String2ID("W101")));
    item.uiAttachModel1 = 1301;
    constexpr int kNone = -1, kWing = 2, kMount = 4; // among the body's actors
    const struct
    {
        uint32_t subClass, hasWingBone, state;
        int worn;
    } cases[] = {{TOWNITEM_SUBCLASS_WING, 1, 0, kWing},
                 {TOWNITEM_SUBCLASS_WING, 0, 0, kNone},
                 {TOWNITEM_SUBCLASS_CAVALRY, 0, 0, kMount},
                 {TOWNITEM_SUBCLASS_CAVALRY, 0, 8, kNone}};
    for (const auto& [subClass, hasWingBone, state, worn] : cases) {
        item.uiSubClass = subClass;
        Edit(ManualTableMgr::Get().GetTable(String2ID("U101"))).uiSepcailType = hasWingBone;
        RaceData().SetEquipItem(1, {{.dwItemTypeID = String2ID("W101")}});
        RaceData().SetRacePlayerHeroState(1, state);
        GeUnit& hero = Add(2, "U101", 1);
        for (const int part : {kWing, kMount})
            EXPECT_EQ(Actors::GetActorName(hero.Body.Actors()[size_t(part)]),
                      part == worn ? "Monster/M101" : "");
        Units().DeleteUnit(hero);
    }
}

TEST_F(Unit, ASkinChangesItsBodyAndTheBuffsThatItGives)
{
    HeroSkinConfigTable& skin = Edit(HeroSkinConfigTableMgr::Get().GetTable(String2ID("P101")));
    skin.uiProperty &= ~HEROSKINCONFIG_PROPERTY_SKILLEFFECT; // only items need it
    skin.uiBuffID2 = String2ID("BU05");
    skin.iBuffConf2 = {0, 0, 22001, 150, 0, 0, 0};
    RaceData().SetPlayerSkin(1, String2ID("P101"));
    EXPECT_EQ(Actors::GetActorName(Add(2, "U101", 1).Body.GetActor()), FindModelRes(1011)->kPath.View());

    GeUnit& ally = Add(3, "U102", 1);
    for (const auto& [giver, model] : {std::pair(2, 22001u), std::pair(3, 22005u)}) {
        ally.Buffs.AddShowBuffer(
            {.iBufferID = giver, .iTypeID = String2ID("BU05"), .iSrcUnitLogicID = giver});
        EXPECT_EQ(ally.Attachments.All().back().model->uiID, model);
    }
}

} // namespace
} // namespace zolt
