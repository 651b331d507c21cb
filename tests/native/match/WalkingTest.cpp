#include "tests/native/FakeClient.h"

#include "base/text/Format.h"

#include <gtest/gtest.h>

#include <cmath>
#include <fstream>
#include <map>

namespace zolt {
namespace {

TEST(NativeMatch, UnitsInACrowdNeitherTurnToAndFroNorGlide)
{
    struct Last
    {
        Vector2 position;
        float face = 0, turn = 0;
    };
    std::map<int, Last> lasts;
    FakeClient client;
    client.Connect(1, "Race\nauto");
    client.RunFrames(60 * 30);
    int turnsBack = 0, glides = 0;
    for (int frame = 0; frame < 120 * 30; ++frame) {
        client.RunFrames(1);
        for (const auto& [id, unit] : client.units) {
            Last& last = lasts[id];
            const float turn = std::remainder(unit.data.fTarFace - last.face, 6.283185f);
            const float way = Distance(unit.position, last.position);
            turnsBack += turn * last.turn < -0.03f;
            glides += way > 2 && way < 30 && unit.data.eActionName == BAN_attack;
            last = {unit.position, unit.data.fTarFace, turn != 0 ? turn : last.turn};
        }
    }
    EXPECT_LT(turnsBack, 800);
    EXPECT_LT(glides, 30);
}

TEST(NativeMatch, ASoldierGetsRoundFellowsWhoStandBeforeItsEnemy)
{
    FakeClient client;
    std::string setup = "seat 2 U101 Fir\npost 8450 8000\n";
    for (const char* place : {"7850 7750", "8000 7850", "8040 8000", "8000 8150", "7850 8250"})
        setup += Format("seat 1 U102 Ash\npost {0}\n", place);
    client.ConnectToOwn(setup + "at 0: spawn soldier US01 1 7900 8000");
    client.RunFrames(10 * 30);
    EXPECT_LT(client.Hero().data.fCurHp, client.Hero().data.fMaxHp);
}

TEST(NativeMatch, AnAutomaticHeroOnItsWayLeavesADeadEndAtOnce)
{
    FakeClient client;
    std::string setup = "auto\nseat 1 U101 You\npost 7500 7900\nhome 8300 7900\n";
    for (const char* place : {"7800 7880", "7810 7970", "7760 8050", "7670 8070", "7590 8030"})
        setup += Format("seat 1 U102 Ash\npost {0}\n", place);
    client.ConnectToOwn(setup);
    client.RunFrames(15);
    for (int frame = 0; frame < 8 * 30 && client.Hero().position.x < 8200; ++frame) {
        client.RunFrames(1);
        ASSERT_EQ(client.Hero().data.eActionName, BAN_walk) << frame;
    }
    EXPECT_GE(client.Hero().position.x, 8200);
}

TEST(NativeMatch, AnAutomaticHeroDoesNotWalkAlongWithWhoCrossesItsWay)
{
    FakeClient client;
    client.ConnectToOwn("local 1\nseat 1 U101 Ash\nguard 9500 7900\nhome 7900 7900\n"
                        "seat 1 U101 You\npost 8020 7890\nat 0: kill @0\nrevive @0"); // at its home
    client.RunFrames(1);
    for (int frame = 0; frame < 60 && !client.Hero().isWalking; ++frame)
        client.RunFrames(1);
    client.Steer(1.5708f);
    client.RunFrames(4 * 30);
    EXPECT_GT(client.Hero().position.x, 8600);
}

TEST(NativeMatch, TheStickNeverLeadsBackwardsOrToAndFro)
{
    struct
    {
        const char* place;
        float stick;
    } constexpr kCorners[] = {{"3784 2904", -0.47f}, {"2904 3784", 2.15f},  {"5176 6026", 2.67f},
                              {"11811 6538", 3.0f},  {"2500 10062", 0.16f}, {"3498 6468", 4.9f},
                              {"4998 10683", -3.06f}};
    for (const auto& [place, stick] : kCorners) {
        SCOPED_TRACE(place);
        FakeClient client;
        client.ConnectToOwn(std::string("seat 1 U101 You\npost ") + place);
        client.RunFrames(1);
        client.Steer(stick);
        Vector2 at = client.Hero().position, step;
        float face = client.Hero().data.fTarFace, lastTurn = 0;
        int turnsBack = 0, wobbles = 0;
        for (int frame = 0; frame < 150; ++frame) {
            client.RunFrames(1);
            const Vector2 next = client.Hero().position - at;
            EXPECT_GT(Dot(next, {std::cos(stick), std::sin(stick)}), -1);
            turnsBack += Dot(next, step) < 0;
            step = next;
            at += next;
            const float turn = std::remainder(client.Hero().data.fTarFace - face, 6.283185f);
            if (std::abs(turn) < 0.05f) continue;
            wobbles += turn * lastTurn < 0;
            face += turn;
            lastTurn = turn;
        }
        EXPECT_LT(turnsBack, 3);
        EXPECT_LT(wobbles, 15);
    }
}

TEST(NativeMatch, TheStickLeadsPastTheCornerOfARock)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U101 You");
    client.RunFrames(1);
    client.Steer(1.5708f);
    client.RunFrames(300);
    EXPECT_GT(client.Hero().position.y, 4000);
}

TEST(NativeMatch, AHeroWhoIsSlowedByMoreThanItsSpeedStands)
{
    std::ifstream file("content/Resources/Excel/Xml/Client/Unit.xml");
    std::string units(std::istreambuf_iterator<char>(file), {});
    const std::string speed = "OrgMoveSpeed=\"340\"";
    units.replace(units.find(speed), speed.size(), "OrgMoveSpeed=\"-50\"");
    FakeClient client;
    client.files["Excel/Xml/Client/Unit"] = units;
    client.ConnectToOwn("seat 1 U101 You\npost 11106 11947"); // before rock
    client.RunFrames(1);
    client.Steer(5.5f);
    client.RunFrames(60);
    EXPECT_EQ(client.Hero().position, Vector2(11106, 11947));
}

TEST(NativeMatch, TheStickLeadsPastEachBuilding)
{
    const auto enter = [](FakeClient& client, int camp, Vector2 place) {
        client.files["Match/Own"] =
            Format("map M003\nwithout waves monsters fruits\nseat {0} U101 You\npost {1:0} {2:0}", camp,
                   place.x, place.y);
        client.Connect(1, "Own");
        client.RunFrames(1);
    };
    std::vector<FakeClient::Unit> buildings;
    {
        FakeClient client;
        enter(client, 1, {});
        for (const auto& [id, unit] : client.units)
            if (id != client.heroes[0]) buildings.push_back(unit);
    }
    EXPECT_EQ(buildings.size(), 22u);
    for (const FakeClient::Unit& building : buildings) {
        for (int eighth = 0; eighth < 8; ++eighth) {
            const float stick = static_cast<float>(eighth) * 0.785398f;
            const Vector2 ahead{std::cos(stick), std::sin(stick)}, aside{-ahead.y, ahead.x};
            const Vector2 start = building.position - ahead * 400 + aside * 40;
            FakeClient client;
            enter(client, building.data.iCamp, start);
            if (GetMapPointIsObstacle(start.x, start.y, 1, 1)) continue;
            client.Steer(stick);
            client.RunFrames(90);
            EXPECT_GT(Dot(client.Hero().position - building.position, ahead), 0)
                << building.position.x << ", " << building.position.y << " at " << 45 * eighth << " degrees";
        }
    }
}

TEST(NativeMatch, AChargeIntoACornerDoesNotLeadThroughTheRock)
{
    constexpr Vector2 kCorner{7936, 9984}; // where two rocks touch
    FakeClient client;
    client.ConnectToOwn("seat 1 U101 You\npost 7836 9884");
    client.RunFrames(1);
    client.Learn(2);
    client.CastAt(2, {8136, 10184});
    client.RunFrames(40);
    client.Steer(0.7854f);
    client.RunFrames(60);
    EXPECT_LT(Distance(client.Hero().position, kCorner), 100);
}

} // namespace
} // namespace zolt
