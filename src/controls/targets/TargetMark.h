#pragma once

namespace zolt {

class GeUnit;

/// The mark on the one unit that an operate aims at.
class TargetMark
{
public:
    /// Moves the mark to a unit; null removes it.
    void Select(GeUnit* unit);

private:
    int m_selected = 0;
};

} // namespace zolt
