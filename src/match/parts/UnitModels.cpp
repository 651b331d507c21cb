#include "match/parts/UnitModels.h"

#include "base/math/Random.h"
#include "base/text/Ids.h"
#include "feed/model/MatchFacts.h"
#include "items/rules/ItemLookup.h"
#include "match/MatchServices.h"
#include "match/units/GeUnit.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableIndexes.h"
#include "tables/rows/HeroSkinConfigTable.h"
#include "tables/rows/ManualTable.h"
#include "tables/rows/PetTable.h"

namespace zolt {

namespace {

constexpr uint32_t kPetType = String2ID("Z002");

/// The look with this index, or null if it is for another type.
const HeroSkinConfigTable* LookFor(uint32_t type, int index)
{
    const HeroSkinConfigTable* look = GetHeroSkinConfigTableByIndex(index);
    return look && look->uiHeroCardID == type ? look : nullptr;
}

/// Bits of a hero's state that hide its equipment.
constexpr uint32_t kHidesWeapon = 4, kHidesWingAndMount = 8;

bool IsShown(uint32_t item, SeEquipCote cote, GeUnitDefaultEquipType slot, uint32_t state)
{
    if (cote == SEQ_WEAPON && state & kHidesWeapon) return false;
    switch (GetSubclass(item)) {
    case TOWNITEM_SUBCLASS_WING:
        return slot == GUDET_WING && !(state & kHidesWingAndMount);
    case TOWNITEM_SUBCLASS_CAVALRY:
        return slot == GUDET_RIDER && !(state & kHidesWingAndMount);
    default:
        return true;
    }
}

} // namespace

int UnitModels::ChooseBody(uint32_t type)
{
    m_manualTable = ManualTableMgr::Get().GetTable(type);
    m_equipKey = type;
    int model = m_unit->Row().iModelFile;
    if (type == kPetType)
        if (const PetTable* pet = PetTableMgr::Get().GetTable(GlobalData().GetPetTypeID()))
            model = static_cast<int>(pet->uiAttachModel);

    if (m_unit->IsPlayer()) m_skinID = static_cast<uint32_t>(RaceData().GetPlayerSkin(m_unit->GetPlayer()));
    if (m_skinID != 0) model = WearSkin(type, model);
    const int brought = ParseRaceShowInfo(type);
    return brought != 0 ? brought : model;
}

int UnitModels::WearSkin(uint32_t type, int model)
{
    const ManualTable* skin = ManualTableMgr::Get().GetTable(m_skinID);
    if (skin && (skin->uiLinkHero == type || skin->uiMorphOPUnitID == type)) {
        m_manualTable = skin;
        m_equipKey = m_skinID;
        if (skin->uiLinkHero == type)
            model = skin->iModelFile;
        else if (skin->iMorphOPModelFile != 0)
            model = skin->iMorphOPModelFile;
    }

    m_heroSkinRes = HeroSkinConfigTableMgr::Get().GetTable(m_skinID);
    if (!m_heroSkinRes) return model;
    for (const int index : m_heroSkinRes->iAddSkin)
        if (const HeroSkinConfigTable* look = index >= 1 ? LookFor(type, index) : nullptr)
            return look->iModelID;
    return model;
}

int UnitModels::ParseRaceShowInfo(uint32_t type) const
{
    if (!m_unit->IsPlayer()) return 0;
    int chosen = 0, seen = 0;
    for (const int index : RaceData().GetRaceShowInfo(m_unit->GetPlayer()))
        if (const HeroSkinConfigTable* look = LookFor(type, index); look && Random::Range(0, ++seen) == 0)
            chosen = look->iModelID;
    return chosen;
}

int UnitModels::ChooseEquip(GeUnitDefaultEquipType slot) const
{
    return GetEquip(m_unit->IsPlayer() ? m_unit->GetPlayer() : -1, m_equipKey, slot);
}

int UnitModels::GetDefaultEquip(GeUnitDefaultEquipType slot) const
{
    if (slot > GUDET_WING) return 0;
    const int ofSkin = m_manualTable ? m_manualTable->iDeafultEquip.At(slot) : 0;
    return ofSkin > 0 ? ofSkin : std::max(0, m_unit->Row().iDeafultEquip.At(slot));
}

int UnitModels::GetEquip(int seat, uint32_t key, GeUnitDefaultEquipType slot) const
{
    const int usual = GetDefaultEquip(slot);
    if (seat == -1 || !IsEquipSuitable(key, slot)) return usual;
    const SeEquipCote cote = GetEquipCoteByDefaultType(slot);
    const uint32_t item = cote == SEQ_NUM ? 0 : RaceData().GetEquipItem(seat, cote).dwItemTypeID;
    if (item == 0) return usual;

    const uint32_t state = RaceData().GetRacePlayerHeroState(seat) |
                           MatchServices::Instance().settings.onlyDefaultPreference(key);
    const uint32_t worn = IsShown(item, cote, slot, state) ? GetEquipModle(item, slot) : 0;
    return worn != 0 ? static_cast<int>(worn) : usual;
}

int UnitModels::GetMissleModel() const
{
    const int ofSkin = m_heroSkinRes ? m_heroSkinRes->iMissileModel : 0;
    return ofSkin > 0 ? ofSkin : m_unit->Row().iMissileModel;
}

int UnitModels::GetBeDamageEffectID() const
{
    if (m_beDamageEffectID != 0) return m_beDamageEffectID;
    const int effect = m_unit->Row().iBeDamagedEffect;
    return m_unit->IsHero() && effect != 0 ? ModelInSkin(effect, static_cast<int>(m_skinID)) : effect;
}

} // namespace zolt
