#include "items/rules/EquipScore.h"

#include "base/math/Numbers.h"
#include "items/rules/FightScore.h"
#include "items/rules/FullSet.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/ItemStrengthenTable.h"
#include "tables/rows/PetTable.h"
#include "tables/rows/SkillTable.h"
#include "tables/rows/TigerShapedTable.h"

#include <algorithm>
#include <optional>

namespace zolt {

namespace {

/// An item with its records.
struct Piece
{
    const SePtlItem& item;
    const TownItemRes* record;
    const PetRes* pet;
    const TigerShapedRes* tally;
    const ItemStrengthenRes* strength = nullptr;

    const TownItemTable* Row() const { return record ? record->kTownItemTable : nullptr; }
    bool IsEquipment() const { return !pet && Row(); }
};

Piece LookUp(const ItemRules& rules, const SePtlItem& item, int level)
{
    Piece piece{item, rules.GetTownItemRes(item.dwTypeID).get(), rules.GetPetRes(item.dwTypeID).get(),
                rules.GetTigerShapedRes(item.dwStrengthenTypeID).get()};
    if (piece.pet || piece.tally) return piece;
    if (level == 0)
        piece.strength = rules.GetItemStrengthenRes(item.dwStrengthenTypeID).get();
    else if (piece.Row())
        piece.strength = rules.GetItemStrengthenResByLevelAndQuality(level, piece.Row()->uiLevel).get();
    return piece;
}

std::span<const std::pair<int, int>> SkillsOf(const ItemRules& rules, uint32_t item)
{
    const auto* skills = rules.m_akTownItemFightScoreSkill.Find(item);
    return skills ? *skills : std::span<const std::pair<int, int>>();
}

/// The score of a pet's talent, which counts one level lower than its row says.
float TalentScore(const PetTable& pet)
{
    if (pet.uiTalentSkillID1 != 0)
        return GetSkillEquipScore(pet.uiTalentSkillID1, clampToInt(pet.iTalentSkillLvl1 - 1LL));
    if (pet.uiTalentSkillID2 != 0)
        return GetSkillEquipScore(pet.uiTalentSkillID2, clampToInt(pet.iTalentSkillLvl2 - 1LL));
    return 0;
}

int SkillLevelOf(const Piece& piece, int level)
{
    if (piece.tally && piece.record->IsTally()) return clampToInt(piece.tally->Table().uiSkillLevel);
    if (!piece.strength) return level;
    return clampToInt(int64_t(level) + toInt(piece.strength->GetResultByProperty(TOWNITEM_DATAA_SKILL)));
}

float SkillsScore(const ItemRules& rules, const Piece& piece)
{
    float score = piece.pet ? TalentScore(piece.pet->Table()) : 0;
    if (piece.IsEquipment())
        for (const auto& [skill, level] : SkillsOf(rules, piece.item.dwTypeID))
            score += GetSkillEquipScore(static_cast<uint32_t>(skill), SkillLevelOf(piece, level));
    if (piece.item.dwCardTypeID != 0)
        for (const auto& [skill, level] : SkillsOf(rules, piece.item.dwCardTypeID))
            score += GetSkillEquipScore(static_cast<uint32_t>(skill), level);
    return score;
}

float GrownBase(const ItemRules& rules, const Piece& piece, int level)
{
    constexpr uint32_t kSlowerQuality = 4;
    const float* known = rules.m_afTownItemEquipScore.Find(piece.item.dwTypeID);
    const float base = known ? *known : 0;
    if (piece.tally) return base;
    const float growth = piece.IsEquipment() && piece.Row()->uiLevel == kSlowerQuality ? 0.045f : 0.05f;
    const bool isOwnLevel = level == 0 && piece.strength;
    const float levels =
        isOwnLevel ? static_cast<float>(piece.strength->Table().uiLevel) : static_cast<float>(level);
    return base + base * (growth * levels);
}

float ScoreOf(const ItemRules& rules, const Piece& piece, int level)
{
    const uint32_t cardId = piece.item.dwCardTypeID;
    const float card = cardId != 0 ? GetEquipPureFightScore(rules.GetTownItemRes(cardId).get()) : 0;
    const float own = SkillsScore(rules, piece) + GrownBase(rules, piece, level);
    return GetPetFightScore(piece.pet) + (card + (GetEquipPureFightScore(piece.tally) + own));
}

/// The score of worn equipment. A hero has one weapon, and either a mount or wings.
struct WornScore
{
    void Add(const TownItemTable& row, float score)
    {
        if (row.uiClass == TOWNITEM_CLASS_WEAPON)
            weapon = std::max(weapon, score);
        else if (row.uiSubClass == TOWNITEM_SUBCLASS_CAVALRY || row.uiSubClass == TOWNITEM_SUBCLASS_WING)
            mount = std::max(mount, score);
        else
            others += score;
    }
    float Sum() const { return others + (mount + weapon); }

    float others = 0, mount = 0, weapon = 0;
};

/// The suits of the player's items. Two equal items count as one.
class Suits
{
public:
    void Add(const Piece& piece)
    {
        for (const uint32_t suit : piece.record->suitsOfFirstSlot)
            if (std::vector<uint32_t>& items = m_items[suit]; !std::ranges::count(items, piece.item.dwTypeID))
                items.push_back(piece.item.dwTypeID);
    }
    float Score(const ItemRules& rules) const
    {
        float score = 0;
        for (const auto& [id, items] : m_items)
            if (const auto suit = rules.GetSuitingRes(id))
                for (size_t entry = 0; entry < SeSuitingRes::EntriesFor(items.size()); ++entry)
                    score += static_cast<float>(suit->aiEquipScore[entry]);
        return score;
    }

private:
    OrderedMap<uint32_t, std::vector<uint32_t>> m_items;
};

/// The pieces that can form a full set: all armour and jewellery, the best mount and the best weapon. They
/// always count with their own strengthening.
class SetPieces
{
public:
    explicit SetPieces(const ItemRules& rules) : m_rules(rules) {}

    void Add(const Piece& piece, int position)
    {
        if (!piece.Row() || piece.Row()->uiLevel < FullSet::kLeastQuality) return;
        if (position >= SEQ_FINGER_RING && position <= SEQ_SHOES) m_kept.push_back(&piece.item);
        if (position == SEQ_CAVALRY) KeepBetter(m_mount, piece);
        if (position == SEQ_WEAPON) KeepBetter(m_weapon, piece);
    }

    float Bonus()
    {
        for (const SePtlItem* best : {m_mount, m_weapon})
            if (best) m_kept.push_back(best);
        FullSet set;
        for (const SePtlItem* item : m_kept) {
            const std::optional<uint32_t> level = OwnLevel(item);
            if (!level) return 0;
            set.Add(*level);
        }
        const SkillTable* skill = set.SkillLevel() > 0 ? GetSkillTable(FullSet::kSkill) : nullptr;
        return skill ? static_cast<float>(skill->iEquipScore.At(set.SkillLevel() - 1)) : 0;
    }

private:
    std::optional<uint32_t> OwnLevel(const SePtlItem* item) const
    {
        const auto strength = item ? m_rules.GetItemStrengthenRes(item->dwStrengthenTypeID) : nullptr;
        return strength ? std::optional(strength->Table().uiLevel) : std::nullopt;
    }
    void KeepBetter(const SePtlItem*& best, const Piece& piece) const
    {
        if (piece.IsEquipment() && piece.strength && OwnLevel(best) < piece.strength->Table().uiLevel)
            best = &piece.item;
    }

    const ItemRules& m_rules;
    std::vector<const SePtlItem*> m_kept;
    const SePtlItem* m_mount = nullptr;
    const SePtlItem* m_weapon = nullptr;
};

} // namespace

SeEquipScore EquipScoreOf(const OwnedItems& owned, int level)
{
    float total = 0;
    WornScore worn;
    Suits suits;
    SetPieces setPieces(owned.rules);
    for (const SePtlItem& item : owned.items) {
        const Piece piece = LookUp(owned.rules, item, level);
        if (!piece.record && !piece.pet) continue;
        const float score = ScoreOf(owned.rules, piece, level);
        total += score;
        setPieces.Add(piece, PositionOf(item.dwTypeID, owned.outwardPositions));
        if (!piece.IsEquipment()) continue;
        worn.Add(*piece.Row(), score);
        suits.Add(piece);
    }
    const float suitScore = suits.Score(owned.rules);
    const float bonus = setPieces.Bonus();
    return {suitScore + (total + owned.petWashScore + owned.otherSkillsScore) + bonus,
            worn.Sum() + suitScore + bonus};
}

} // namespace zolt
