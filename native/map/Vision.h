#pragma once

#include "native/map/Ground.h"

#include <array>
#include <cstdint>
#include <span>
#include <vector>

namespace zolt::native {

/// Calculates what each camp sees. The client sets the place and range of each source of sight, and Update
/// marks the cells that a camp sees.
class Vision
{
public:
    void Start(const Ground& ground);
    void Stop();
    bool IsRunning() const { return !m_cells.empty(); }
    void SetFog(bool fog) { m_fog = fog; }

    /// Adds a source of sight and returns its id. Ids are never 0, and never used again.
    int Add();
    /// Changes a source. Returns false for an unknown one. A negative radius means that of a soldier.
    bool Place(int source, int camp, Vector2 position, float radius);
    bool Remove(int source);
    void Update();

    bool Sees(int camp, Vector2 position) const;
    bool SeesCell(int camp, int column, int row) const;
    int LayerOf(int column, int row) const;
    /// A byte for each cell, row by row, where 0 is unseen. Empty for an invalid camp.
    std::span<const uint8_t> Grid(int camp) const;

private:
    struct Source
    {
        int id = 0;
        int camp = 0;
        Vector2 position;
        float radius = 0;
    };

    Source* Find(int source);
    void Look(const Source& source);
    void SeeRound(int column, int row, float radius, const std::vector<uint8_t>& shown,
                  std::vector<uint8_t>& seen) const;
    bool HasCell(int column, int row) const;

    static constexpr int kCamps = 17;

    bool m_fog = true;
    int m_lastSource = 0;
    int m_across = 0, m_up = 0;
    std::vector<Cover> m_cells;
    /// For eyes in each layer: the cells that are visible within each of these distances.
    static constexpr std::array kDistances{Cover::kGrassRadius, Cover::kShot, 1e9f};
    static constexpr int kLayers = 4;
    std::array<std::array<std::vector<uint8_t>, kDistances.size()>, kLayers> m_shown;
    std::vector<Source> m_sources;
    std::array<std::vector<uint8_t>, kCamps> m_seen;
    std::array<bool, kCamps> m_hasSeen{}; // in the last update, for each camp
};

} // namespace zolt::native
