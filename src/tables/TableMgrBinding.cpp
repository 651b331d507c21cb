// TableMgr for scripts, with the look-ups, texts and indexes that they find on it.
#include "base/text/Ids.h"
#include "script/binding/Class.h"
#include "tables/NamedTables.h"
#include "tables/TableMgr.h"
#include "tables/TablesBinding.h"
#include "tables/lookup/TableCells.h"
#include "tables/lookup/TableExtension.h"
#include "tables/lookup/TableIndexes.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/DamageBonusTable.h"
#include "tables/rows/GuanQiaRecommendTable.h"
#include "tables/rows/HeroSkinConfigTable.h"
#include "tables/rows/ManualTable.h"
#include "tables/rows/ModelResTable.h"
#include "tables/rows/RacehelpTable.h"
#include "tables/rows/SkillTable.h"
#include "tables/rows/TargetSelectionTable.h"
#include "tables/rows/UnitTable.h"
#include "tables/rows/VoiceTable.h"
#include "tables/texts/TableTexts.h"

namespace zolt {

namespace {

/// What stands behind a text's key in a call.
TextSource SourceAt(lua_State* lua, int index)
{
    return static_cast<TextSource>(lua_isboolean(lua, index) && lua_toboolean(lua, index));
}

/// GetText(key, isProgram) or GetText(key, ...) with the values of its placeholders. The key is a
/// number or its text.
int GetTextOf(lua_State* lua)
{
    const uint64_t key = lua_type(lua, 2) == LUA_TSTRING
                             ? String2ULongId(ScriptValue<std::string_view>::Get(lua, 2))
                             : ScriptValue<uint64_t>::Get(lua, 2);
    std::string text = GetStoredText(key, SourceAt(lua, 3));
    if (lua_gettop(lua) >= 3 && !lua_isboolean(lua, 3))
        text = FormatEx(text, std::span<const FormatArg>(ScriptValue<FormatArg>::GetFrom(lua, 3)));
    ScriptValue<std::string>::Push(lua, text);
    return 1;
}

/// _T(key, isProgram); a text in place of the key stays as it is.
int GetTextWithLinesOf(lua_State* lua)
{
    if (lua_type(lua, 2) == LUA_TSTRING)
        lua_pushvalue(lua, 2);
    else
        ScriptValue<std::string>::Push(
            lua, GetTextWithLines(ScriptValue<uint64_t>::Get(lua, 2), SourceAt(lua, 3)));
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
    if (info.row) hasDialects = info.hasDialects;
    return info.row;
}

bool GetColorEffectOf(const TableMgr&, uint32_t model, ColorEffectInfo& info)
{
    const ColorEffectInfo* found = GetColorEffect(model);
    info = found ? *found : ColorEffectInfo{.fBrightness = 0};
    return found;
}

bool SplitIDLevelOf(const TableMgr&, std::string_view text, uint32_t& id, int& level)
{
    const IDLevel found = SplitIDLevel(text);
    if (found.id == 0) return false;
    id = found.id;
    level = found.level;
    return true;
}

std::optional<std::string_view> GetModelResPathOf(const TableMgr&, uint32_t model)
{
    if (!ModelResTableMgr::Get().GetTable(model)) return std::nullopt;
    return GetModelResPathG(model);
}

/// Scripts pass the sounds that they have and get them with the new ones.
template<void (*Add)(uint32_t id, bool withStand, std::set<int32_t>& voices)>
std::vector<int32_t> AddVoices(const TableMgr&, uint32_t id, bool withStand,
                               const std::optional<std::vector<int32_t>>& known)
{
    std::set<int32_t> voices;
    if (known) voices.insert(known->begin(), known->end());
    Add(id, withStand, voices);
    return {voices.begin(), voices.end()};
}

std::vector<std::string> SplitTableStrOf(const TableMgr&, std::string_view text, std::string_view separators)
{
    const auto parts = SplitTableStr(text, separators);
    return {parts.begin(), parts.end()};
}

/// What the structures of TableMgr are before anything is known.
template<class T>
T Empty()
{
    return {};
}

struct TableExtension
{
};
struct TableUtil
{
};

// What scripts may still ask although there is nothing to tell.

std::string_view FormatKDebugStr(const TableMgr&, std::string_view text) { return text; }
/// False, and the two lists as they came.
int GetRaceHelpSkillTypes(lua_State* lua)
{
    lua_settop(lua, 4);
    lua_pushboolean(lua, false);
    lua_replace(lua, 2);
    return 3;
}

} // namespace

void BindTableMgr(LuaMachine& lua)
{
    using Self = const TableMgr&;
    using Text = OrEmpty<std::string_view>;
    Class<TableMgr>(lua, "TableMgr")
        .Members<&TableMgr::SyncTableInit, &TableMgr::Init, &TableMgr::Reset, &TableMgr::LoadStep2TableData,
                 &TableMgr::LoadTestDataTable, &TableMgr::InitAsyncStepLogin, &TableMgr::SaveToPB,
                 &TableMgr::isLoading, &TableMgr::bIsInited, &TableMgr::IsTableDataInited,
                 &TableMgr::LoadedTableCount, &TableMgr::TableCount, &FormatKDebugStr,
                 &GetRaceHelpSkillTypes>()
        .Member<&TryGetTextOf>("TryGetText")
        .MemberWith<&GetVoiceInfoOf, Self, uint32_t, std::string&, InOut<bool>>("GetVoiceInfo")
        .MemberWith<&GetColorEffectOf, Self, uint32_t, Out<ColorEffectInfo>>("GetColorEffect")
        .MemberWith<&SplitIDLevelOf, Self, Text, InOut<uint32_t>, InOut<int>>("SplitIDLevel")
        .MemberWith<&SplitTableStrOf, Self, Text, Text>("SplitTableStr")
        .Member<&GetModelResPathOf>("GetModelResPathG")
        .Member<&SplitTableStrOf>("SplitTableOutStr")
        .Member<&AddVoices<&GetVoicesUnitTable>>("GetVoicesUnitTable")
        .Member<&AddVoices<&GetVoicesManualTable>>("GetVoicesManualTable")
        .Member<&GetTextOf>("GetText")
        .Member<&GetTextWithLinesOf>("_T")
        .Member<&TableMgr::SyncTableInit>("LoadStartOverTable")
        .Method<&GetGuanQiaRecommendTableByHeroTypeId>("GetGuanQiaRecommendTableByQuanQiaHeroType")
        // What the client asks plain functions.
        .Methods<&GetSkillTable, &GetUnitTable, &GetUnitIDByName, &IsSkillTP, &GetRacehelpTableByMap,
                 &GetGuanQiaRecommendTableByHeroTypeId, &GetSkinManual>()
        .Methods<&GetLanguage, &GetLanuageStr, &SetLanguage, &GetClientTableText>()
        .Methods<&InitHeroSkinConfig, &InitInitDamageBonus, &GetMapBGMInfo, &GetReplaceEffectIDBySkin,
                 &GetHeroSkinConfigTableByIndex, &GetTargetSelectExtraConfig, &GetDamageBonusTable,
                 &GetDamageBonusValue>();

    Class<SeGlobalLanguage>(lua, "SeGlobalLanguage")
        .Members<SGL_CHINESE_SIMPLE, SGL_CHINESE_FT, SGL_ENGLISH, SGL_JAPANESE, SGL_VIETNAM>();

    Class<MapBGMInfo>(lua, "TableMgr.MapBGMInfo")
        .Constructors<MapBGMInfo()>()
        .Members<&MapBGMInfo::day, &MapBGMInfo::night>()
        .Property<&Empty<MapBGMInfo>>();
    Class<ColorEffectInfo>(lua, "TableMgr.ColorEffectInfo")
        .Constructors<ColorEffectInfo()>()
        .Members<&ColorEffectInfo::iEffectFlag, &ColorEffectInfo::uiColor, &ColorEffectInfo::iTime,
                 &ColorEffectInfo::fBrightness>()
        .Property<&Empty<ColorEffectInfo>>();

    Class<TableExtension>(lua, "TableExtension")
        .Overloads<overload<const ItemTable*, uint32_t>(&HasProperty),
                   overload<const SkillTable*, uint32_t>(&HasProperty),
                   overload<const MapInfoTable*, uint32_t>(&HasProperty),
                   overload<const HeroSkinConfigTable*, uint32_t>(&HasProperty)>("HasProperty")
        .Members<&GetOriginTypeID, &IsTargetOnlyToSelf, &GetExtraConfig>();
    Class<TableUtil>(lua, "TableUtil").Members<&GetSkillMana>();
}

} // namespace zolt
