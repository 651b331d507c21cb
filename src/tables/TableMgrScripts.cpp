#include "base/Ids.h"
#include "script/Class.h"
#include "tables/RowScripts.h"
#include "tables/TableCells.h"
#include "tables/TableIndexes.h"
#include "tables/TableLookup.h"
#include "tables/TableMgr.h"
#include "tables/TableScripts.h"
#include "tables/TableTexts.h"
#include "tables/rows/DamageBonusTable.h"
#include "tables/rows/GuanQiaRecommendTable.h"
#include "tables/rows/HeroSkinConfigTable.h"
#include "tables/rows/ManualTable.h"
#include "tables/rows/RacehelpTable.h"
#include "tables/rows/SkillTable.h"
#include "tables/rows/UnitTable.h"
#include "tables/rows/VoiceTable.h"

namespace zolt {

namespace {

/// GetText(key, isProgram) or GetText(key, ...) with the values of its placeholders. The key is a
/// number or its text.
int GetTextOf(lua_State* lua)
{
    const uint64_t key = lua_type(lua, 2) == LUA_TSTRING
                             ? String2ULongId(ScriptValue<std::string_view>::Get(lua, 2))
                             : ScriptValue<uint64_t>::Get(lua, 2);
    const bool isProgram = lua_isboolean(lua, 3) && lua_toboolean(lua, 3);
    std::string text = GetText(key, static_cast<TextSource>(isProgram));

    std::vector<FormatArg> values;
    for (int i = 3; i <= lua_gettop(lua) && !lua_isboolean(lua, 3); ++i) {
        if (lua_isinteger(lua, i))
            values.emplace_back(lua_tointeger(lua, i));
        else if (lua_type(lua, i) == LUA_TNUMBER)
            values.emplace_back(lua_tonumber(lua, i));
        else
            values.emplace_back(ScriptValue<std::string_view>::Get(lua, i));
    }
    if (!values.empty()) text = FormatEx(text, std::span<const FormatArg>(values));
    ScriptValue<std::string>::Push(lua, text);
    return 1;
}

// What scripts get as several results.

bool TryGetTextOf(const TableMgr&, uint64_t key, std::string& text)
{
    const auto found = TryGetText(key);
    text = found.value_or("");
    return found.has_value();
}

const VoiceTable* GetVoiceInfoOf(const TableMgr&, uint32_t key, std::string& text, bool& hasDialects)
{
    const VoiceInfo info = GetVoiceInfo(key);
    text = info.text;
    hasDialects = info.hasDialects;
    return info.row;
}

bool GetColorEffectOf(const TableMgr&, uint32_t model, std::optional<ColorEffectInfo>& info)
{
    if (const ColorEffectInfo* found = GetColorEffect(model)) info = *found;
    return info.has_value();
}

bool SplitIDLevelOf(const TableMgr&, std::string_view text, uint32_t& id, int& level)
{
    const IDLevel found = SplitIDLevel(text);
    id = found.id;
    level = found.level;
    return id != 0;
}

std::vector<std::string> SplitTableStrOf(const TableMgr&, std::string_view text, std::string_view separators)
{
    const auto parts = SplitTableStr(text, separators);
    return {parts.begin(), parts.end()};
}

} // namespace

void BindTableMgr(LuaMachine& lua)
{
    Class<TableMgr>(lua, "TableMgr")
        .Property<&TableMgr::Instance>()
        .Members<&TableMgr::SyncTableInit, &TableMgr::Init, &TableMgr::Reset, &TableMgr::LoadStep2TableData,
                 &TableMgr::LoadTestDataTable, &TableMgr::InitAsyncStepLogin, &TableMgr::SaveToPB,
                 &TableMgr::isLoading>()
        .Member<&TableMgr::isInited>("bIsInited")
        .Member<&TableMgr::isTableDataInited>("IsTableDataInited")
        .Member<&TableMgr::loadedTableCount>("LoadedTableCount")
        .Member<&TableMgr::tableCount>("TableCount")
        .Member<&TryGetTextOf>("TryGetText")
        .Member<&GetVoiceInfoOf>("GetVoiceInfo")
        .Member<&GetColorEffectOf>("GetColorEffect")
        .Member<&SplitIDLevelOf>("SplitIDLevel")
        .Member<&SplitTableStrOf>("SplitTableStr")
        .Method<&GetTextWithLines>("_T")
        .Member<&TableMgr::SyncTableInit>("LoadStartOverTable")
        .Method<&GetGuanQiaRecommendTableByHeroTypeId>("GetGuanQiaRecommendTableByQuanQiaHeroType")
        // What the client asks plain functions.
        .Methods<&GetSkillTable, &GetUnitTable, &GetUnitIDByName, &IsSkillTP, &GetModelResPathG,
                 &GetRacehelpTableByMap, &GetGuanQiaRecommendTableByHeroTypeId, &GetSkinManual>()
        .Methods<&GetLanguage, &GetLanuageStr, &SetLanguage, &GetClientTableText>()
        .Methods<&InitHeroSkinConfig, &InitInitDamageBonus, &GetMapBGMInfo, &GetReplaceEffectIDBySkin,
                 &GetHeroSkinConfigTableByIndex, &GetTargetSelectExtraConfig, &GetDamageBonusTable,
                 &GetDamageBonusValue>();
    ClassMembers(lua.State(), ClassInfo::Of<TableMgr>()).AddFunction("GetText", &CalledByScript<&GetTextOf>);

    Class<MapBGMInfo>(lua, "TableMgr.MapBGMInfo").Members<&MapBGMInfo::day, &MapBGMInfo::night>();
    Class<ColorEffectInfo>(lua, "TableMgr.ColorEffectInfo")
        .Members<&ColorEffectInfo::iEffectFlag, &ColorEffectInfo::uiColor, &ColorEffectInfo::iTime,
                 &ColorEffectInfo::fBrightness>();
}

} // namespace zolt
