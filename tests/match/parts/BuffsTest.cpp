#include "tables/rows/BufferTable.h"
#include "tables/rows/ModelResTable.h"
#include "tests/match/SceneFixture.h"

namespace zolt {
namespace {

constexpr int kHaste = String2ID("BU05"), kHasteModel = 22005;

class Buffs : public SceneFixture
{
protected:
    void Give(int id, int removeTime = -1, int giver = kSelf)
    {
        hero.Buffs.UpdateBufData(
            {.iBufferLogicID = id, .iBufferTypeID = kHaste, .iRemoveTime = removeTime, .iUnitID = giver});
    }
    void Take(int id) { hero.Buffs.UpdateBufData({.iChangeFlag = BSBCF_REMOVE, .iBufferLogicID = id}); }
    int Attach(int removeTime)
    {
        return hero.Attachments.AddAttachEffectConst(
            {.uiModleFile = kHasteModel, .iRemoveTime = removeTime, .bAdd = true});
    }

    GeUnit& hero = Add(kSelf, "U101", 1);
};

TEST_F(Buffs, OfOneModelShareAnActorThatAPlainAttachmentLeavesAlone)
{
    Listen(events::UI_Buff_Panel_Buff_Add, events::UI_Buff_Panel_Buff_Remove);
    Give(1);
    Give(2);
    const int shared = hero.Attachments.All().at(0).iEngineActor;
    EXPECT_EQ(hero.Attachments.All().at(1).iEngineActor, shared);
    const int plain = Attach(time + 100);
    Run(200);
    EXPECT_TRUE(IsGone(plain));

    Take(1);
    EXPECT_FALSE(IsGone(shared));
    Take(2);
    EXPECT_TRUE(IsGone(shared));
    EXPECT_EQ(
        Told(),
        "UI_Buff_Panel_Buff_Add UI_Buff_Panel_Buff_Add UI_Buff_Panel_Buff_Remove UI_Buff_Panel_Buff_Remove ");
}

TEST_F(Buffs, AreRefreshedInPlaceAndCountOnlyWhileTheyLast)
{
    Give(1, time + 100);
    Give(1, time + 200);
    EXPECT_EQ(hero.Buffs.GetUnitBuffer().size(), 1u);
    EXPECT_EQ(hero.Attachments.All().size(), 1u);
    time += 199;
    EXPECT_TRUE(hero.Buffs.HasBuffer(kHaste));
    time += 1;
    EXPECT_FALSE(hero.Buffs.HasBuffer(kHaste));
    Give(2);
    EXPECT_EQ(hero.Buffs.GetUnitBufferByTypeID(kHaste).iBufferID, 2);
    EXPECT_FALSE(hero.Buffs.AddShowBuffer({.iBufferID = 3, .iTypeID = -1}));
}

TEST_F(Buffs, SomeShowOnlyOnTheirGiver)
{
    Edit(BufferTableMgr::Get().GetTable(kHaste)).uiProperty = BUFFER_PROPERTY_SELFEFFECT;
    Give(1, -1, 2);
    EXPECT_TRUE(hero.Buffs.HasBuffer(kHaste));
    EXPECT_TRUE(hero.Attachments.All().empty());
}

TEST_F(Buffs, TintTheirUnitWhileTheyLast)
{
    Give(1);
    Send(hero, {.iChangeFlag1 = BSUDCF_BUFCOLOR, .kPureMapChangeColor = {{1, 0xFF00FF00}}});
    Run();
    EXPECT_EQ(hero.Tint.Current().color, 0xFF00FF00);
    Take(1);
    Run();
    EXPECT_EQ(hero.Tint.Current(), UnitColor());
}

TEST_F(Buffs, HaveEffectsThatMayColorTheirUnit)
{
    Edit(ModelResTableMgr::Get().GetTable(kHasteModel)).kshowColor = RowText("1:ff8800:100");
    BuildTableIndexes();
    Give(1);
    Run();
    EXPECT_EQ(hero.Tint.Current().color, 0xFFFF8800);
}

TEST_F(Buffs, TheDeadHideThemAndLoseOtherAttachments)
{
    Give(1);
    const int plain = Attach(-1);
    Run(200);
    SetFlags(hero, BUF_DEAD);
    Run();
    EXPECT_TRUE(IsGone(plain));
    EXPECT_FALSE(Actors::IsVisible(hero.Attachments.All().at(0).iEngineActor));
}

} // namespace
} // namespace zolt
