#pragma once

#include <cstdint>
#include <limits>

namespace zolt {

/// Returns the ids from 1 up to the last but one of their type, then starts again.
template<class ID, ID kInvalid>
class IDGen
{
public:
    static constexpr ID InvalidID = kInvalid;

    explicit IDGen(ID first = 1) : m_nextFreeID(first) {}

    ID NextFreeID()
    {
        if (m_nextFreeID == std::numeric_limits<ID>::max()) m_nextFreeID = 1;
        return m_nextFreeID++;
    }

private:
    ID m_nextFreeID;
};

using SimpIDGen = IDGen<uint32_t, 0>;
using SimpIDGenInt = IDGen<int32_t, -1>;

} // namespace zolt
