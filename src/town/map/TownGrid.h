#pragma once

#include "base/Life.h"
#include "base/math/Geometry.h"

#include <limits>
#include <memory>
#include <vector>

namespace zolt {

struct CellId
{
    static constexpr bool kIsValue = true;

    int x = 0, y = 0;

    bool operator==(const CellId&) const = default;
};

class IGridMgrUnit
{
public:
    /// The unit's cell; (0, 0) also while it is in no cell.
    CellId CellID;
    /// The position in metres.
    virtual Vector2 Pos() const = 0;

protected:
    ~IGridMgrUnit() = default;
};

/// Stores the units of the town by the square in which they are. All lengths are metres.
class TownGrid : public Living
{
public:
    using Unit = std::shared_ptr<IGridMgrUnit>;
    static constexpr int GRID_SIZE = 10;

    TownGrid(Vector2 startPoint, Vector2 mapSize);

    CellId pos2ID(Vector2 position) const;
    bool isIDLeagal(int x, int y) const { return x >= 0 && x < m_columns && y >= 0 && y < m_rows; }

    /// Adds a unit. Logs an error and returns false if the grid already has it, or it is outside.
    bool AddUnit(const Unit& unit);
    /// Updates the unit's cell, and returns true when that is another one. A unit outside the grid is in no
    /// cell until it returns.
    bool MoveUnit(const Unit& unit);
    void RemoveUnit(IGridMgrUnit& unit);

    /// Finds the units in the cells up to `visionR` away that are nearer than `distanceR`, sorted by column,
    /// row and time of arrival.
    template<class T>
    void GetUnitsByVision(Vector2 position, int visionR, float distanceR,
                          std::vector<std::shared_ptr<T>>& result) const
    {
        Collect(pos2ID(position), position, visionR, distanceR, nullptr, result);
    }
    /// The same around a unit, which isn't in the result.
    template<class T>
    void GetUnitsByVision(const IGridMgrUnit& target, int visionR, float distanceR,
                          std::vector<std::shared_ptr<T>>& result) const
    {
        Collect(target.CellID, target.Pos(), visionR, distanceR, &target, result);
    }

    /// Finds all units in the cells up to `visionR` away from a cell.
    template<class T>
    void GetUnitsByVision(CellId cell, int visionR, std::vector<std::shared_ptr<T>>& result) const
    {
        Collect(cell, {}, visionR, std::numeric_limits<float>::infinity(), nullptr, result);
    }

private:
    using Cell = std::vector<Unit>;
    struct Span
    {
        int first, end;
    };

    /// Those of `count` columns or rows that are up to `reach` away from the middle one.
    static Span Around(int middle, int reach, int count);

    template<class T>
    void Collect(CellId middle, Vector2 centre, int visionR, float distanceR, const IGridMgrUnit* except,
                 std::vector<std::shared_ptr<T>>& result) const
    {
        result.clear();
        const Span columns = Around(middle.x, visionR, m_columns), rows = Around(middle.y, visionR, m_rows);
        for (int x = columns.first; x < columns.end; ++x)
            for (int y = rows.first; y < rows.end; ++y)
                for (const Unit& unit : m_cells[IndexOf({x, y})])
                    if (unit.get() != except && Distance(unit->Pos(), centre) < distanceR)
                        if (auto found = std::dynamic_pointer_cast<T>(unit))
                            result.push_back(std::move(found));
    }

    size_t IndexOf(CellId id) const { return static_cast<size_t>(id.x * m_rows + id.y); }
    bool Enter(const Unit& unit, CellId id);
    void Leave(IGridMgrUnit& unit);

    Vector2 m_startPoint;
    int m_columns, m_rows;
    std::vector<Cell> m_cells;
    std::vector<Unit> m_allUnits;
};

} // namespace zolt
