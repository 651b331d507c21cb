#include "core/events/EventManager.h"
#include "core/events/Events.h"
#include "feed/records/ShowDataReader.h"
#include "tests/feed/records/SampleMessages.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

/// Keeps a copy of every record.
struct Recorder : ShowDataReceiver
{
    std::vector<BeShareUnitData> units;
    std::vector<BeShareHeroData> heroes;
    std::vector<BeShareEffectData> effects;
    std::vector<BeShareChainEffectData> chains;
    std::vector<BeShareKillHeroData> kills;
    std::vector<BeShareDamageData> damages;
    std::vector<BeShareMapItemData> items;
    std::vector<BeShareMapPointData> points;
    std::vector<BeShareUIWindowData> windows;
    std::vector<std::pair<int, BeShareBufferData>> buffs;
    std::vector<std::pair<int, BeShareAttachData>> attached;
    std::vector<std::pair<int, BeUserDataOperate>> userData;
    std::vector<int> goneUnits, goneEffects, ends;
    std::vector<BeGloabalData> globals;
    std::pair<int, int> surrender;

    void OnUnit(const BeShareUnitData& record) override { units.push_back(record); }
    void OnHero(const BeShareHeroData& record) override { heroes.push_back(record); }
    void OnEffect(const BeShareEffectData& record) override { effects.push_back(record); }
    void OnChain(const BeShareChainEffectData& record) override { chains.push_back(record); }
    void OnKill(const BeShareKillHeroData& record) override { kills.push_back(record); }
    void OnDamage(const BeShareDamageData& record) override { damages.push_back(record); }
    void OnMapItem(const BeShareMapItemData& record) override { items.push_back(record); }
    void OnMapPoint(const BeShareMapPointData& record) override { points.push_back(record); }
    void OnWindow(const BeShareUIWindowData& record) override { windows.push_back(record); }
    void OnBuff(int unit, const BeShareBufferData& record) override { buffs.emplace_back(unit, record); }
    void OnAttach(int unit, const BeShareAttachData& record) override { attached.emplace_back(unit, record); }
    void OnUserData(int unit, const BeUserDataOperate& record) override
    {
        userData.emplace_back(unit, record);
    }
    void OnUnitDisappear(int unit) override { goneUnits.push_back(unit); }
    void OnEffectDelete(int effect) override { goneEffects.push_back(effect); }
    void OnGlobal(const BeGloabalData& data) override { globals.push_back(data); }
    void OnSurrender(int seat, int value) override { surrender = {seat, value}; }
    void OnMessageEnd(int kind) override { ends.push_back(kind); }
};

Recorder Read(int kind, const ByteWriter& message)
{
    ShowDataReader reader;
    Recorder told;
    reader.Read(kind, message.Bytes(), told);
    return told;
}

TEST(ShowData, UnitWithAllItsFields)
{
    int goods = 0;
    EventManager::AddListener(
        events::OnChangeShopItemData,
        Handler<int, const SeShopItemData&>([&](int, const SeShopItemData&) { ++goods; }));
    const Recorder told =
        Read(SPRCT_UNITSHOWDATA, ByteWriter().U8(2).Add(sample::Unit(101)).Add(sample::Unit(40000)));
    EventManager::ClearAllListeners();
    EXPECT_EQ(goods, 4) << "every entry is told";
    ASSERT_EQ(told.units.size(), 2u);
    EXPECT_EQ(told.units[1].iUnitLogicID, 40000) << "ids are unsigned";

    const BeShareUnitData& unit = told.units[0];
    EXPECT_EQ(unit.iUnitTypeID, 0x48303031u);
    EXPECT_EQ(unit.fPosY, -200);
    EXPECT_FLOAT_EQ(unit.fFace, 3.14f);
    EXPECT_FLOAT_EQ(unit.fTarFace, 1.5708f);
    EXPECT_EQ(unit.fCurHp, 5000);
    EXPECT_EQ(unit.eActionName, BAN_walk);
    EXPECT_EQ(unit.iPathSucessTime, 13);
    EXPECT_EQ(unit.akOtherPets.at(0).dwRandomID, 27u);
    EXPECT_EQ(unit.fScale, 1.5f) << "the second scale counts";
    EXPECT_EQ(unit.akSellItem.size(), 1u) << "the same goods once";
    ASSERT_EQ(unit.kPureMapChangeColor.size(), 1u) << "one colour a key";
    EXPECT_EQ(unit.kPureMapChangeColor[0].second, 45u);
    EXPECT_EQ(unit.fMagicShild, 47);
    EXPECT_FLOAT_EQ(unit.fMagicArmor, 0.48f);
    EXPECT_EQ(unit.iAllLiveTime, -1);
}

TEST(ShowData, UnitWithoutChangesKeepsItsStartingValues)
{
    ByteWriter units;
    units.U8(2).Add(sample::Unit(101)).U32(BSUDCF_ACTIONNAME | BSUDCF_PATHFINDER).I16(102).U8(200).U32(0);
    const Recorder told = Read(SPRCT_UNITSHOWDATA, units);
    ASSERT_EQ(told.units.size(), 2u);
    const BeShareUnitData& unit = told.units[1];
    EXPECT_EQ(unit.eActionName, BAN_Null) << "there is no such animation";
    EXPECT_EQ(unit.iUnitLevel, 1);
    EXPECT_EQ(unit.fScale, 1);
    EXPECT_EQ(unit.iPlayer, -1);
    EXPECT_TRUE(unit.akEquipItem.empty());
}

TEST(ShowData, Hero)
{
    const Recorder told = Read(SPRCT_HERODATA, ByteWriter().U8(2).Add(sample::Hero(0)).Add(sample::Hero(7)));
    ASSERT_EQ(told.heroes.size(), 2u);
    const BeShareHeroData& hero = told.heroes[1];
    EXPECT_EQ(hero.iSeat, 7);
    EXPECT_EQ(hero.iAllMoney, 1250);
    const std::vector<std::pair<int, int>> levels(hero.iSkillLevel.begin(), hero.iSkillLevel.end());
    EXPECT_EQ(levels, (std::vector<std::pair<int, int>>{{3, 1}, {0, 2}}));
    EXPECT_EQ(hero.akUpdateItem.begin()->second.iPackageValidTime, 17);
    EXPECT_EQ(hero.fAddInt, 16);
    EXPECT_EQ(hero.akVecJinNangSel, (std::vector<bool>{true, false}));
    EXPECT_EQ(hero.iCardGetMoney, 211);
    EXPECT_EQ(hero.fSkillDamagePer, 17);

    ByteWriter last;
    last.U8(1).U32(BSDCF_MONEY, 0).U8(2).U24(5, 6);
    EXPECT_EQ(Read(SPRCT_HERODATA, last).heroes.size(), 1u) << "the closing byte may be missing";

    ByteWriter tooMany;
    tooMany.U8(1).U32(BSDCF_SKILLLEVEL, 0).U8(2).U8(25);
    for (int slot = 0; slot < 25; ++slot)
        tooMany.U8(slot, 1);
    EXPECT_TRUE(Read(SPRCT_HERODATA, tooMany).heroes.empty());
}

TEST(ShowData, EffectsOfEachKind)
{
    struct Case
    {
        const char* what;
        uint32_t flags;
        int race;
        int numbers; // 16 bits each, behind the kind
        int targetX;
    };
    const Case cases[] = {
        {"in its place", BECF_POS, BET_ORIGIN, 3, 0},
        {"notice", BECF_POS, BET_NOTICE_CIRCLE, 4, 300},
        {"line", BECF_POS, BET_LINE_TRACE, 6, 400},
        {"line to a unit: unit and height", BECF_POS | BECF_TARUNITID, BET_LINE_TRACE, 5, 0},
        {"there and back", BECF_POS | BECF_BACKPOS, BET_LINE_TRACE_BACK, 10, 400},
        {"to a unit and back", BECF_POS | BECF_TARUNITID | BECF_BACKPOS, BET_LINE_TRACE_BACK, 9, 0},
        {"back to a unit", BECF_BACKPOS | BECF_BACKUNITID, BET_LINE_TRACE_BACK, 2, 0},
        {"curve", BECF_POS, BET_BEZIER_TRACE, 12, 400},
        {"curve to a unit", BECF_POS | BECF_TARUNITID, BET_BEZIER_TRACE, 10, 0},
        {"any other", BECF_POS, BET_ATTACH, 6, 400},
        {"a point's face comes before its place", BECF_POS | BECF_FACE, BET_POINT_FAN, 7, 500},
        {"nothing of a point but its own fields", BECF_POS | BECF_CYCLEANGLE, BET_POINT, 6, 400},
    };
    for (const Case& c : cases) {
        ByteWriter effects;
        effects.U8(2).U32(c.flags, 0).I16(7).U8(c.race);
        for (int i = 1; i <= c.numbers; ++i)
            effects.I16(i * 100);
        effects.U32(0, 0).I16(8).U8(0);
        const Recorder told = Read(SPRCT_EFFECTDATA, effects);
        ASSERT_EQ(told.effects.size(), 2u) << c.what;
        EXPECT_EQ(told.effects[1].iEffectLogicID, 8) << c.what;
        EXPECT_EQ(told.effects[0].fFace, c.race == BET_POINT_FAN ? 1 : 0) << c.what;
        EXPECT_EQ(told.effects[0].fTarX, c.targetX) << c.what;
    }

    ByteWriter casts;
    casts.U8(2).U32(BECF_CASTMISSILE | BECF_CASTNOTARGET | BECF_MODEL, 0).I16(1).I16(5, 6).U24(7);
    casts.U32(BECF_CASTNOTARGET | BECF_SKINID, 0).I16(2).U32(8).I16(9);
    const Recorder told = Read(SPRCT_EFFECTDATA, casts);
    ASSERT_EQ(told.effects.size(), 2u);
    EXPECT_EQ(told.effects[0].iModleName, 7);
    EXPECT_EQ(told.effects[1].iOwnUnitID, 9);
}

TEST(ShowData, SmallRecords)
{
    Recorder told;
    ShowDataReader reader;
    for (const auto& [kind, message] : sample::Messages())
        reader.Read(kind, message.Bytes(), told);

    EXPECT_EQ(told.surrender, (std::pair{3, 1}));
    EXPECT_EQ(told.goneUnits, (std::vector{5, 40000}));
    EXPECT_EQ(told.kills.at(0).aiAssistTypeID, (std::vector{4, 5}));
    EXPECT_EQ(told.kills.at(0).iAttackerGroupComboKill, 10);
    EXPECT_EQ(told.damages.at(1).fValue, 56.5f);
    EXPECT_EQ(told.items.at(0).iShowPlayer, 7);
    EXPECT_EQ(told.attached.at(1).first, 101);
    EXPECT_EQ(told.attached.at(1).second.fScale, 1.5f);
    EXPECT_FALSE(told.attached.at(1).second.bRemove);
    EXPECT_EQ(told.windows.at(1).kDebugStr, "a text of some length for a window");
    EXPECT_EQ(told.windows.at(1).aiDatas, (std::vector{8, 9}));
    EXPECT_EQ(told.buffs.at(1).first, 102);
    EXPECT_EQ(told.buffs.at(1).second.fEffectScale, 2);
    EXPECT_EQ(told.chains.at(0).iConnectUnitID, 10);
    EXPECT_EQ(told.goneEffects, (std::vector{1, 2}));
    EXPECT_EQ(told.points.at(0).fPosY, 5);
    EXPECT_EQ(told.userData.at(0).second.fValue, 1.5f);
    EXPECT_EQ(told.userData.at(1).second.iType, BUDOT_ERASE);

    // Fields that depend on others: no damage type for healing, no killer's type without a camp.
    ByteWriter healing;
    healing.U8(1).U8(BSDT_ADD_LIFE).I16(1, 2).U8(NONE_SHAKE).F32(30);
    EXPECT_EQ(Read(SPRCT_DAMAGEDATA, healing).damages.at(0).fValue, 30);
    ByteWriter kill;
    kill.U8(1).I16(1, -1).U8(0, BKT_BOSS, 0).U8(0, 0, 0, 255).U8(4);
    EXPECT_EQ(Read(SPRCT_KILLHERODATA, kill).kills.at(0).iAttackerGroupComboKill, 4);
    EXPECT_EQ(Read(SPRCT_KILLHERODATA, kill).kills.at(0).iDeathID, -1);
}

TEST(ShowData, Global)
{
    ShowDataReader reader;
    Recorder told;
    reader.Read(SPRCT_GLOBALDATA, sample::Global().Bytes(), told);
    const BeGloabalData& all = told.globals.at(0);
    EXPECT_EQ(all.aiCampKill, (std::array{10, 11, 12, 13}));
    EXPECT_EQ(all.fMapHeight, 9000);
    EXPECT_EQ(all.kHeroID[1].iHeroID, 102);
    const BeRacePlayerData& player = all.akPlayerRaceData[1];
    EXPECT_EQ(player.akFinalDeathRecord[2].aiItemTypeID, (std::vector{11, 12}));
    EXPECT_EQ(player.akFinalDeathRecord[2].kMapDamage.at(0).fDamage, 300);
    EXPECT_EQ(player.kName, "a player with a long name");
    EXPECT_EQ(player.aiRandSkillTypeID[1], 555);
    EXPECT_EQ(all.akSoundPlayerData[0].iSpeakerID, 101);
    EXPECT_EQ(all.akMapMonster[0].iAllLevel, 7u);
    EXPECT_TRUE(all.bIsNight);

    // The next record's lists hold only its own, and nothing of the seats before.
    ByteWriter next;
    next.U32(BGDCF_PLAYERDATA).U8(1).U32(BRPDCF_KILL).U8(1).U8(4);
    reader.Read(SPRCT_GLOBALDATA, next.Bytes(), told);
    const BeGloabalData& second = told.globals.at(1);
    EXPECT_EQ(second.kHeroID.Count(), 0);
    ASSERT_EQ(second.akPlayerRaceData.Count(), 1);
    EXPECT_EQ(second.akPlayerRaceData[0].aiRandSkillTypeID[1], 0);
    EXPECT_EQ(second.akPlayerRaceData[0].kName, "");
}

TEST(ShowData, AGlobalRecordInsideAnotherLeavesThatOneWhole)
{
    struct Nesting : ShowDataReceiver
    {
        void OnGlobal(const BeGloabalData& data) override
        {
            if (std::exchange(isInside, true)) return;
            reader.Read(SPRCT_GLOBALDATA, ByteWriter().U32(0).Bytes(), *this);
            heroesAfterwards = data.kHeroID.Count();
        }

        ShowDataReader reader;
        bool isInside = false;
        int heroesAfterwards = 0;
    } told;
    told.reader.Read(SPRCT_GLOBALDATA, sample::Global().Bytes(), told);
    EXPECT_GT(told.heroesAfterwards, 0);
}

TEST(ShowData, EndStatisticsByTheKindOfMap)
{
    struct Case
    {
        int map, kind;
        int race, stage, battle, single;
    };
    const Case cases[] = {
        {0x4D303031, 1, 1, 0, 0, 0}, {0x4D303031, 2, 0, 1, 0, 0}, {0x4D303031, 4, 0, 0, 1, 0},
        {0x4D5A3036, 4, 0, 0, 0, 1}, {0x4D5A3034, 4, 1, 0, 0, 0},
    };
    for (const Case& c : cases) {
        ByteWriter message; // zeros are a record of any kind
        message.U32(BGDCF_STATISTIC)
            .U32(c.map)
            .U8(c.kind)
            .ShortText("0123")
            .U8(1)
            .Add(std::string(300, '\0'));
        const BeGloabalData all = Read(SPRCT_GLOBALDATA, message).globals.at(0);
        EXPECT_EQ(all.kRaceEndExtraInfo.Count(), c.race);
        EXPECT_EQ(all.kQuanQiaEndExtraInfo.Count(), c.stage);
        EXPECT_EQ(all.kZhanChangEndExtraInfo.Count(), c.battle);
        EXPECT_EQ(all.kSingleOverEndExtraInfo.Count(), c.single);
    }
}

TEST(ShowData, TooManyIdsLeaveTheRestInItsPlace)
{
    ByteWriter record;
    record.U8(3).U32(1, 2, 3, 4).I16(6, 7).U8(8, 9, 10, 11, 2).U8(50);
    for (int id = 0; id < 50; ++id)
        record.U32(id + 1000);
    ByteWriter message;
    message.U32(BGDCF_STATISTIC | BGDCF_TIME_CHANGE).U32(0x4D5A3036).U8(4).ShortText("").U8(2);
    message.Add(record).Add(record).U8(1);

    const BeGloabalData all = Read(SPRCT_GLOBALDATA, message).globals.at(0);
    const SeCorpWarPlyEndInfo& end = all.kSingleOverEndExtraInfo[1].kSendInfo;
    EXPECT_EQ(end.iRank, 2);
    EXPECT_EQ(end.iTaskIDNums, 40);
    EXPECT_EQ(end.aiTaskIDs[39], 1039u);
    EXPECT_TRUE(all.bIsNight);
}

} // namespace
} // namespace zolt
