#include "tests/native/FakeClient.h"

#include "base/text/Ids.h"

#include <gtest/gtest.h>

#include <array>

namespace zolt {
namespace {

TEST(NativeMatch, ItemsStrengthenTheirHeroOrAreUsed)
{
    FakeClient client;
    client.Connect(1);
    client.RunFrames(1);
    const BeShareUnitData before = client.Hero().data;
    client.Buy("I501");
    client.Buy("I401");
    client.TakePrize("I507"); // a bell
    client.RunFrames(1);
    EXPECT_GT(client.Hero().data.fMaxDamage, before.fMaxDamage);
    EXPECT_GT(client.Hero().data.fRegenMp, before.fRegenMp);
    EXPECT_EQ(client.items[1], static_cast<int>(String2ID("I401")));

    constexpr int kPlace = 1;
    client.UseItem(kPlace);
    client.RunFrames(1);
    EXPECT_EQ(client.items[1], 0) << "a potion is drunk once";
    EXPECT_TRUE(client.kinds.contains(SPRCT_BUFFERDATA));

    client.Buy("I401");
    client.UseItem(kPlace);
    client.RunFrames(1);
    EXPECT_NE(client.items[1], 0) << "the next potion cools down, too";
    client.Sell(kPlace);

    client.Buy("I101");
    client.UseItem(kPlace);
    client.RunFrames(10);
    client.Sell(kPlace); // while it is being used
    client.RunFrames(300);
    EXPECT_EQ(client.log, Strings());
}

TEST(NativeMatch, PotionsAreDrunkOneByOneDuringARecall)
{
    constexpr int kRecall = 5;
    FakeClient client;
    client.Connect(1);
    for (int potion = 0; potion < 6; ++potion) // five fill a slot
        client.Buy("I401");
    client.Cast(kRecall);
    client.RunFrames(5);

    for (const int place : {0, 1})
        client.UseItem(place);
    client.RunFrames(14);
    EXPECT_TRUE(client.kinds.contains(SPRCT_BUFFERDATA));
    EXPECT_TRUE(client.Hero().data.iUnitCarryFlag & BUCF_ACTION_DELAY) << "the recall goes on";
    EXPECT_NE(client.items[1], 0);
}

TEST(NativeMatch, APurchaseIsPaidBackForTenSecondsUnlessOneWasUsedSince)
{
    constexpr int kFrames = 11000 / 33; // and a second, for who is pressing the button
    FakeClient client;
    client.Connect(1);
    client.RunFrames(1);
    const auto buy = [&](int framesBeforeSale) {
        client.Buy("I401");
        client.RunFrames(framesBeforeSale);
    };
    const auto sale = [&] {
        const int before = client.gold;
        client.Sell(0);
        client.RunFrames(1);
        return client.gold - before;
    };
    buy(kFrames);
    EXPECT_NEAR(sale(), 50, 2);
    buy(kFrames + 2);
    EXPECT_NEAR(sale(), 30, 2);

    buy(1);
    client.TakePrize("I401");
    EXPECT_NEAR(sale(), 50, 2);
    EXPECT_NEAR(sale(), 30, 2) << "it was won";

    buy(1);
    client.Command(SRC_UNIT_DROP_ITEM, uint8_t(0));
    client.Command(SRC_UNIT_PICK_ITEM, client.heroes[0], 1001);
    EXPECT_NEAR(sale(), 50, 2);

    buy(1);
    buy(1);
    client.UseItem(0);
    EXPECT_NEAR(sale(), 30, 2);
}

TEST(NativeMatch, AReturnedItemTakesBackWhatItHasRestored)
{
    std::vector<BeShareUnitData> heroes; // after the same fight
    for (const auto& [item, isDropped] :
         {std::pair(std::string_view(), false), {"I507", false}, {"I511", false}, {"I507", true}}) {
        FakeClient client;
        client.ConnectToOwn("seat 1 U101 You\npost 7900 7900\nseat 2 U104 Fir\nguard 8100 7900");
        client.RunFrames(1);
        for (int prize = 0; prize < 2; ++prize) {
            client.TakePrize("I511");
            client.Sell(0);
        }
        client.Learn(0);
        client.RunFrames(1);
        client.Cast(0, client.heroes[1]);
        client.RunFrames(30);
        client.AttackUnit(client.heroes[1]);
        client.RunFrames(60);
        if (!item.empty()) client.Buy(item);
        client.RunFrames(1);
        EXPECT_EQ(client.items[0] != 0, !item.empty());
        if (isDropped) client.Command(SRC_UNIT_DROP_ITEM, uint8_t(0));
        client.RunFrames(100);
        const int gold = client.gold;
        isDropped ? client.Command(SRC_UNIT_SELL_MAP_ITEM, 1001) : client.Sell(0);
        client.RunFrames(1);
        EXPECT_EQ(client.gold > gold + 100, !item.empty());
        heroes.push_back(client.Hero().data);
    }
    const BeShareUnitData& usual = heroes[0];
    EXPECT_TRUE(usual.fCurHp > 0 && usual.fCurHp < usual.fMaxHp);
    for (const BeShareUnitData& hero : heroes) {
        EXPECT_NEAR(hero.fCurHp, usual.fCurHp, 1);
        EXPECT_NEAR(hero.fCurMp, usual.fCurMp, 1);
    }
}

TEST(NativeMatch, SharesOfAttackSpeedAddUp)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U102 You");
    client.RunFrames(1);
    const int slow = client.Hero().data.iAttackCD;
    for (int feather = 0; feather < 5; ++feather) // 40% each
        client.TakePrize("I512");
    client.RunFrames(1);
    EXPECT_NEAR(client.Hero().data.iAttackCD, slow / 3, 1);
}

TEST(NativeMatch, ACloakAgainstSpellsStopsNoArrow)
{
    std::array<float, 2> wounds{};
    for (const bool hasCloak : {false, true}) {
        FakeClient client;
        client.ConnectToOwn("seat 1 U101 You\npost 7900 7900\nseat 2 U102 Fir\nguard 8100 7900");
        client.RunFrames(1);
        if (hasCloak) client.TakePrize("I505");
        const BeShareUnitData& hero = client.Hero().data;
        for (int frame = 0; frame < 90 && wounds[hasCloak] == 0; ++frame) {
            client.RunFrames(1);
            wounds[hasCloak] = hero.fMaxHp - hero.fCurHp;
        }
    }
    EXPECT_GT(wounds[false], 0);
    EXPECT_EQ(wounds[true], wounds[false]);
}

TEST(NativeMatch, LifeIsStolenByThoseWhoLackIt)
{
    FakeClient client;
    client.Connect(1, "Practice");
    client.RunFrames(1);
    client.TakePrize("I511");
    client.AttackUnit(client.heroes[2]); // who doesn't strike back
    client.RunFrames(3 * 30);
    EXPECT_LT(client.Hero(2).data.fCurHp, client.Hero(2).data.fMaxHp);
    EXPECT_EQ(client.heals, 0);
    client.Order("fight");
    client.RunFrames(20 * 30);
    EXPECT_GT(client.heals, 0);
}

TEST(NativeMatch, ANewMaximumOfLifeDoesNotHeal)
{
    FakeClient client;
    client.ConnectToOwn("seat 1 U105 You\npost 7900 7900\nseat 2 U102 Fir\nguard 8100 7900");
    client.RunFrames(120);
    const BeShareUnitData& hero = client.Hero().data;
    const float life = hero.fCurHp, most = hero.fMaxHp;
    EXPECT_LT(life, most);
    client.Buy("I504");
    client.RunFrames(1);
    EXPECT_GT(hero.fMaxHp, most);
    EXPECT_NEAR(hero.fCurHp / hero.fMaxHp, life / most, 0.01f);
}

TEST(NativeMatch, OnlyAWoundedHeroEatsAFruit)
{
    FakeClient client;
    client.files["Match/Own"] =
        "map M003\nwithout waves buildings monsters\nseat 1 U101 You\npost 6400 9984\n"
        "at 62: spawn foe US11 2 6600 9984"; // two seconds after the fruit
    client.Connect(1, "Own");
    client.RunFrames(66 * 30);
    EXPECT_EQ(client.heals, 1);
}

} // namespace
} // namespace zolt
