#pragma once

#include <span>
#include <vector>

namespace zolt {

class GeUnit;

/// The units that an operate aims at: all in an area, or a single one, which wears the mark of a target. Unit
/// views draw no outline of their own.
class Outlines
{
public:
    /// Drops those that are not among the units, and may take up the new ones.
    void Keep(std::span<GeUnit* const> units, bool addsNew);
    /// Moves the mark to a unit; null takes it away.
    void Select(GeUnit* unit);
    void Clear();

    bool IsEmpty() const { return m_ids.empty() && m_selected == 0; }

private:
    std::vector<int> m_ids;
    int m_selected = 0;
};

} // namespace zolt
