#include "base/text/Ids.h"
#include "feed/FeedBinding.h"
#include "host/system/EngineLog.h"
#include "items/ItemsBinding.h"
#include "items/faces/SeShareResMgr.h"
#include "items/faces/SeTableUtil.h"
#include "items/faces/TownItemUtil.h"
#include "items/tasks/RWXuanShangUtil.h"
#include "items/tasks/TownTaskUtil.h"
#include "script/LuaManage.h"
#include "script/lower/LowerFloors.h"
#include "tables/NamedTables.h"
#include "tables/TablesBinding.h"
#include "tables/rows/ItemStrengthenTable.h"
#include "tables/rows/MaterialComposeTable.h"
#include "tables/rows/MaterialSplitTable.h"
#include "tables/rows/PetTable.h"
#include "tables/rows/RWXuanShangTable.h"
#include "tables/rows/SkillTable.h"
#include "tables/rows/SuitingTable.h"
#include "tables/rows/TigerShapedTable.h"
#include "tables/rows/TownTaskInfoTable.h"
#include "tables/rows/UnitTable.h"
#include "tests/support/RunTest.h"

namespace zolt {
namespace {

constexpr uint32_t kHero = 9001, kSword = 1, kBow = 2, kRing = 3, kTally = 4, kCard = 5, kPet = 6,
                   kLuckyRing = 7, kSkillRing = 8;
constexpr uint32_t kFirstOfSet = 20, kTallyRow = 300, kPlus6 = 106, kPlus9 = 109, kPlus10 = 110;

/// The shipped tables, with rows of its own added.
class ItemRulesTest : public RunTest
{
protected:
    ItemRulesTest()
    {
        for (TableManagerBase* table : AllTables())
            table->ReLoad();
        UnitTable& hero = Add(UnitTableMgr::Get(), kHero);
        hero.uiPrimary = 1, hero.uiWeaponType = 1, hero.fOrgSTR = 20;
        AddItems();
        AddRules();
        rules.Init();
    }

    template<class Row>
    Row& Add(TableManager<Row>& table, uint32_t key)
    {
        const auto row = std::make_shared<Row>();
        rows.push_back(row);
        table.GetTableDict()[key] = row.get();
        table.AddTable(key, row.get());
        return *row;
    }

    TownItemTable& AddItem(uint32_t id, uint32_t kind, uint32_t subClass, uint32_t data, const char* value)
    {
        TownItemTable& row = Add(TownItemTableMgr::Get(), id);
        row.uiItemID = id, row.uiClass = kind, row.uiSubClass = subClass, row.uiLevel = 3,
        row.uiStrengthenPlanID = 77;
        row.uiDataB = data, row.kValueB = value;
        return row;
    }

    void AddItems()
    {
        AddItem(kSword, TOWNITEM_CLASS_WEAPON, TOWNITEM_SUBCLASS_SINGERHANDLE, 1017, "25");
        AddItem(kBow, TOWNITEM_CLASS_WEAPON, TOWNITEM_SUBCLASS_BOW, 1017, "10");
        AddItem(kRing, TOWNITEM_CLASS_EQUIP, TOWNITEM_SUBCLASS_FINGERRING, 1046, "0.0625");
        AddItem(kTally, TOWNITEM_CLASS_EQUIP, TOWNITEM_SUBCLASS_TIGERSIGN1, 1001, "50");
        AddItem(kCard, TOWNITEM_CLASS_HEROCARD, TOWNITEM_SUBCLASS_WEAPON_CARD, 1017, "3");
        AddItem(kLuckyRing, TOWNITEM_CLASS_EQUIP, TOWNITEM_SUBCLASS_FINGERRING, 1029, "0.5");
        AddItem(kSkillRing, TOWNITEM_CLASS_EQUIP, TOWNITEM_SUBCLASS_FINGERRING, 1100, "MT53#1,MT53#0|MT53#9");
        const uint32_t subClasses[] = {2, 3, 4, 5, 7, 8, 9, 91};
        for (uint32_t i = 0; i < 8; ++i) {
            TownItemTable& piece = AddItem(kFirstOfSet + i, TOWNITEM_CLASS_EQUIP, subClasses[i], 0, "-");
            piece.uiDataA = 1, piece.kValueA = "ZZ01";
        }
    }

    void AddRules()
    {
        ItemStrengthenTableMgr::Get().Dispose();
        for (const uint32_t id : {kPlus6, kPlus9, kPlus10}) {
            ItemStrengthenTable& row = Add(ItemStrengthenTableMgr::Get(), id);
            row.uiStrengthenID = id, row.uiLevel = id - 100, row.uiColorLevel = 3,
            row.uiStrengthenPlanID = 77;
            row.kStrProperty1 = "1017|1029", row.fStrResult1 = 0.5f, row.kStrProperty2 = "1017",
            row.fStrResult2 = 0.2f;
        }
        TigerShapedTable& tally = Add(TigerShapedTableMgr::Get(), kTallyRow);
        tally.uiTypeID = kTallyRow, tally.uiPropertyData1 = 1001, tally.kPropertyValue1 = "30";
        PetTable& pet = Add(PetTableMgr::Get(), kPet);
        pet.uiID = kPet, pet.uiTalentSkillID1 = String2ID("MT53"), pet.iTalentSkillLvl1 = 3;
        SuitingTable& suit = Add(SuitingTableMgr::Get(), String2ID("ZZ01"));
        suit.uiTypeID = String2ID("ZZ01"), suit.uiData2 = suit.uiData3 = suit.uiData7 = 1003;
        suit.kValue2 = "1", suit.kValue3 = "10", suit.kValue7 = "100", suit.iEquipScore2 = 5,
        suit.iEquipScore3 = 7;

        SkillTable& share = Add(SkillEquipTableMgr::Get(), String2ID("MT53"));
        share.uiTypeID = String2ID("MT53"), share.iSkillMaxLevel = 3, share.fValueA = {0.5f, 1, 2},
        share.iEquipScore = {11, 22, 33};
        SkillTable& set = Add(SkillEquipTableMgr::Get(), String2ID("ST14"));
        set.uiTypeID = String2ID("ST14"), set.iSkillMaxLevel = 3, set.uiDataContentA = 9,
        set.fValueA = {4, 8}, set.uiDataContentB = 1, set.fValueB = {50, 60}, set.iEquipScore = {1000, 2000};
    }

    static SePtlItem Owned(uint32_t type, uint32_t strength = 0, uint32_t card = 0)
    {
        return {.dwTypeID = type, .dwCardTypeID = card, .dwStrengthenTypeID = strength};
    }
    /// At level 9, but for the last.
    static std::vector<SePtlItem> Set(uint32_t pieces, uint32_t last = kPlus9)
    {
        std::vector<SePtlItem> items;
        for (uint32_t i = 0; i < pieces; ++i)
            items.push_back(Owned(kFirstOfSet + i, i + 1 == pieces ? last : kPlus9));
        return items;
    }

    static void RunScript(const char* source)
    {
        LuaMachine& lua = LuaManage::Instance().mkLuaEnv();
        for (const auto bind : {BindBase, BindTables, BindFeed, BindItems})
            bind(lua);
        lua.Run(source);
    }

    TownItemUtil& rules = TownItemUtil::Instance();
    std::vector<std::shared_ptr<void>> rows;
};

TEST_F(ItemRulesTest, AHerosAttributesComeFromAllThatItWears)
{
    const struct
    {
        const char* what;
        uint32_t kind;
        std::vector<SePtlItem> items;
        float expected;
    } cases[] = {
        {"attack is the primary attribute", 1017, {}, 20},
        {"a weapon, strengthened by the later ratio, with a card",
         1017,
         {Owned(kSword, kPlus6, kCard)},
         20 + 25 + 5 + 3},
        {"a weapon that it can't wield, card and all", 1017, {Owned(kBow, kPlus6, kCard)}, 20},
        {"a tally adds its row", 1001, {Owned(kTally, kTallyRow)}, 80},
        {"chances take their share of the rest",
         1029,
         {Owned(kLuckyRing), Owned(kLuckyRing, kPlus6)},
         1 - 0.5f * 0.25f},
        {"skills behind both separators; none beyond the last level",
         1017,
         {Owned(kSkillRing)},
         20 + 10 + 10},
        {"skills grow with strengthening", 1017, {Owned(kSkillRing, kPlus10)}, 20 + 40 + 40},
        {"one piece is no suit", 1003, Set(1), 0},
        {"two pieces", 1003, Set(2), 1},
        {"eight pieces", 1003, Set(8), 111},
        {"seven are no full set", 1009, Set(7), 0},
        {"a full set", 1009, Set(8), 8},
        {"a full set raises another attribute by another value", 1001, Set(8), 60},
        {"the weakest piece decides", 1009, Set(8, kPlus6), 4},
    };
    SeShareResMgr& heroes = SeShareResMgr::Instance();
    for (const auto& test : cases)
        EXPECT_FLOAT_EQ(heroes.GetPlayerAttribute(ItemDataKind(test.kind), kHero, test.items, true),
                        test.expected)
            << test.what;
    EXPECT_EQ(heroes.GetPlayerAttribute(TOWNITEM_DATAA_MAXMP, kHero, Set(8), false), 0) << "without suits";
    EXPECT_EQ(heroes.GetPlayerAttribute(TOWNITEM_DATAA_ATTACK, 1, {Owned(kSword)}, true), 0)
        << "without a row";
}

TEST_F(ItemRulesTest, ScoresOfWhatIsOwnedAndOfWhatIsWorn)
{
    const struct
    {
        const char* what;
        std::vector<SePtlItem> items;
        int level;
        float owned, worn;
    } cases[] = {
        {"five per cent a level", {Owned(kSword, kPlus10)}, 0, 150, 150},
        {"as if at a level without a row", {Owned(kSword)}, 12, 160, 160},
        {"only the better weapon is worn", {Owned(kBow), Owned(kSword, 0, kCard)}, 0, 152, 112},
        {"a tally never grows", {Owned(kTally, kTallyRow)}, 10, 24, 24},
        {"a talent scores one level lower", {Owned(kPet)}, 0, 22, 0},
        {"skills", {Owned(kSkillRing)}, 0, 22, 22},
        {"the same piece twice is no suit", {Owned(kFirstOfSet), Owned(kFirstOfSet)}, 0, 0, 0},
        {"a suit of three", Set(3), 0, 12, 12},
        {"a full set", Set(8, kPlus6), 0, 1012, 1012},
        {"a set with a plain weapon", Set(8, 0), 0, 12, 12},
    };
    for (const auto& test : cases) {
        const SeEquipScore score = SeTableUtil::Instance().CalcEquipScore(test.items, test.level);
        EXPECT_FLOAT_EQ(score.fEquipScore, test.owned) << test.what;
        EXPECT_FLOAT_EQ(score.fMaxRealEquipScore, test.worn) << test.what;
    }
}

TEST_F(ItemRulesTest, AMalformedCellIsReportedAndCostsNothingElse)
{
    TownItemTable& item = AddItem(50, TOWNITEM_CLASS_EQUIP, TOWNITEM_SUBCLASS_SHOES, 1017, "much");
    item.uiDataC = 1100, item.kValueC = "MT53#x|MT53#2", item.uiDataD = 1001, item.kValueD = "1000";
    host::EngineLog::Clear();
    rules.Init();
    EXPECT_EQ(host::EngineLog::Entries().size(), 2u);
    EXPECT_FLOAT_EQ(SeTableUtil::Instance().CalcEquipScore({Owned(50)}, 0).fEquipScore, 300 + 22);
    EXPECT_TRUE(rules.GetPetRes(kPet));
}

TEST_F(ItemRulesTest, ScriptsAskTheRulesAndChangeTheirRecords)
{
    for (const uint32_t id : {1, 2}) {
        MaterialComposeTable& recipe = Add(MaterialComposeTableMgr::Get(), id);
        recipe.uiComposeItemType = kBow, recipe.uiOpen = 1;
        MaterialSplitTable& split = Add(MaterialSplitTableMgr::Get(), id);
        split.uiTypeID = id, split.uiOpenType = 1, split.uiSubClass = 199,
        split.uiItemID = id == 2 ? kBow : 0;
    }
    RunScript(R"(
        local items = TownItemUtil.Instance
        local before = items:GetTownItemRes(1)
        items.m_aiHeroItemPos[1], items.m_aiOutwardItemPos[2] = 7, 7
        items:InitTownItemRes()
        assert(items.m_aiHeroItemPos[1] == 0 and items.m_aiOutwardItemPos[2] == 1)
        items:Init()
        items:InitSkill_Func(SkillEquipTableMgr.Get():GetTableDict())
        assert(not pcall(items.InitSkill_Func, items, UnitTableMgr.Get():GetTableDict()))
        assert(before:GetTable().uiItemID == 1 and items:GetTownItemRes(99) == nil)
        assert(items:GetEquipCoteByTypeID(2) == 9 and items:GetEquipCoteByTypeID(99) == 16 and items:GetOutwardItemPos(4) == 15)
        assert(math.abs(items:GetProperty(1, 6, 0)[1017] - 30) < 1e-4 and items:GetProperty(4, 0, 300)[1001] == 80)
        assert(math.abs(items:GetPropertyList(3, 0, 0)[0].y - 0.062) < 1e-6, "halves go to the even digit")
        assert(items:GetItemStrengthenRes(3, 7, 77):GetResultByProperty(1017) == 0 and items:GetStrengthenID(6, 3, 77) == 106)
        assert(items:GetItemStrengthenRes(106):GetItemStrengthenResult()[1029] == 0.5)
        assert(items:GetEquipPureFightScore(items:GetTownItemRes(1)) == 100 and items:GetEquipPureFightScore(nil) == 0)
        assert(items:GetEquipPureFightScore(items:GetTigerShapedRes(300)) > 8.99)
        assert(items:GetTownItemFightScoreSkill()[8][2].Value == 9 and items:GetSuitID(20).Count == 1)
        assert(items:GetCombineResultList(94).Count == 1 and items:GetCombineTableList(2).Count == 2)
        assert(items:GetMaterialSplit(2, 199, 0).uiTypeID == 2 and items:GetMaterialSplit(3, 199, 0).uiTypeID == 1)

        local record = ItemStrengthenRes()
        record:SetTable(ItemStrengthenTable())
        collectgarbage()
        ItemStrengthenTable().uiLevel = 7
        assert(record:GetTable().uiLevel == 0, "the record's row is gone")

        local hero = SeShareResMgr.Get
        local list = hero:GetItemLuaList()
        local sword = hero:LuaSetStruct()
        sword.dwTypeID = 1
        hero:GetLuaStruct(sword)
        items:GetTownItemRes(1).afValue[1] = 30
        hero:AddExtraAttr(1046, 5)
        assert(not pcall(hero.AddExtraAttr, hero, 1046, 1))
        assert(hero:GetPlayerAttribute(1017, 9001, list, nil, true, 0, 0) == 20 + 5 + 30)

        local owned = SeTableUtil.Get
        owned:AddPetWashProperty(3, 100)
        owned:GetLuaStruct(true, sword)
        owned:AddPetWashProperty(3, 2)
        assert(owned:GetScore(0).fEquipScore == 108 and owned:GetScore(0).fMaxRealEquipScore == 100)
    )");
}

TEST_F(ItemRulesTest, ScriptsReadTasksAndBounties)
{
    TownTaskInfoTable& task = Add(TownTaskInfoTableMgr::Get(), 1);
    task.uiTypeID = 1, task.uiAcceptCondition1 = 3, task.kAcceptData1 = "7";
    RWXuanShangTable& bounty = Add(RWXuanShangTableMgr::Get(), 1);
    bounty.uiTypeID = 1;
    bounty.kAwardItem = "1000#AB01#5|oops#AB01|2000#AB02#5#1|1000#AB03|3000#AB01#1#0#AB02#2#x#AB03";
    host::EngineLog::Clear();
    RWXuanShangUtil::Instance().Init();
    TownTaskUtil::Instance().Init();
    EXPECT_EQ(host::EngineLog::Entries().size(), 2u) << "a bound and a priority are no numbers";
    RunScript(R"(
        local tasks = TownTaskUtil.Instance
        local accept = tasks:GetAcceptConditionList(1)
        assert(accept.Count == TownTaskUtil.ACCEPT_CONDITION_NUM and accept[0].Key == 3 and accept[0].Value == "7")
        assert(accept == tasks:GetAcceptConditionList(1) and tasks:GetRewardList(2) == nil)

        local bounty = RWXuanShangUtil.Instance:GetRWXuanShangRes(1)
        local low = bounty:GetItemListByEquipScore(999)
        assert(low.Count == 2 and low[0].iNum == 5 and low[1].iNum == 1)
        assert(bounty:GetItemListByEquipScore(1000)[0].iPriority == 1)
        assert(bounty.akmAwardItem[3000].Count == 1 and bounty:GetItemListByEquipScore(3000) == nil)
    )");
}

TEST(ItemRules, SkillsOfEquipmentCountBeforeScriptsLoadTheirTable)
{
    TownItemUtil::Instance().InitSkill();
    EXPECT_TRUE(TownItemUtil::Instance().GetResSkill(String2ID("ST14")));
}

} // namespace
} // namespace zolt
