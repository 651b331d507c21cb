#include "feed/FeedBinding.h"
#include "match/registry/UnitsBinding.h"
#include "script/binding/LuaMachine.h"
#include "script/lower/LowerFloors.h"
#include "tables/TablesBinding.h"
#include "tests/match/SceneFixture.h"

namespace zolt {
namespace {

class UnitScripts : public SceneFixture
{
protected:
    UnitScripts()
    {
        for (const auto bind : {BindBase, BindHost, BindTables, BindFeed, BindUnits})
            bind(lua);
    }

    LuaMachine lua;
};

TEST_F(UnitScripts, SeeOneFlatUnitThatEndsWithItsLife)
{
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

TEST_F(UnitScripts, GetOutputsAndListsAndMayEndAUnit)
{
    Add(kSelf, "U101", 1);
    Add(2, "U102", 2, {300, 0});
    EXPECT_NO_THROW(lua.Run(R"(
        local units = GeUnitMgr.Instance
        local hero, enemy = units:GetUnitByID(1), units:GetUnitByID(2)
        assert(GeUnit.UNIT_SELECTED_ALL == 7 and GeUnit.COLOR_DEFAULT == 0xFFFFFFFF and GeAttachParam.Empty.bAttachUnit)
        assert(hero:SetUnitFace(1) and hero:GetFace() == 1 and hero:AddTempChageFlag(0, 7, 2) == 5)
        local effect = GeAttachParam.Empty
        effect.iBeginTime, effect.iBufTypeID, effect.iSrcUnitLogicID, effect.bDelImediate = 1, 2, 3, true
        local colors, info = hero:IsColorEffectTarget(1)
        assert(colors == false and info.iTime == 0 and hero:ParseBuffData(1, 1) == nil)
        hero:SetUD_Int(3, 9)
        assert(hero:GetUserData()[3].iValue == 9 and hero:GetUserData()[4] == nil)
        assert(hero:GetShopItemDataList().Count == 0 and hero:GetHeroSkinConfig() == nil)
        assert(select("#", hero:TryGetUnitTableIconSprite()) == 2 and hero:IsVisibleToCamp(2) == 1)

        local x0, y0, x1, y1 = units:GetBlockArea(8000, 8000, 600)
        assert(x0 == 14 and y1 == 16)
        local list = units:GetShopUnits()
        units:GetAreaUnitGroup(list, 8000, 8000, 500, hero, 0x7FFFFFFF, false)
        assert(list.Count == 1 and list[0] == enemy)
        units:Unlink(enemy)
        units:GetAreaUnitGroup(list, 8000, 8000, 500)
        assert(list.Count == 1 and list[0] == hero)
        local found = {}
        units:GetAreaUnitGroup(hero, 500, function(target) return target.UnitId == 1 end, found)
        assert(#found == 1 and found[1].Distance == 0)
        units:GetAreaUnitGroup(hero, 500, nil, nil)
        local grown = RefreshUnitInAreaArg().AreaUnitList
        units:GetAreaUnitGroup(hero, 500, function(target) grown:Add(target) return #grown == 1 end, grown)
        assert(grown.Count == 2)

        local buffs = enemy.UnitBuffer
        enemy:Dispose()
        assert(units:GetUnitByID(2) == nil and not pcall(function() return buffs[0].iTypeID end))
        assert(not hero:IsTargetUnit(enemy, 0xFFFF, 0xFFFF) and not pcall(units.DeleteUnit, units, nil))
    )"));
}

TEST_F(UnitScripts, LetUnitsCircleAndSearchForThem)
{
    Add(kSelf, "U101", 1);
    const GeUnit& soldier = Add(30, "US01", 1);
    lua.Run(R"(
        units = GeUnitMgr.Instance
        local orbit = UnitAttacthToEddy()
        orbit.iInstaneID, orbit.iRemoveTime, orbit.iUnitID = 5, 0x7FFFFFFF, 1
        orbit.fBaseDis, orbit.fMaxDis, orbit.fMaxSpeed, orbit.iSpeedTime = 200, 200, 100, 50
        orbit.kVecObjIDs:Add(30)
        units:AddUnitAttacthToEddyData(orbit)
        assert(orbit.bUnit and orbit.fASpeed == 0)
        orbit:Clear()
        assert(orbit.iInstaneID == 0 and orbit.kVecObjIDs.Count == 0)

        searches = 0
        local search = RefreshUnitInAreaArg()
        search.Condition = function(target) return target.UnitId == 30 end
        search.GetUnit = function() return units:GetUnitByID(1) end
        search.OnRefreshInfo = function() searches = searches + 1 end
        search.AreaUnitDistance, search.CanRefresh = 500, true
        local failing = RefreshUnitInAreaArg()
        failing.Condition, failing.GetUnit, failing.CanRefresh = search.Condition, search.GetUnit, true
        failing.OnRefreshInfo = function() error("on purpose") end
        units:AddRefreshUnitInAreaArg(failing)
        units:AddRefreshUnitInAreaArg(search)
        units:AddRefreshUnitInAreaArg(nil)
        ended = RefreshUnitInAreaArg()
        ended.CanRefresh, ended.GetUnit = true, search.GetUnit
        units:AddRefreshUnitInAreaArg(ended)
    )");
    Units().ShowUpdateUnit(1000);
    EXPECT_NEAR(Distance(soldier.GetPosition(), kMiddle), 200, 0.01f);
    lua.Run(R"(
        collectgarbage()
        units:RefreshUnitInArea()
        units:RemoveRefreshUnitInAreaArg(ended)
        assert(searches == 1)
    )");
}

TEST_F(UnitScripts, PlayTheEffectsOfAHerosActions)
{
    Add(kSelf, "U101", 1);
    EXPECT_NO_THROW(lua.Run(R"(
        local body = GeUnitMgr.Instance:GetUnitByID(1):GetAttachTransform("")
        local effects = body:GetComponent("AnimationEffectComponent")
        local casting = effects.EffectInfos[0]
        assert(casting.type == AnimationEffectComponent.EffectType.Particle and casting.comp == effects)
        assert(casting:UpdateEffect(true, false) and casting.isPlaying)
        effects:OnChangeAction("death")
        assert(effects.curAnimName == "death" and not casting.isPlaying)
        local fades, start, clipEnd, duration = effects:GetDeathAlphaTime()
        assert(fades and start < clipEnd and math.abs(duration - 0.7) < 0.001)
    )"));
}

} // namespace
} // namespace zolt
