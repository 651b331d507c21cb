#include "host/draw/Renderer.h"
#include "match/camera/FeGamera.h"
#include "tests/match/SceneFixture.h"

namespace zolt {
namespace {

using Unit = SceneFixture;

TEST_F(Unit, IsSeenByItsFlagsAndTheFog)
{
    UseFog();
    Add(kSelf, "U101", 1);
    GeUnit& ally = Add(2, "U102", 1);
    GeUnit& enemy = Add(3, "U103", 2, {100, 0});
    GeUnit& tower = Add(30, "B009", 2, {5000, 0});
    EXPECT_TRUE(enemy.IsShow(false));
    EXPECT_TRUE(tower.IsShow(false)) << "buildings show in the fog";

    SetFlags(ally, BUF_HASINVISIBLE);
    SetFlags(enemy, BUF_HASINVISIBLE);
    SetFlags(tower, BUF_HIDE);
    Run();
    EXPECT_EQ(ally.Tint.Current().color, 0x50FFFFFFu);
    const host::Node& body = need(Actors::GetActor(ally.Body.GetActor()), "body");
    EXPECT_LT(need(body.GetInChildren<host::Renderer>(), "renderer").SharedMaterial()->GetColor().a, 0.5f);
    EXPECT_FALSE(Actors::IsVisible(enemy.Body.GetActor()));
    EXPECT_FALSE(tower.IsShow(false));
    for (const uint32_t flags : {BUCF_HASICED, BeUnitCarryFlag()})
        Send(ally, {.iChangeFlag = BSUDCF_CARRYFLAG, .iUnitCarryFlag = flags});
    EXPECT_EQ(ally.Tint.Current().color, 0x50FFFFFFu) << "it has thawed";

    SetFlags(ally, 0);
    Send(enemy, {.iChangeFlag = BSUDCF_INVISFLAG, .iUnitInvisibleFlag = 1 << 1});
    Run();
    EXPECT_EQ(ally.Tint.Current(), UnitColor());
    EXPECT_TRUE(Actors::IsVisible(enemy.Body.GetActor())) << "detected";
    SetFlags(ally, BUF_HASINVISIBLE);
    Run();
    Units().PureReLinkBegin();
    Send(Newcomer(2, "U102", 1));
    Run();
    EXPECT_EQ(ally.Tint.Current(), UnitColor()) << "it ended during the relink";
    MoveTo(enemy, {5000, 0});
    Run();
    EXPECT_FALSE(enemy.IsShow(false));
}

TEST_F(Unit, AppearsSoonWhereTheCameraIs)
{
    UseFog();
    const GeUnit& mate = Add(2, "U102", 1, {2000, 0});
    GeUnit& soldier = Add(50, "US11", 2, {5000, 0});
    FeGamera::Instance().SetFoucsPos(soldier.GetX(), soldier.GetY());
    EXPECT_FALSE(soldier.IsShow(false));
    MoveTo(mate, {4900, 0});
    Run(500);
    EXPECT_TRUE(soldier.IsShow(false));

    FeGamera::Instance().SetFoucsPos(kMiddle.x, kMiddle.y);
    for (const uint32_t change : {BSUDCF_NOTINVISION, BSUDCF_INVISION}) {
        Send(soldier, {.iChangeFlag = change});
        Run();
        EXPECT_EQ(soldier.IsShow(false), change == BSUDCF_INVISION) << "it is told, wherever the camera is";
    }
}

TEST_F(Unit, WhoReturnsOutOfSightIsNotShownWhereHeFell)
{
    GeUnit& enemy = Add(2, "U101", 2);
    Send(enemy, {.iChangeFlag = BSUDCF_FLAG | BSUDCF_NOTINVISION, .iFlag = BUF_DEAD | BUF_RELIVE});
    Run();
    SetFlags(enemy, 0);
    Run();
    EXPECT_FALSE(Actors::IsVisible(enemy.Body.GetActor()));
    Send(enemy, {.iChangeFlag = BSUDCF_INVISION});
    Run();
    EXPECT_TRUE(Actors::IsVisible(enemy.Body.GetActor()));
}

TEST_F(Unit, OneThatIsOnlyForItsOwnerIsDrawnForNobodyElse)
{
    GeUnit& own = Add(kSelf, "U101", 1);
    GeUnit& other = Add(2, "U102", 1);
    const auto isDrawn = [](const GeUnit& unit) { return unit.Tint.Current().color == COLOR_DEFAULT; };
    for (const uint32_t flag : {BUCF_ONLY_SELF_CAN_SEE, BeUnitClientFlag(), BUCF_ONLY_SELF_CAN_SEE}) {
        for (const GeUnit* unit : {&own, &other})
            Send(*unit, {.iChangeFlag = BSUDCF_CLIENTFLAG, .iClientFlag = flag});
        EXPECT_TRUE(isDrawn(own));
        EXPECT_EQ(isDrawn(other), flag == 0);
    }
    SetFlags(other, BUF_HASINVISIBLE);
    Run();
    SetFlags(other, 0);
    Run();
    EXPECT_FALSE(isDrawn(other));
}

TEST_F(Unit, ATintLastsItsTimeAlsoOnWhoStandsStill)
{
    GeUnit& tower = Add(30, "B009", 1);
    tower.Tint.SetUnitColor(0xFFFF0000, 0, 2000, 1);
    Run(1900);
    EXPECT_EQ(tower.Tint.Current().color, 0xFFFF0000);
    Run(200);
    EXPECT_EQ(tower.Tint.Current(), UnitColor());
}

} // namespace
} // namespace zolt
