#include "tables/TablesBinding.h"

#include "base/text/Ids.h"
#include "script/lower/LowerFloors.h"
#include "tables/NamedTables.h"
#include "tables/rows/LanguageTable.h"
#include "tables/rows/SkillTable.h"
#include "tests/tables/TestTable.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

TEST(TableScripts, ReachRowsByTheirColumnNames)
{
    SkillTable first, second;
    first.uiTypeID = 7;
    first.iName = ~0ull;
    first.fAAdj = 0.5f;
    first.kAtlas = "atlas";
    first.iCoolDown = {3000, 2500};
    first.iBufferID = {1, 2, 3, 4};
    second.uiTypeID = 8;
    TestFiles store;
    store.Load(SkillEquipTableMgr::Get(), {first, second});

    LuaMachine lua;
    BindContainers(lua);
    BindTables(lua);
    lua.Run(R"(
        local manager = SkillEquipTableMgr.Get()
        assert(manager.valid)
        local row = manager:GetSkillTable(7)
        assert(row == manager:GetSkillTableDict()[7])
        assert(row == manager:GetSkillTableVec():getObjectAt(0))
        assert(row == manager.mDictItemT[7])
        local rows = manager:GetSkillTableVec()
        assert(rows:getSize() == 2 and rows.m_kObjects.Count == 2 and rows.m_kObjects[0] == row)
        assert(not pcall(rows.getObjectAt, rows, 2))
        assert(manager:GetSkillTable(9) == nil)

        assert(row.uiTypeID == 7 and row.fAAdj == 0.5 and row.iName == -1)
        assert(row.kAtlas == "atlas" and row.kManualIcon == nil)
        assert(row.iCoolDown.Count == 2 and row.iCoolDown[1] == 2500)
        row.uiTypeID = 70
        row.kManualIcon = "icon"
        row.iBufferID[3] = 5
        row.iCoolDown = {1, 2, 3}

        local own = SkillTable()
        own.iCoolDown:Add(4)
        assert(own.iBufferID == nil)
        assert(own.iCoolDown[0] == 4 and own.uiTypeID == 0)

        local keys = 0
        for key, each in pairs(manager:GetSkillTableDict()) do keys = keys + key end
        assert(keys == 15)
        assert(E_SKILLTABLE_OPERATETYPE.SKILL_OPERATETYPE_XIANXING == 3)
    )");
    const SkillTable& row = *SkillEquipTableMgr::Get().GetTable(7);
    EXPECT_EQ(row.uiTypeID, 70u);
    EXPECT_EQ(row.kManualIcon, "icon");
    EXPECT_EQ(row.iBufferID, (RowArray<int32_t>{1, 2, 3, 5}));
    EXPECT_EQ(row.iCoolDown, (RowArray<int32_t>{1, 2, 3}));
    EXPECT_THROW(lua.Run("SkillSkinTableMgr.Get():GetSkillTable(1).uiTypeID = 1"), std::exception);
}

TEST(TableScripts, PutRowsOfTheirOwnIntoTables)
{
    TestFiles store;
    store.Load(SkillEquipTableMgr::Get(), {SkillTable()});
    LuaMachine lua;
    BindContainers(lua);
    BindTables(lua);
    lua.Run(R"(
        local manager = SkillEquipTableMgr.Get()
        assert(manager:GetSkillTableVec():getSize() == 1)
        local function add(name)
            local row = SkillTable()
            row.kAtlas = name
            manager:AddTable(7, row)
            return row
        end
        assert(add("first") == manager:GetSkillTable(7))
        add("last")
        manager:GetSkillTableDict()[8] = SkillTable()
        assert(manager.mItemArray.items.Count == 3 and manager:GetSkillTableVec():getSize() == 1)
        assert(not pcall(manager.AddTable, manager, 9, UnitTable()))
        RenJiTableMgr.Get():AddTable(1, RenJiTable())
        assert(RenJiTableMgr.Get():GetRenJiTableVec():getSize() == 1)
        assert(#TableHelper.Instance.TableLoader:LoadTable("Excel/Xml/Client/SkillEquipbin") > 0)

        local other = ClientTextRaceTableMgr()
        other:FillData('<content Index="7" Key="8" Simple_China="text"/>')
        local row = other:GetClientTextRaceTable(7)
        assert(row.iKey == 8 and other ~= ClientTextRaceTableMgr())
        ClientTextRaceTable.FillTableData('<content Index="7" Key="9"/>', row)
        assert(row.iKey == 9 and row.kSimple_China == "")
        assert(not pcall(other.FillData, other, '<content Index="-1" Key="8"/>'))
        assert(not other:Load("nowhere") and other:GetClientTextRaceTableVec():getSize() == 1)
    )");
    lua.CollectGarbage();
    EXPECT_EQ(SkillEquipTableMgr::Get().GetTable(7)->kAtlas, "first");
    EXPECT_NE(SkillEquipTableMgr::Get().GetTable(8), nullptr);
}

TEST(TableScripts, AskTableMgr)
{
    LanguageTable text;
    text.iKey = String2ULongId("LR001");
    text.kChinese = "{0} of {1}\\n";
    SkillTable skill;
    skill.uiTypeID = 7;
    skill.uiTargetType = SKILL_TARGETTYPE_SELF;
    skill.fManaSpend = {10.9f};
    TestFiles store;
    store.Load(LanguageTableMgr::Get(), {text});
    store.Load(LanguageProgramTableMgr::Get(), {});
    store.Load(SkillEquipTableMgr::Get(), {skill});

    LuaMachine lua;
    BindTables(lua);
    lua.Run(R"(
        local tables = TableMgr.Instance
        assert(tables.TableCount == 1 and not tables.bIsInited)
        assert(tables:GetSkillTable(7).uiTypeID == 7)
        assert(tables:GetText("LR001", 1, "two") == "1 of two\\n")
        assert(tables:_T(tables:GetSkillTable(7).iName, false) == "" and tables:_T("a\\n") == "a\\n")
        tables:GetSkillTable(7).iName = 5
        assert(SkillEquipTableMgr.Get():GetSkillTable(7).iName == 5)
        assert(tables:GetText("LR002", false) == "?LR002?")
        assert(tables:GetLanuageStr() == "zh-CN")
        local found, shown = tables:TryGetText(5)
        assert(found == false and shown == "")
        assert(tables:SplitTableStr("a|b", "|")[1] == "b")
        assert(tables:SplitTableStr("一！二，三", "，")[0] == "一！二")
        assert(#tables:SplitTableStr(nil, "|") == 0)
        local isSplit, id, level = tables:SplitIDLevel("none", 4, 5)
        assert(isSplit == false and id == 4 and level == 5)
        local hasColor, color = tables:GetColorEffect(1)
        assert(hasColor == false and color.fBrightness == 0)
        assert(select(3, tables:GetVoiceInfo(0, true)) == true)
        assert(#tables:GetVoicesUnitTable(0, true, {5, 6}) == 2)
        assert(TableMgr.ColorEffectInfo.Empty.fBrightness == 1 and TableMgr.MapBGMInfo.Empty.day == 0)

        local skill = tables:GetSkillTable(7)
        assert(TableExtension.GetOriginTypeID(skill) == 7 and TableExtension.IsTargetOnlyToSelf(skill))
        assert(not TableExtension.HasProperty(nil, 1) and not TableExtension.HasProperty(skill, 1))
        assert(TableExtension.GetExtraConfig(nil, "range", 3) == 3)
        assert(TableUtil.GetSkillMana(skill, 0) == 10 and TableUtil.GetSkillMana(skill, 1) == 0)

        local upper = function(name) return name:upper() end
        local parsed = LanguageString.ParseString("A{x}B{y}")
        assert(parsed.ValueTypeDic:ContainsKey(0) and select(2, parsed.ValueTypeDic:TryGetValue(1)) == "y")
        assert(parsed.ValueTypeDic[1] == "y" and LanguageString.GetString(parsed, upper) == "AXBY")
        assert(LanguageString.GetString(parsed, function() end) == "AB")
        assert(LanguageString.Parser.Parse("{=z}").ValueTypeDic[0] == "z")
        assert(LanguageString.ParseString("") == nil and LanguageString.GetString(nil, upper) == "")
        local filled, again = LanguageString.GetString("LR001", upper)
        assert(filled == "0 of 1\n" and LanguageString.GetString(again, upper) == filled)
        assert(LanguageString.GetString("LR002") == "?LR002?")
        assert(LanguageString.GetSkillTableValueString("CastTime", 0, tables:GetSkillTable(7), 0, 0) == "")
    )");
}

} // namespace
} // namespace zolt
