#pragma once

#include "items/rules/ItemLookup.h"
#include "items/rules/ItemRecords.h"

#include <memory>

namespace zolt {

struct MaterialComposeTable;

/// All records of the item tables, by id. Scripts share the records, so old records survive a new Build.
struct ItemRules
{
    template<class Record>
    using Records = OrderedMap<uint32_t, std::shared_ptr<Record>>;
    using Recipes = std::vector<const MaterialComposeTable*>;

    /// Runs all steps below, in this order, with the loaded tables.
    void Build();
    void InitTownItemRes();
    void InitStrengthenRes();
    void InitTigerShapedRes();
    void InitCombine();
    void InitSuitingRes();
    void InitSkill();
    void InitPetRes();
    /// Adds a skill, and replaces an earlier one with the same id.
    void AddSkill(const SkillTable& row);

    // These return null for an id without a record.
    std::shared_ptr<TownItemRes> GetTownItemRes(uint32_t id) const { return Find(m_kTownItemResMap, id); }
    std::shared_ptr<SeSuitingRes> GetSuitingRes(uint32_t id) const { return Find(m_kSuitingResMap, id); }
    std::shared_ptr<SeSkillRes> GetResSkill(uint32_t id) const { return Find(m_kResSkill, id); }
    std::shared_ptr<TigerShapedRes> GetTigerShapedRes(uint32_t id) const
    {
        return Find(m_kTigerShapedResMap, id);
    }
    std::shared_ptr<PetRes> GetPetRes(uint32_t id) const { return Find(m_kPetResMap, id); }
    std::shared_ptr<ItemStrengthenRes> GetItemStrengthenRes(uint32_t id) const
    {
        return Find(m_kItemStrengthenResMap, id);
    }
    const std::vector<uint32_t>* GetSuitID(uint32_t item) const { return m_kItemSuit.Find(item); }

    /// The record for these values; an empty one when no row matches.
    std::shared_ptr<ItemStrengthenRes> GetItemStrengthenRes(uint32_t quality, uint32_t level,
                                                            uint32_t plan) const;
    /// The record for any plan; null when no row matches.
    std::shared_ptr<ItemStrengthenRes> GetItemStrengthenResByLevelAndQuality(int level,
                                                                             uint32_t quality) const;
    /// The id of the row; 0 when none matches.
    uint32_t GetStrengthenID(uint32_t level, uint32_t quality, uint32_t plan) const;

    /// The values of an item in the order of its slots, after strengthening or, for a tally, with the tally's
    /// own values added.
    std::vector<std::pair<ItemDataKind, float>> PropertiesOf(uint32_t item, uint32_t level,
                                                             uint32_t tally) const;
    /// The first open recipe of each item of a sub-class.
    Recipes GetCombineResultList(uint32_t subClass) const;

    Records<TownItemRes> m_kTownItemResMap;
    Records<ItemStrengthenRes> m_kItemStrengthenResMap;
    Records<TigerShapedRes> m_kTigerShapedResMap;
    Records<PetRes> m_kPetResMap;
    Records<SeSuitingRes> m_kSuitingResMap;
    Records<SeSkillRes> m_kResSkill;
    OrderedMap<uint32_t, std::vector<uint32_t>> m_kItemSuit;
    OrderedMap<uint32_t, float> m_afTownItemEquipScore;
    OrderedMap<uint32_t, std::vector<std::pair<int, int>>> m_akTownItemFightScoreSkill; // id and level
    OrderedMap<uint32_t, Recipes> m_combineDic;
    ItemPositions m_aiHeroItemPos = HeroItemPositions();
    ItemPositions m_aiOutwardItemPos = OutwardItemPositions();

private:
    void AddItem(const TownItemTable& row);

    template<class Record>
    static std::shared_ptr<Record> Find(const Records<Record>& records, uint32_t id)
    {
        const std::shared_ptr<Record>* found = records.Find(id);
        return found ? *found : nullptr;
    }
};

} // namespace zolt
