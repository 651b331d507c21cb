#include "town/map/TownGrid.h"

#include "base/math/Numbers.h"
#include "core/log/Q7Debug.h"

namespace zolt {

namespace {

constexpr int kMostCells = 500; // along each side, for a library that reports a boundless town

int CellsIn(float metres) { return toInt(std::floor(metres / TownGrid::GRID_SIZE)); }

int CellsAlong(float side) { return std::clamp(CellsIn(side), 0, kMostCells); }

bool Has(const std::vector<TownGrid::Unit>& units, const TownGrid::Unit& unit)
{
    return std::ranges::find(units, unit) != units.end();
}

void Erase(std::vector<TownGrid::Unit>& units, const IGridMgrUnit& unit)
{
    std::erase_if(units, [&](const TownGrid::Unit& other) { return other.get() == &unit; });
}

} // namespace

TownGrid::TownGrid(Vector2 startPoint, Vector2 mapSize)
    : m_startPoint(startPoint), m_columns(CellsAlong(mapSize.x)), m_rows(CellsAlong(mapSize.y)),
      m_cells(static_cast<size_t>(m_columns * m_rows))
{
}

CellId TownGrid::pos2ID(Vector2 position) const
{
    return {CellsIn(position.x - m_startPoint.x), CellsIn(position.y - m_startPoint.y)};
}

bool TownGrid::AddUnit(const Unit& unit)
{
    if (Has(m_allUnits, unit)) {
        Log::Error("Already HasUnit!");
        return false;
    }
    const Vector2 position = unit->Pos();
    const CellId id = pos2ID(position);
    if (!Enter(unit, id)) {
        Q7Debug::LogErrorFormat("Illegal TownUnit Position:({0}) CellID{1}",
                                Format("({0:0.0}, {1:0.0})", position.x, position.y),
                                Format("({0}, {1})", id.x, id.y));
        return false;
    }
    m_allUnits.push_back(unit);
    return true;
}

bool TownGrid::MoveUnit(const Unit& unit)
{
    if (!Has(m_allUnits, unit)) {
        AddUnit(unit);
        return false;
    }
    const CellId id = pos2ID(unit->Pos());
    if (id == unit->CellID && isIDLeagal(id.x, id.y) && Has(m_cells[IndexOf(id)], unit)) return false;
    Leave(*unit);
    return Enter(unit, id);
}

void TownGrid::RemoveUnit(IGridMgrUnit& unit)
{
    Leave(unit);
    Erase(m_allUnits, unit);
}

TownGrid::Span TownGrid::Around(int middle, int reach, int count)
{
    const int64_t from = middle, away = std::max(reach, 0), last = count; // the sums don't fit into an int
    return {static_cast<int>(std::clamp<int64_t>(from - away, 0, last)),
            static_cast<int>(std::clamp<int64_t>(from + away + 1, 0, last))};
}

bool TownGrid::Enter(const Unit& unit, CellId id)
{
    if (!isIDLeagal(id.x, id.y)) return false;
    m_cells[IndexOf(id)].push_back(unit);
    unit->CellID = id;
    return true;
}

void TownGrid::Leave(IGridMgrUnit& unit)
{
    const CellId id = std::exchange(unit.CellID, {});
    if (isIDLeagal(id.x, id.y)) Erase(m_cells[IndexOf(id)], unit);
}

} // namespace zolt
