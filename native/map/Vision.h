#pragma once

#include "native/map/Ground.h"

#include <array>
#include <cstdint>
#include <span>
#include <vector>

namespace zolt::native {

/// What each camp sees. The client says where units are shown and how far they see; every update turns
/// that into one byte a cell for each camp.
class Vision
{
public:
    void Start(const Ground& ground);
    void Stop();
    bool IsRunning() const { return !m_cells.empty(); }
    void SetFog(bool fog) { m_fog = fog; }

    /// A new source of sight; its number is never 0 and never used again.
    int Add();
    /// False when there is no such source. A radius below 0 is that of a soldier.
    bool Place(int source, int camp, Vector2 position, float radius);
    bool Remove(int source);
    void Update();

    bool Sees(int camp, Vector2 position) const;
    bool SeesCell(int camp, int column, int row) const;
    int LayerOf(int column, int row) const;
    /// A byte a cell, row by row, 0 for unseen; nothing for a camp that can't be.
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
    /// For eyes in each layer: which cells are seen from within each of the distances that matter.
    static constexpr std::array kDistances{Cover::kGrassRadius, Cover::kShot, 1e9f};
    static constexpr int kLayers = 4;
    std::array<std::array<std::vector<uint8_t>, kDistances.size()>, kLayers> m_shown;
    std::vector<Source> m_sources;
    std::array<std::vector<uint8_t>, kCamps> m_seen;
    std::array<bool, kCamps> m_hasSeen{}; // in the last update
};

} // namespace zolt::native
