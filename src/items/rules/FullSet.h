#pragma once

#include "base/text/Ids.h"

#include <algorithm>
#include <cstdint>

namespace zolt {

/// Eight pieces with enough strengthening give a skill. Its level depends on the weakest of them.
class FullSet
{
public:
    static constexpr uint32_t kSkill = String2ID("ST14");
    static constexpr uint32_t kLeastQuality = 3;

    void Add(uint32_t strengthening)
    {
        if (strengthening < kLeastStrengthening) return;
        ++m_pieces;
        m_lowest = std::min(m_lowest, strengthening);
    }

    /// 0 while the set isn't full.
    int SkillLevel() const { return m_pieces < kPieces ? 0 : kLevels[m_lowest - kLeastStrengthening]; }

private:
    static constexpr int kPieces = 8;
    static constexpr uint32_t kLeastStrengthening = 6;
    static constexpr int kLevels[] = {1, 1, 2, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15};

    int m_pieces = 0;
    uint32_t m_lowest = 20; // higher levels count as 20
};

} // namespace zolt
