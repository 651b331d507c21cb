#include "app/match/load/GePreLoadMgr.h"

#include "actors/table/AnimtionConfig.h"
#include "base/containers/CommonObjPool.h"
#include "base/flow/Clock.h"
#include "base/math/Numbers.h"
#include "base/text/Ids.h"
#include "base/text/ParseNumber.h"
#include "base/text/Texts.h"
#include "core/log/Q7Debug.h"
#include "core/pools/PoolConfig.h"
#include "core/resources/GameResource.h"
#include "core/settings/GameAppConfigs.h"
#include "core/settings/OSInfo.h"
#include "feed/model/MapRow.h"
#include "feed/model/MatchFacts.h"
#include "match/MatchServices.h"
#include "match/map/GeMapMgr.h"
#include "match/map/MatchSprites.h"
#include "platform/audio/GeFModAudioManager.h"
#include "tables/lookup/SkillResources.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/ItemTable.h"
#include "tables/rows/ModelResTable.h"
#include "tables/rows/RaceShopDataTable.h"
#include "tables/rows/TownItemTable.h"
#include "tables/rows/UnitTable.h"

namespace zolt {

namespace {

constexpr int kLargestPool = 1000;

float Now() { return static_cast<float>(Clock::realtime); }

int PoolSize(int configured) { return OSInfo::IsIOSLowMemory() ? 1 : configured; }

/// Loads the bank of a sound. Does nothing for 0.
void LoadBank(int sound)
{
    if (sound != 0) GeFModAudioManager::Instance().LoadBank(static_cast<uint32_t>(sound), true, "Race");
}

const ModelResTable* ModelRow(int model)
{
    return model != 0 ? ModelResTableMgr::Get().GetTable(static_cast<uint32_t>(model)) : nullptr;
}

ObjectPoolConfig::Counts EntriesOf(const OrderedMap<std::string, ObjectPoolConfig::Counts>& table,
                                   const std::string& key)
{
    const ObjectPoolConfig::Counts* entries = table.Find(key);
    return entries ? *entries : ObjectPoolConfig::Counts();
}

void Report(const Progress& progress, size_t done, size_t all)
{
    if (progress) progress(ratio(static_cast<float>(done), static_cast<float>(all)));
}

/// Converts the progress of one of several equal steps into that of the whole.
Progress StepOf(Progress whole, float step, float steps)
{
    return [=](float done) {
        if (whole) whole((step + done) / steps);
    };
}

/// Adds the skills that a town item brings into a match, written "skill#level".
void AddSkillsOf(const TownItemTable& item, std::vector<int>& models, std::vector<int>& sounds)
{
    const std::pair<uint32_t, std::string_view> attributes[] = {
        {item.uiDataA, item.kValueA}, {item.uiDataB, item.kValueB}, {item.uiDataC, item.kValueC},
        {item.uiDataD, item.kValueD}, {item.uiDataE, item.kValueE}, {item.uiDataF, item.kValueF},
        {item.uiDataG, item.kValueG}, {item.uiDataH, item.kValueH}};
    for (const auto& [kind, text] : attributes) {
        if (kind != TOWNITEM_DATAA_SKILL) continue;
        const std::vector<std::string_view> parts = Split(text, '#');
        if (parts.size() == 2)
            GetSkillEffectModelsResID(static_cast<int>(String2ID(parts[0])), models, &sounds);
        else
            Q7Debug::LogWarning(Format("无法识别TownItem表技能带入项的配置：{0}", text));
    }
}

void PreloadSkillModel(int model)
{
    const ModelResTable* row = ModelRow(model);
    const MapInfoTable* map = GeMapMgr::Instance().kMapInfoTableData();
    if (!row || !map || PoolConfig::Instance().GetPoolInfo(map->kPath, row->kPath, false)) return;
    PoolConfig::Instance().AddPoolConfig(map->kPath, row->kPath, 1, kLargestPool);
    GameResource::LoadResourcePool(row->kPath, ActorType::ActorType_PreFab, -1);
    LoadBank(row->iVoice);
    LoadBank(row->iVoiceCycle);
}

} // namespace

void LogLoadTime(std::string_view format) { Q7Debug::LogFormat(format, DLogType::Log, Now()); }

void GePreLoadMgr::Init()
{
    if (!GameAppConfig::Instance().GameResourceStatistic) m_defaultConfig = ObjectPoolConfig::Load("M003");
}

void GePreLoadMgr::LoadObjectPoolConfigForRace(const std::string& map)
{
    guarded("LoadObjectPoolConfigForRace", [&] {
        m_preloadMapName =
            std::string(need(MapRow(static_cast<int>(String2ID(map))), "row of the map").kPath);
        m_config = ObjectPoolConfig::Load(map);
        if (!m_config.IsEmpty())
            Q7Debug::LogWarningFormat(
                "<color=red>=============预加载配置文件{0}:{1}加载成功============</color>", m_preloadMapName,
                map);
    });
}

Routine GePreLoadMgr::PreLoadSceneAsync(std::string mapPath, Progress progress)
{
    std::vector<std::string> keys{mapPath};
    co_yield PreloadAsync(keys, StepOf(progress, 0, 2));
    LogLoadTime("PreLoadSceneAsync, preload common objects and scene audios and scene, time {0}");
    co_yield Wait::NextFrame();

    co_yield PreloadBigShopAsync(StepOf(progress, 1, 2));
    LogLoadTime("PreLoadSceneAsync, preload big shop, time {0}");
    co_yield Wait::NextFrame();
}

Routine GePreLoadMgr::PreloadHeroAsync(Progress progress)
{
    std::vector<std::string> keys;
    for (const uint32_t hero : akHeroList)
        keys.push_back(std::to_string(static_cast<int32_t>(hero)));
    co_yield PreloadAsync(keys, StepOf(progress, 0, 4));
    LogLoadTime("OnPreLoadMapAsync, preload common objects and scene audios, time {0}");
    co_yield Wait::NextFrame();

    co_yield OnPreLoadHeadImageRes();
    Report(progress, 2, 4);
    LogLoadTime("OnPreLoadMapAsync, preload preload head image res, time {0}");
    co_yield Wait::NextFrame();

    guarded("OnPreLoadAudioHero", [this] { OnPreLoadAudioHero(); });
    Report(progress, 3, 4);
    LogLoadTime("OnPreLoadMapAsync, preload hero audios, time {0}");
    co_yield Wait::NextFrame();

    guarded("OnPreLoadHeroEquipItems", [this] { OnPreLoadHeroEquipItems(); });
    Report(progress, 4, 4);
    LogLoadTime("OnPreLoadMapAsync, preload hero equip items, time {0}");
    co_yield Wait::NextFrame();
}

Routine GePreLoadMgr::PreloadAsync(std::vector<std::string> keys, Progress progress)
{
    size_t done = 0;
    for (const std::string& key : keys) {
        Q7Debug::LogFormat("preload for {0}, time {1}", DLogType::Log, key, Now());
        AddModelPools(key);
        for (const auto& pool : EntriesOf(m_config.CommonObjectPoolConfigs, key)) {
            guarded("preload of a pool", [&] {
                CommonObjPoolMgr<Ref<host::Node>>::Instance().CreatePool(pool.first, PoolSize(pool.second));
            });
            co_yield Wait::NextFrame();
        }
        for (const auto& sound : EntriesOf(m_config.AudioConfigs, key)) {
            if (const std::optional<int> id = ParseNumber<int>(sound.first))
                LoadBank(*id);
            else
                Q7Debug::LogErrorFormat("\"{0}\" is no sound to preload", sound.first);
            co_yield Wait::NextFrame();
        }
        Report(progress, ++done, keys.size());
        Q7Debug::LogFormat("Preload for {0}, time {1}", DLogType::Log, key, Now());
        co_yield Wait::NextFrame();
    }
}

void GePreLoadMgr::AddModelPools(const std::string& key) const
{
    const ObjectPoolConfig::Counts* models = m_config.ModelResPoolConfigs.Find(key);
    if (!models) models = m_defaultConfig.ModelResPoolConfigs.Find(key);
    if (!models) return Q7Debug::LogWarningFormat("Can not find preload info for {0}", key);
    for (const auto& [path, count] : *models)
        PoolConfig::Instance().AddPoolConfig(m_preloadMapName, AnimtionConfig::ModelFor(path),
                                             PoolSize(count), kLargestPool);
}

Routine GePreLoadMgr::PreloadBigShopAsync(Progress progress)
{
    if (m_config.uBigShopTblID == 0) co_return;
    const auto& shops = RaceShopDataTableMgr::Get();
    const RaceShopDataTable* shop = shops.IsLoaded() ? shops.GetTable(m_config.uBigShopTblID) : nullptr;
    if (!shop) {
        Q7Debug::LogErrorFormat("Can not find big shop for preload: {0}", m_config.uBigShopTblID);
        co_return;
    }
    const std::vector<std::string_view> items = Split(shop->kItemsStr, '|');
    size_t done = 0;
    for (const std::string_view item : items) {
        if (item.empty() || item == "-") continue;
        if (guarded("preload of an item", [&] { PreloadItem(item); })) Report(progress, ++done, items.size());
        co_yield Wait::NextFrame();
    }
}

void GePreLoadMgr::PreloadItem(std::string_view item) const
{
    const ItemTable* row = ItemTableMgr::Get().GetTable(String2ID(item));
    if (!row) return;
    std::vector<int> models{row->iModelFile}, sounds;
    for (const auto skill : row->iItemSkill)
        GetSkillEffectModelsResID(static_cast<int>(skill), models, &sounds);
    PreloadResources(models, sounds);
}

Routine GePreLoadMgr::OnPreLoadHeadImageRes() const
{
    MatchSprites& sprites = MatchSprites::Instance();
    for (const std::string& icon : std::vector(m_config.UnitKillIcons)) {
        sprites.GetHeroBigHeadSprite(icon);
        co_yield Wait::EndOfFrame();
    }
    if (akHeroList.empty()) Q7Debug::Log("kUnitList is null or count = 0");
    for (const uint32_t hero : akHeroList)
        if (const UnitTable* row = GetUnitTable(hero)) sprites.GetHeroBigHeadSprite(row->kKillIcon);
}

void GePreLoadMgr::OnPreLoadAudioHero() const
{
    const GeRaceData& race = RaceData();
    bool& isHeroAudio = MatchServices::Instance().poolStatistics.isLoadingHeroAudio;
    isHeroAudio = true;
    std::set<int32_t> voices;
    for (const uint32_t skin : akSkinList)
        if (skin != 0) GetVoicesManualTable(skin, skin == race.GetPlayerSkin(-1), voices);
    for (const uint32_t hero : akHeroList)
        if (hero != 0) GetVoicesUnitTable(hero, hero == race.GetPlayerHeroTypeID(-1), voices);
    std::for_each(voices.lower_bound(1), voices.end(), LoadBank);
    GeFModAudioManager::Instance().WaitForAllLoads();
    isHeroAudio = false;
}

void GePreLoadMgr::OnPreLoadHeroEquipItems() const
{
    for (int seat = 0; seat < GeRaceData::kSeats; ++seat)
        for (const SeEquipCote slot : {SEQ_WEAPON, SEQ_CAVALRY})
            PreLoadHeroEquipItem(RaceData().GetEquipItem(seat, slot));
}

void GePreLoadMgr::PreLoadHeroEquipItem(const SePtlEquipItem& item) const
{
    const TownItemTable* row = TownItemTableMgr::Get().GetTable(item.dwItemTypeID);
    if (!row) return;
    std::vector<int> models, sounds;
    for (const uint32_t model : {row->uiAttachModel1, row->uiAttachModel2, row->uiAttachModel3})
        models.push_back(static_cast<int>(model));
    if (!RaceData().IsRaceMap()) AddSkillsOf(*row, models, sounds);
    PreloadResources(models, sounds);
    GeFModAudioManager::Instance().WaitForAllLoads();
}

/// Creates empty pools for the models, and loads the banks of the sounds.
void GePreLoadMgr::PreloadResources(const std::vector<int>& models, const std::vector<int>& sounds) const
{
    for (const int model : models) {
        const ModelResTable* row = ModelRow(model);
        if (!row) continue;
        PoolConfig::Instance().AddPoolConfig(m_preloadMapName, row->kPath, 0, kLargestPool);
        LoadBank(row->iVoice);
    }
    std::ranges::for_each(sounds, LoadBank);
}

void GePreLoadMgr::Release()
{
    akHeroList.clear();
    akSkinList.clear();
    MatchSprites::Instance().Release();
}

void PreloadSkill::Preload(int skill)
{
    if (skill < 0 || !m_preloadedSkills.insert(skill).second) return;
    std::vector<int> models, sounds;
    GetSkillEffectModelsResID(skill, models, &sounds);
    std::ranges::for_each(models, PreloadSkillModel);
    std::ranges::for_each(sounds, LoadBank);
}

} // namespace zolt
