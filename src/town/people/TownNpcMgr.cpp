#include "town/people/TownNpcMgr.h"

#include "script/CallLuaFunctions.h"
#include "tables/NamedTables.h"
#include "tables/rows/TownNpcTable.h"

namespace zolt {

void TownNpcMgr::LoadNpc(uint32_t mapID)
{
    for (const TownNpcTable* row : TownNpcTableMgr::Get().GetTableVec())
        if (row->uiMapTypeID == mapID && row->uiModelID != 0 && IsModelOpen(row->uiModelID) &&
            row->iShowTownModel == 1)
            Add(*row);
}

void TownNpcMgr::Add(const TownNpcTable& row)
{
    const auto unit =
        std::make_shared<TownUnit>(row.uiModelID, row.uiWeaponTypeID, row.uiCavalryTypeID, 0, 0);
    const auto skin = static_cast<uint32_t>(row.iChopID);
    const auto x = static_cast<float>(row.iPosX), y = static_cast<float>(row.iPosY);
    if (!unit->AddNewActor(row.uiTypeID, row.uiModelID, skin != 0 && IsModelOpen(skin) ? skin : 0, x, y, 0,
                           row.fFace, row.fZoom, TOWNUNIT_NPC))
        return;

    if (const Unit earlier = GetNpcUnitByID(row.uiTypeID)) earlier->Dispose(true);
    unit->SetUnitPos(x, y, 0);
    m_npcDic[row.uiTypeID] = unit;
    m_grid().AddUnit(unit);
    CallLuaFunctions::OnLuaEventDispatcherdispatchEvent3("AddTownUnit_Npc", unit);
}

bool TownNpcMgr::IsModelOpen(uint32_t model) const { return CallLuaFunctions::IsHeroOrSkinOpen(model); }

void TownNpcMgr::AddPlayerNpc(const std::string& name, uint32_t unitType, uint32_t weapon,
                              uint32_t wingOrRider, uint32_t pet)
{
    if (!m_playerNpcDic.Add(name, std::make_shared<TownUnit>(unitType, weapon, wingOrRider, pet, 0)))
        throw InvalidArgument(Format("the town has a player named {0} already", name));
}

TownNpcMgr::Unit TownNpcMgr::GetNpcUnitByID(uint32_t id) const
{
    const auto* found = m_npcDic.Find(id);
    return found ? *found : nullptr;
}

std::vector<TownNpcMgr::Unit> TownNpcMgr::GetAllNpc() const
{
    std::vector<Unit> all;
    for (const auto& [id, unit] : m_npcDic)
        all.push_back(unit);
    return all;
}

void TownNpcMgr::SetAllNpcVisible(bool isVisible)
{
    for (const auto& [id, unit] : m_npcDic)
        unit->SetVisible(isVisible);
}

void TownNpcMgr::SetNpcVisible(uint32_t id, bool isVisible)
{
    if (const Unit unit = GetNpcUnitByID(id)) unit->SetVisible(isVisible);
}

void TownNpcMgr::Remove(const UnitBase& unit)
{
    if (GetNpcUnitByID(unit.GetNpcID()).get() == &unit) m_npcDic.Remove(unit.GetNpcID());
}

void TownNpcMgr::Dispose()
{
    for (const auto& [id, unit] : std::exchange(m_npcDic, {}))
        unit->Dispose(true);
    for (const auto& [name, unit] : std::exchange(m_playerNpcDic, {}))
        unit->Dispose(true);
}

} // namespace zolt
