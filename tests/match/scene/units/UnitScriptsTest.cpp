#include "match/feed/FeedBinding.h"
#include "match/scene/registry/UnitsBinding.h"
#include "script/binding/LuaMachine.h"
#include "script/lower/LowerFloors.h"
#include "tables/TablesBinding.h"
#include "tests/match/scene/SceneFixture.h"

namespace zolt {
namespace {

using UnitScripts = SceneFixture;

TEST_F(UnitScripts, SeeOneFlatUnitThatEndsWithItsLife)
{
    LuaMachine lua;
    for (const auto bind : {BindBase, BindHost, BindTables, BindFeed, BindUnits})
        bind(lua);
    GeUnit& hero = Add(kSelf, "U101", 1);
    hero.Data.iBackTypeID = String2ID("U102");
    hero.Buffs.AddShowBuffer({.iBufferID = 4, .iTypeID = String2ID("BU05"), .iRemoveTime = -1});
    Add(30, "B009", 2, {300, 0});

    EXPECT_NO_THROW(lua.Run(R"(
        local units = GeUnitMgr.Instance
        hero = GeDataMgr.Instance.Race:GetSelfUnit()
        assert(hero == units:GetUnitByID(1) and units:GetUnitByID(-1) == nil and units.AllUnits.Count == 2)
        local tower = units:GetUnitCamp(2):GetCampBuildings()[0]
        assert(tower:CanBeAttack(hero, false) and not tower:CanBeAttack(nil, false))
        assert(hero.kUnitTable.fOrgMaxHP == hero:GetMaxHp() and not hero:IsDeathOk(0))
        assert(hero.UnitBuffer[0].iBufferID == 4 and hero:GetUnitBuffById(4).bValid)

        local found, row = hero:TryGetUnitOrgTypeIdTable()
        assert(found and row.fOrgMaxHP == 560)
        local x, y, z = hero:GetChainAttach("no such node")
        assert(math.abs(x - 8000) < 1 and z > hero:GetZ() + 50)

        hero:SetUD_Float(5, 1.5)
        assert(hero:GetUD_Int(5, 7) == 7 and hero:PopUD_Float(5) == 1.5 and not hero:HasUserData(5))
        hero:SetRegenMp(3)
        hero:SetColor(0xFFFF0000, true, 1)
        hero:MiaoBian(0xFFFFFFFF)
    )"));
    EXPECT_EQ(hero.GetRegenMp(), 3);
    EXPECT_EQ(hero.Tint.Current().color, 0xFFFF0000);

    Units().DeleteUnit(hero);
    ASSERT_EQ(&Add(2, "U102", 1), &hero);
    EXPECT_ANY_THROW(lua.Run("hero:GetID()"));
}

} // namespace
} // namespace zolt
