#pragma once

#include "feed/records/ByteReader.h"

#include <ClientDLL.h>

namespace zolt {

/// The head of every race command, packed into 32 bits. A value that is too large for its place loses its
/// high bits.
struct GeRaceCmd
{
    uint32_t dwFrame = 0;
    uint32_t dwSeat = 0;
    uint32_t dwQueue = 0;
    uint32_t dwCmd = 0; // SeRaceCmdType

    static constexpr GeRaceCmd Unpack(uint32_t bits)
    {
        return {bits & 0x7FFFF, bits >> 19 & 0x1F, bits >> 24 & 1, bits >> 25};
    }
    constexpr uint32_t Pack() const
    {
        return (dwFrame & 0x7FFFF) | (dwSeat & 0x1F) << 19 | (dwQueue & 1) << 24 | dwCmd << 25;
    }

    bool operator==(const GeRaceCmd&) const = default;
};

inline void Read(ByteReader& in, GeRaceCmd& command)
{
    uint32_t bits = 0;
    in.U32(bits);
    command = GeRaceCmd::Unpack(bits);
}

} // namespace zolt
