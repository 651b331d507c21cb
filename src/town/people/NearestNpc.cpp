#include "town/people/NearestNpc.h"

#include "script/CallLuaFunctions.h"

namespace zolt {

namespace {

constexpr float kNearby = 15;

} // namespace

void NearestNpc::Check(const TownGrid& grid, Vector2 player, int cells, float reach)
{
    const CellId cell = grid.pos2ID(player);
    if (std::exchange(m_playerPrevCellID, cell) != cell)
        grid.GetUnitsByVision(player, cells, kNearby, m_nearByNpcList);

    const Ref<TownUnit> nearest = FindNearest(player, reach);
    if (nearest ? nearest == m_nearestNPC : !m_reportedId) return;
    const auto& tell = CallLuaFunctions::OnLuaEventDispatcherdispatchEvent2;
    m_nearestNPC = nullptr;
    if (const auto left = std::exchange(m_reportedId, std::nullopt)) tell("OnTownNpcDisappear", *left);
    if (!nearest) return;
    m_nearestNPC = nearest;
    m_reportedId = nearest->GetNpcID();
    tell("OnTownNpcAppear", nearest->GetNpcID());
}

void NearestNpc::ForgetNearby()
{
    m_nearByNpcList.clear();
    m_playerPrevCellID.reset();
}

void NearestNpc::Remove(const UnitBase& unit)
{
    std::erase_if(m_nearByNpcList, [&](const auto& other) { return other.get() == &unit; });
    if (m_nearestNPC.Get() == &unit) m_nearestNPC = nullptr;
}

TownUnit* NearestNpc::FindNearest(Vector2 player, float reach) const
{
    const auto distance = [&](const auto& unit) { return Distance(unit->Pos(), player); };
    const auto nearest = std::ranges::min_element(m_nearByNpcList, {}, distance);
    return nearest != m_nearByNpcList.end() && distance(*nearest) <= reach ? nearest->get() : nullptr;
}

} // namespace zolt
