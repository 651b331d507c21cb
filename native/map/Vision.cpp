#include "native/map/Vision.h"

#include "base/math/Numbers.h"

#include <utility>

namespace zolt::native {

namespace {

constexpr float kSoldierRadius = 800;

int CellOf(float coordinate) { return toInt(std::floor(coordinate / Ground::kVisionCell)); }

} // namespace

void Vision::Start(const Ground& ground)
{
    Stop();
    m_across = ground.CellsAcross();
    m_up = ground.CellsUp();
    for (int row = 0; row < m_up; ++row) {
        for (int column = 0; column < m_across; ++column) {
            const Vector2 center{(static_cast<float>(column) + 0.5f) * Ground::kVisionCell,
                                 (static_cast<float>(row) + 0.5f) * Ground::kVisionCell};
            m_cells.push_back(ground.CoverAt(center));
        }
    }
    for (auto& seen : m_seen)
        seen.assign(m_cells.size(), 0);
    for (uint8_t layer = 0; layer < kLayers; ++layer)
        for (size_t i = 0; i < kDistances.size(); ++i)
            for (const Cover cell : m_cells)
                m_shown[layer][i].push_back(cell.IsSeenFrom({layer, false}, kDistances[i] * kDistances[i]));
}

void Vision::Stop()
{
    m_cells.clear();
    m_shown = {};
    m_sources.clear();
    m_across = m_up = 0;
    for (auto& seen : m_seen)
        seen.clear();
}

int Vision::Add()
{
    m_sources.emplace_back().id = ++m_lastSource;
    return m_lastSource;
}

Vision::Source* Vision::Find(int source)
{
    const auto found = std::ranges::find(m_sources, source, &Source::id);
    return found == m_sources.end() ? nullptr : &*found;
}

bool Vision::Place(int source, int camp, Vector2 position, float radius)
{
    Source* found = Find(source);
    if (!found) return false;
    *found = {source, camp, position, radius < 0 ? kSoldierRadius : radius};
    return true;
}

bool Vision::Remove(int source)
{
    return std::erase_if(m_sources, [source](const Source& one) { return one.id == source; }) > 0;
}

void Vision::Update()
{
    for (size_t camp = 0; camp < kCamps; ++camp)
        if (std::exchange(m_hasSeen[camp], false)) std::ranges::fill(m_seen[camp], 0);
    for (const Source& source : m_sources)
        Look(source);
}

void Vision::Look(const Source& source)
{
    const int column = CellOf(source.position.x), row = CellOf(source.position.y);
    if (!HasCell(column, row) || source.camp < 0 || source.camp >= kCamps || !(source.radius > 0)) return;
    m_hasSeen[static_cast<size_t>(source.camp)] = true;
    const size_t layer = m_cells[static_cast<size_t>(row * m_across + column)].layer;
    for (size_t i = 0; i < kDistances.size(); ++i)
        SeeRound(column, row, std::min(source.radius, kDistances[i]), m_shown[layer][i],
                 m_seen[static_cast<size_t>(source.camp)]);
}

/// Marks the cells of a circle in `seen` that are set in `shown`. Works on whole rows, which is fast.
void Vision::SeeRound(int column, int row, float radius, const std::vector<uint8_t>& shown,
                      std::vector<uint8_t>& seen) const
{
    radius = std::min(radius / Ground::kVisionCell, static_cast<float>(m_across + m_up));
    const int reach = toInt(radius);
    for (int y = std::max(row - reach, 0); y <= std::min(row + reach, m_up - 1); ++y) {
        const float up = static_cast<float>(y - row);
        const int width = toInt(std::sqrt(radius * radius - up * up));
        const int first = std::max(column - width, 0), last = std::min(column + width, m_across - 1);
        const uint8_t* from = &shown[static_cast<size_t>(y * m_across)];
        uint8_t* to = &seen[static_cast<size_t>(y * m_across)];
        for (int x = first; x <= last; ++x)
            to[x] |= from[x];
    }
}

bool Vision::HasCell(int column, int row) const
{
    return column >= 0 && row >= 0 && column < m_across && row < m_up;
}

bool Vision::Sees(int camp, Vector2 position) const
{
    return SeesCell(camp, CellOf(position.x), CellOf(position.y));
}

bool Vision::SeesCell(int camp, int column, int row) const
{
    if (!HasCell(column, row)) return false;
    if (!m_fog) return true;
    const std::span<const uint8_t> grid = Grid(camp);
    return !grid.empty() && grid[static_cast<size_t>(row * m_across + column)];
}

int Vision::LayerOf(int column, int row) const
{
    return HasCell(column, row) ? m_cells[static_cast<size_t>(row * m_across + column)].layer : 0;
}

std::span<const uint8_t> Vision::Grid(int camp) const
{
    if (camp < 0 || camp >= kCamps) return {};
    return m_seen[static_cast<size_t>(camp)];
}

} // namespace zolt::native
