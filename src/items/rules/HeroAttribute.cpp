#include "items/rules/HeroAttribute.h"

#include "base/math/Numbers.h"
#include "feed/model/GeShareFunc.h"
#include "items/rules/FullSet.h"
#include "tables/rows/ItemStrengthenTable.h"
#include "tables/rows/TigerShapedTable.h"
#include "tables/rows/UnitTable.h"

namespace zolt {

namespace {

using SkillLevel = SeSkillRes::SeSkillLvlData;

constexpr ItemDataKind kSpellCritical = TOWNITEM_DATAA_FASHUBAOJI;
constexpr ItemDataKind kMagicResistance = TOWNITEM_DATAA_MAGICAMOR;
constexpr int kMagicAttack = 7;

constexpr std::pair<ItemDataKind, float UnitTable::*> kOwnValues[] = {
    {TOWNITEM_DATAA_MAXHP, &UnitTable::fOrgMaxHP}, {TOWNITEM_DATAA_MAXMP, &UnitTable::fOrgMaxMP},
    {TOWNITEM_DATAA_AMOR, &UnitTable::fOrgArmor},  {TOWNITEM_DATAA_SPEED, &UnitTable::fOrgMoveSpeed},
    {TOWNITEM_DATAA_STR, &UnitTable::fOrgSTR},     {TOWNITEM_DATAA_AGI, &UnitTable::fOrgAGI},
    {TOWNITEM_DATAA_INT, &UnitTable::fOrgINT}};

constexpr uint32_t kFullSetSubClasses[] = {
    TOWNITEM_SUBCLASS_FINGERRING, TOWNITEM_SUBCLASS_NECKLACE,     TOWNITEM_SUBCLASS_CLOTHES,
    TOWNITEM_SUBCLASS_GIRDLE,     TOWNITEM_SUBCLASS_ARMGUARD,     TOWNITEM_SUBCLASS_SHOES,
    TOWNITEM_SUBCLASS_CAVALRY,    TOWNITEM_SUBCLASS_WING,         TOWNITEM_SUBCLASS_SINGERHANDLE,
    TOWNITEM_SUBCLASS_LONGHANDLE, TOWNITEM_SUBCLASS_DOUBLEHANDLE, TOWNITEM_SUBCLASS_BOW,
    TOWNITEM_SUBCLASS_BOXCLAW};

std::optional<ItemDataKind> PrimaryKind(const UnitTable* unit)
{
    constexpr ItemDataKind kKinds[] = {TOWNITEM_DATAA_STR, TOWNITEM_DATAA_AGI, TOWNITEM_DATAA_INT};
    if (!unit || unit->uiPrimary < 1 || unit->uiPrimary > std::size(kKinds)) return std::nullopt;
    return kKinds[unit->uiPrimary - 1];
}

/// The attribute, with the values for all three attributes and, for the primary one, those for the primary
/// attribute.
float WholeAttribute(const EquippedHero& hero, ItemDataKind kind)
{
    const float value = AttributeOf(hero, kind) + AttributeOf(hero, TOWNITEM_DATAA_ALLPRI);
    return kind == PrimaryKind(hero.unit) ? value + AttributeOf(hero, TOWNITEM_DATAA_PRIMARY) : value;
}

float WholePrimary(const EquippedHero& hero)
{
    const std::optional<ItemDataKind> primary = PrimaryKind(hero.unit);
    return primary ? WholeAttribute(hero, *primary) : 0;
}

/// Calculates one attribute. Most are sums. Spell critical and magic resistance are chances: each one applies
/// to what the previous ones have left.
class Evaluation
{
public:
    Evaluation(const EquippedHero& hero, ItemDataKind kind) : m_hero(hero), m_rules(hero.rules), m_kind(kind)
    {
    }

    float Result()
    {
        AddOwnValue();
        for (const SePtlItem& item : m_hero.items)
            AddItem(item);
        for (const auto& [id, pieces] : m_suitPieces)
            if (const auto suit = m_rules.GetSuitingRes(id)) AddSuit(*suit, pieces);
        AddFullSet();
        const float result = IsChance() ? 1 - m_left : m_sum;
        const float* extra = m_hero.extra.Find(m_kind);
        return extra ? result + *extra : result;
    }

private:
    bool IsChance() const { return m_kind == kSpellCritical || m_kind == kMagicResistance; }
    void AddChance(float chance) { m_left *= 1 - chance; }
    /// Items and skills add only to the first of the two chances, spell critical.
    void Add(float value)
    {
        if (m_kind == kSpellCritical) AddChance(value);
        m_sum += value;
    }

    void AddOwnValue()
    {
        const UnitTable* unit = m_hero.unit;
        if (!unit) return;
        for (const auto& [kind, column] : kOwnValues)
            if (kind == m_kind) m_sum = unit->*column;
        if (m_kind == TOWNITEM_DATAA_ATTACK) m_sum = WholePrimary(m_hero);
        if (m_kind == kMagicResistance)
            AddChance(1 -
                      GeShareFunc::GetAttackArmorScale(kMagicAttack, static_cast<int>(unit->uiDefenseType)));
    }

    void AddItem(const SePtlItem& item)
    {
        const auto record = m_rules.GetTownItemRes(item.dwTypeID);
        const uint32_t itemClass = record ? record->Row().uiClass : TOWNITEM_CLASS_NONE;
        if (itemClass == TOWNITEM_CLASS_WEAPON && record->Row().uiSubClass != m_hero.weapon) return;
        if (itemClass == TOWNITEM_CLASS_EQUIP || itemClass == TOWNITEM_CLASS_WEAPON) AddSlots(item, *record);
        if (record) AddStrengthening(item, *record);
        if (const auto card = item.dwCardTypeID ? m_rules.GetTownItemRes(item.dwCardTypeID) : nullptr)
            AddCard(*card);
        if (const auto* suits = m_hero.countsSuits ? m_rules.GetSuitID(item.dwTypeID) : nullptr)
            for (const uint32_t suit : *suits)
                ++m_suitPieces[suit];
    }

    void AddSlots(const SePtlItem& item, const TownItemRes& record)
    {
        const bool comesWithStrengthening =
            m_kind == kSpellCritical && m_rules.GetItemStrengthenRes(item.dwStrengthenTypeID);
        for (size_t slot = 0; slot < TownItemRes::kSlots; ++slot) {
            for (const ItemSkill& skill : record.skills)
                if (skill.slot == slot) AddItemSkill(skill.id, SkillLevelOf(item, record, skill.level));
            if (record.aeData[slot] == m_kind && !comesWithStrengthening) Add(record.afValue[slot]);
        }
    }

    int64_t SkillLevelOf(const SePtlItem& item, const TownItemRes& record, int level) const
    {
        if (record.IsTally()) {
            const auto tally = m_rules.GetTigerShapedRes(item.dwStrengthenTypeID);
            return tally ? int64_t(tally->Table().uiSkillLevel) : level;
        }
        const auto strength = m_rules.GetItemStrengthenRes(item.dwStrengthenTypeID);
        return strength ? GetRealLevel(level, clampToInt(strength->Table().uiLevel)) : level;
    }

    /// Adds the values of a skill's level, and returns the first one, which the special rules of some skills
    /// use.
    std::optional<float> AddSkill(uint32_t id, int64_t level)
    {
        const auto skill = m_rules.GetResSkill(id);
        const SkillLevel* values = skill ? skill->Level(level) : nullptr;
        if (!values) return std::nullopt;
        for (size_t content = 0; content < SeSkillRes::MAX_CONTENT_DATA; ++content)
            if (skill->KindOf(content) == m_kind) Add(values->afValue[content]);
        return values->afValue[0];
    }

    void AddItemSkill(uint32_t id, int64_t level)
    {
        const std::optional<float> share = AddSkill(id, level);
        if (!share || !m_hero.unit) return;
        if (m_kind == TOWNITEM_DATAA_FASHANGPER && id == String2ID("MT68"))
            m_sum += WholePrimary(m_hero) * *share / 100;
        if (m_kind == TOWNITEM_DATAA_ATTACK) m_sum += AttackBase(id) * *share;
    }

    /// The value of which a skill adds a share to the attack.
    float AttackBase(uint32_t skill) const
    {
        if (skill == String2ID("MT53")) return WholePrimary(m_hero);
        if (skill == String2ID("MT82") || skill == String2ID("MT83"))
            return AttributeOf(m_hero, TOWNITEM_DATAA_WUSHIAMORPER);
        if (skill != String2ID("MT60")) return 0;
        EquippedHero withSuits = m_hero;
        withSuits.countsSuits = true;
        return WholeAttribute(withSuits, TOWNITEM_DATAA_AGI);
    }

    void AddStrengthening(const SePtlItem& item, const TownItemRes& record)
    {
        const auto tally = record.IsTally() ? m_rules.GetTigerShapedRes(item.dwStrengthenTypeID) : nullptr;
        const auto strength =
            record.IsTally() ? nullptr : m_rules.GetItemStrengthenRes(item.dwStrengthenTypeID);
        for (size_t slot = 0; slot < TownItemRes::kSlots; ++slot) {
            if (record.aeData[slot] != m_kind) continue;
            if (tally) m_sum += tally->GetResultByProperty(m_kind);
            if (!strength) continue;
            const float ratio = strength->GetResultByProperty(m_kind);
            Add(record.afValue[slot] * (m_kind == kSpellCritical ? ratio + 1 : ratio));
        }
    }

    void AddCard(const TownItemRes& card)
    {
        for (size_t slot = 0; slot < TownItemRes::kSlots; ++slot)
            if (card.aeData[slot] == m_kind) m_sum += card.afValue[slot];
        if (m_kind != TOWNITEM_DATAA_SKILLBLASTDAMAGE) return;
        for (const ItemSkill& named : card.skills) {
            const bool isBlast = named.id == String2ID("MA85") || named.id == String2ID("MA86");
            const auto skill = isBlast ? m_rules.GetResSkill(named.id) : nullptr;
            if (const SkillLevel* values = skill ? skill->Level(named.level) : nullptr)
                m_sum += values->afValue[0];
        }
    }

    void AddSuit(const SeSuitingRes& suit, size_t pieces)
    {
        for (size_t entry = 0; entry < SeSuitingRes::EntriesFor(pieces); ++entry) {
            for (const ItemSkill& skill : suit.skills)
                if (skill.slot == entry) AddSuitSkill(skill);
            if (suit.aeData[entry] != m_kind) continue;
            if (IsChance()) AddChance(suit.values[entry]);
            m_sum += suit.values[entry];
        }
    }

    void AddSuitSkill(const ItemSkill& skill)
    {
        const std::optional<float> value = AddSkill(skill.id, skill.level);
        const std::optional<ItemDataKind> raised =
            m_hero.unit ? PrimaryKind(m_hero.unit) : TOWNITEM_DATAA_ALLPRI;
        if (value && skill.id == String2ID("ST68") && m_kind == raised) m_sum += *value;
    }

    void AddFullSet()
    {
        FullSet set;
        for (const SePtlItem& item : m_hero.items) {
            const auto record = m_rules.GetTownItemRes(item.dwTypeID);
            const auto strength = m_rules.GetItemStrengthenRes(item.dwStrengthenTypeID);
            if (record && strength && record->Row().uiLevel >= FullSet::kLeastQuality &&
                std::ranges::count(kFullSetSubClasses, record->Row().uiSubClass))
                set.Add(strength->Table().uiLevel);
        }
        const auto skill = m_rules.GetResSkill(FullSet::kSkill);
        const bool hasNextLevel =
            skill && skill->Level(set.SkillLevel() + 1); // the last level is never reached
        if (hasNextLevel && !IsChance()) AddSkill(FullSet::kSkill, set.SkillLevel());
    }

    const EquippedHero& m_hero;
    const ItemRules& m_rules;
    const ItemDataKind m_kind;
    float m_sum = 0;
    float m_left = 1; // the share that the chances have left so far
    OrderedMap<uint32_t, size_t> m_suitPieces;
};

} // namespace

float AttributeOf(const EquippedHero& hero, ItemDataKind kind) { return Evaluation(hero, kind).Result(); }

int GetRealLevel(int level, int strengthening)
{
    return clampToInt(int64_t(level) + std::clamp(strengthening / 5, 0, 3));
}

} // namespace zolt
