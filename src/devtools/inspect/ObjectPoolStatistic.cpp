#include "devtools/inspect/ObjectPoolStatistic.h"

#include "actors/table/ActorTable.h"
#include "base/containers/CommonObjPool.h"
#include "base/text/Ids.h"
#include "core/events/Events.h"
#include "core/log/Q7Debug.h"
#include "core/pools/ObjectPoolingManager.h"
#include "devtools/console/GameCheat.h"
#include "feed/model/MapRow.h"
#include "feed/race/GeRacePlayerData.h"
#include "host/store/Files.h"
#include "match/MatchServices.h"
#include "match/effects/ModelRes.h"
#include "match/units/GeUnit.h"
#include "panels/notices/UIRaceInfoPanel.h"
#include "platform/PlatformServices.h"
#include "tables/lookup/SkillResources.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/ModelResTable.h"
#include "tables/rows/RaceShopDataTable.h"

#include <filesystem>

namespace zolt {

namespace {

namespace fs = std::filesystem;
using CommonPools = CommonObjPoolMgr<Ref<host::Node>>;

bool Contains(std::string_view text, std::string_view part) { return text.find(part) != text.npos; }

fs::path ResourceFolder() { return fs::path(host::Files::data) / "Resources"; }

bool HasFileOf(const std::string& asset)
{
    const fs::path path = ResourceFolder() / asset;
    std::error_code missing;
    for (const fs::directory_entry& entry : fs::directory_iterator(path.parent_path(), missing))
        if (entry.is_regular_file() && entry.path().filename().string().starts_with(path.filename().string()))
            return true;
    return false;
}

/// Calls the visitor with the name and the size of each pool of models, then of each of common objects.
template<class Visit>
void ForEachPool(Visit visit)
{
    for (const auto& [name, pool] : ObjectPoolingManager::Instance().AllPools())
        visit(name, static_cast<int>(pool->CurrPoolObjectCount()), true);
    for (const auto& [name, pool] : CommonPools::Instance().AllPool())
        visit(name, pool->CurrCount(), false);
}

std::string_view WithoutNew(std::string_view pool)
{
    constexpr std::string_view kEnding = "New";
    if (pool.size() > kEnding.size() && pool.ends_with(kEnding)) pool.remove_suffix(kEnding.size());
    return pool;
}

bool IsBigShop(uint32_t type)
{
    const RaceShopDataTable* shop = RaceShopDataTableMgr::Get().GetTable(type);
    return shop && shop->uiProperty & RACESHOPDATA_PROPERTY_BIGSHOP;
}

void LogCount(std::string_view step, const ObjectPoolConfig& config)
{
    Q7Debug::Log(Format("{0} config model res count {1}", step, config.ModelResPoolConfigs.Count()));
}

} // namespace

void ObjectPoolStatistic::Start()
{
    auto& match = MatchServices::Instance().poolStatistics;
    match.onGameLoad = [](int map) { Instance().OnGameLoad(map); };
    match.onGameOver = [] { Instance().OnGameOver(); };
    match.onMorph = [](GeUnit& unit) { Instance().OnMorph(unit); };
    match.onEffectActor = [](int unit, std::string_view model) {
        Instance().AddModelRes(model, unit);
        Instance().OnAddActor(unit, model);
    };
    PlatformServices::Instance().onBankLoaded = [](uint32_t sound, auto group, auto event) {
        Instance().OnLoadAudio(sound, group, event);
    };
}

void ObjectPoolStatistic::OnGameLoad(int map)
{
    m_mapID = ID2String(static_cast<uint32_t>(map));
    m_mapName = std::string(need(MapRow(map), "row of the map").kPath);
    m_preloaded.reset();
    MatchServices::Instance().poolStatistics.isPreloadFinished = false; // the value of the last match

    m_events.Clear();
    m_stored = {};
    const bool isRead =
        guarded("ObjectPoolStatistic", [this] { m_stored = ObjectPoolConfig::Load(m_mapID); });
    if (!isRead) return m_mapID.clear(); // the match isn't recorded, as that would replace the damaged file
    m_config = m_stored;
    if (!m_config.IsEmpty()) {
        LogCount("00000000000000000", m_config);
        DelNotExistResource(m_config.ModelResPoolConfigs);
        LogCount("1111111111111111111", m_config);
    }

    using S = ObjectPoolStatistic;
    m_events.Add(events::AddUnit, bind<&S::OnUnitAdd>(this));
    m_events.Add(EventType::RESOURCE_NO_CACHE, bind<&S::OnResourceNoCache>(this));
    m_events.Add(EventType::RESOURCE_POOL_NOT_ENOUGH, bind<&S::OnResourcePoolNotEnough>(this));
}

void ObjectPoolStatistic::OnGameOver()
{
    if (m_mapID.empty()) return;
    if (savesAtGameOver && m_preloaded) guarded("ObjectPoolStatistic", [this] { SaveWhatIsNew(); });
    m_mapID.clear();
    m_preloaded.reset();
    m_config = {};
    m_unitTypesByHero.clear();
    m_heroesByUnitType.clear();
    m_heroesByModel.clear();
    m_heroesByModelInTables.clear();
    m_noCacheRes.clear();
    m_events.Clear();
}

void ObjectPoolStatistic::DelNotExistResource(Table& config)
{
    if (!fs::is_directory(ResourceFolder())) return; // without the folder, no asset can be checked
    for (auto& [id, counts] : config)
        for (const auto& [asset, count] : ObjectPoolConfig::Counts(counts))
            if (!HasFileOf(asset)) counts.Remove(asset);
}

// The users of models

void ObjectPoolStatistic::OnUnitAdd(GeUnit& unit)
{
    const UnitTable* row = GetUnitTable(unit.GetTypeID());
    if (!row) return Q7Debug::LogErrorFormat("can not find unit table data, id: {0}", unit.GetTypeID());
    if (row->uiClassType == UNIT_CLASSTYPE_HERO && unit.GetPlayer() < Seats::kSeats) return OnHeroAdd(unit);

    std::vector<std::string>& icons = m_config.UnitKillIcons;
    if (std::ranges::count(icons, row->kKillIcon.View()) == 0) icons.emplace_back(row->kKillIcon.View());
    if (m_config.uBigShopTblID == 0 && IsBigShop(unit.GetTypeID())) OnBigShop(unit.GetTypeID());
}

void ObjectPoolStatistic::OnHeroAdd(GeUnit& hero)
{
    const auto type = static_cast<int>(hero.GetTypeID());
    m_unitTypesByHero.emplace(hero.GetID(), type);
    m_heroesByUnitType[type].insert(hero.GetID());
    OnNewHeroTypeID(type, hero.GetID());
    AddBodyOf(hero); // the body was created before the event about the unit
}

void ObjectPoolStatistic::OnMorph(GeUnit& unit)
{
    if (!m_unitTypesByHero.contains(unit.GetID())) return;
    OnHeroTypeIDChanged(unit.GetID(), static_cast<int>(unit.GetTypeID()));
    AddBodyOf(unit);
}

void ObjectPoolStatistic::AddBodyOf(const GeUnit& unit)
{
    for (const int actor : unit.Body.Actors())
        if (const ActorParameter* slot = ActorTable::Find(actor)) AddModelRes(slot->strName, unit.GetID());
}

void ObjectPoolStatistic::OnHeroTypeIDChanged(int heroLogicId, int heroTypeId)
{
    if (m_heroesByUnitType.emplace(heroTypeId, Heroes{heroLogicId}).second)
        OnNewHeroTypeID(heroTypeId, heroLogicId);
}

void ObjectPoolStatistic::OnNewHeroTypeID(int heroTypeId, int heroLogicId)
{
    if (heroTypeId < 1) return;
    const UnitTable* row = GetUnitTable(static_cast<uint32_t>(heroTypeId));
    if (!row) return Q7Debug::LogAssertion(Format("can not find hero's unit table data, id {0}", heroTypeId));

    std::vector<int> models{row->iBeDamagedEffect, row->iModelFile, row->iMissileModel};
    for (const int skill : row->iSkillList)
        GetSkillEffectModelsResID(skill, models, nullptr);
    for (const int model : models)
        if (const ModelResTable* resource = FindModelRes(model))
            m_heroesByModelInTables[std::string(resource->kPath)].insert(heroLogicId);
}

void ObjectPoolStatistic::AddModelRes(std::string_view path, int unitLogicId)
{
    if (m_unitTypesByHero.contains(unitLogicId)) m_heroesByModel[std::string(path)].insert(unitLogicId);
}

void ObjectPoolStatistic::OnAddActor(int unitLogicId, std::string_view path) const
{
    if (path.empty()) return Q7Debug::LogErrorFormat("modle file is null");
    const bool isNobodys = Contains(path, "Effect_Item") || path == "Actor/Npc/Zhu";
    const int unit = isNobodys ? 0 : unitLogicId;
    const auto owners = m_heroesByModelInTables.find(path);
    if (owners == m_heroesByModelInTables.end() || owners->second.contains(unit)) return;
    if (Contains(path, "Effect_Hero"))
        Q7Debug::LogWarningFormat("资源{0}的归属都可能设置错了,单位逻辑ID {1}", path, unit);
}

void ObjectPoolStatistic::OnLoadAudio(uint32_t audioRes, std::string_view state, std::string_view eventName)
{
    if (m_mapID.empty() || MatchServices::Instance().poolStatistics.isLoadingHeroAudio) return;
    if ((state == "Race" || state == "Music") && !Contains(eventName, "hero"))
        AddConfig(m_config.AudioConfigs, m_mapName, std::to_string(audioRes), 1);
}

int ObjectPoolStatistic::GetModelResID(std::string_view path)
{
    for (const auto& [key, row] : ModelResTableMgr::Get().AllRows())
        if (row && static_cast<const ModelResTable*>(row)->kPath.View() == path) return static_cast<int>(key);
    return 0;
}

// The configuration

void ObjectPoolStatistic::Save()
{
    if (!Instance().m_preloaded) throw InvalidOperation("no match is being recorded");
    Instance().CatchInfo();
    Instance().OutputFile();
}

void ObjectPoolStatistic::SaveWhatIsNew()
{
    CatchInfo();
    if (m_config.ToJson() != m_stored.ToJson()) OutputFile();
}

void ObjectPoolStatistic::CatchInfo()
{
    LogCount("22222222222222222222", m_config);
    ForEachPool([this](const std::string& pool, int count, bool isModel) {
        if (isModel)
            CatchPool(m_config.ModelResPoolConfigs, pool, WithoutNew(pool), count);
        else
            CatchPool(m_config.CommonObjectPoolConfigs, pool, pool, count);
    });
}

void ObjectPoolStatistic::CatchPool(Table& table, const std::string& pool, std::string_view asset, int count)
{
    // The preloading adds up the counts of all seats. If a pool that was large enough were recorded, that sum
    // would be stored, and grow with every match.
    const int* preloaded = m_preloaded ? m_preloaded->Find(pool) : nullptr;
    const auto namesIt = [&](const Table::Entry& id) { return id.second.Contains(asset); };
    if (preloaded && count <= *preloaded && (count == 0 || std::ranges::any_of(table, namesIt))) return;

    const std::set<int> types = TypesThatLoaded(asset);
    for (const int type : types)
        AddConfig(table, std::to_string(type), asset, count);
    if (types.empty()) AddConfig(table, m_mapName, pool, count);
}

std::set<int> ObjectPoolStatistic::TypesThatLoaded(std::string_view asset) const
{
    std::set<int> types;
    if (const auto heroes = m_heroesByModel.find(asset); heroes != m_heroesByModel.end())
        for (const int hero : heroes->second)
            types.insert(m_unitTypesByHero.at(hero));
    return types;
}

void ObjectPoolStatistic::AddConfig(Table& allConfig, std::string_view id, std::string_view assetName,
                                    int count)
{
    const auto sharers = static_cast<int>(TypesThatLoaded(assetName).size());
    int& stored = allConfig[id][assetName];
    stored = std::max(stored, count / std::max(sharers, 1));
}

void ObjectPoolStatistic::OutputFile()
{
    LogCount("=============", m_config);
    const std::string path = m_config.Save(m_mapID);
    m_stored = m_config;
    Q7Debug::LogErrorFormat("{0}{1}", kSavedReport, path);
}

// Notices

/// Checks the pools in every frame, because they raise no events when they are created or grow.
void ObjectPoolStatistic::OnLateFrame()
{
    if (m_mapID.empty() || !MatchServices::Instance().poolStatistics.isPreloadFinished) return;
    if (!m_preloaded) {
        m_preloaded.emplace();
        ForEachPool([this](const std::string& pool, int count, bool) { m_preloaded->Add(pool, count); });
    }

    std::vector<std::pair<EventType, std::string>> notices; // listeners may create a pool
    ForEachPool([&](const std::string& pool, int count, bool) {
        const int* preloaded = m_preloaded->Find(pool);
        if ((preloaded && count <= *preloaded) || m_noCacheRes.contains(pool)) return;
        notices.emplace_back(preloaded ? EventType::RESOURCE_POOL_NOT_ENOUGH : EventType::RESOURCE_NO_CACHE,
                             pool);
    });
    for (const auto& [type, pool] : notices)
        EventManager::dispatchEvent(type, pool);
}

std::optional<std::string> ObjectPoolStatistic::NewNotice(const EventData& event)
{
    const std::string* data = event.Get<std::string>();
    const std::string name = data ? *data : "";
    const bool isNew =
        MatchServices::Instance().poolStatistics.isPreloadFinished && m_noCacheRes.insert(name).second;
    return isNew ? std::optional(name) : std::nullopt;
}

void ObjectPoolStatistic::OnResourceNoCache(const EventData& event)
{
    const std::optional<std::string> name = NewNotice(event);
    if (!name) return;
    if (!GameCheat::Instance().OpenRecordMode)
        UIRaceInfoPanel::AddInfo(Format("<color=red>Resource no cache!![{0}]</color>", *name), false);
    Q7Debug::LogFormat("<color=red>Resource no cache!!!![{0}]</color>", DLogType::Log, *name);
}

void ObjectPoolStatistic::OnResourcePoolNotEnough(const EventData& event)
{
    const std::optional<std::string> name = NewNotice(event);
    if (!name) return;
    const std::string text = Format("Resource pool not enough!![{0}]", *name);
    UIRaceInfoPanel::AddInfo(text, false);
    Q7Debug::Log(text);
}

} // namespace zolt
