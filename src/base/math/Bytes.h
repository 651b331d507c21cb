#pragma once

#include "base/Error.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cstdint>
#include <span>

/// Numbers as bytes, the least significant first, as peers and files have them.
namespace zolt::BitConverter {

static_assert(std::endian::native == std::endian::little);

template<class T>
std::array<uint8_t, sizeof(T)> GetBytes(T value)
{
    return std::bit_cast<std::array<uint8_t, sizeof(T)>>(value);
}

/// The number whose bytes begin at an index.
template<class T>
T To(std::span<const uint8_t> bytes, int startIndex = 0)
{
    const auto start = static_cast<size_t>(startIndex);
    if (start >= bytes.size())
        throw OutOfRange("startIndex", "Index was out of range. Must be non-negative and less than the size "
                                       "of the collection.");
    if (bytes.size() - start < sizeof(T))
        throw InvalidArgument("Destination array is not long enough to copy all the items in the collection. "
                              "Check array index and length.");
    std::array<uint8_t, sizeof(T)> own;
    std::ranges::copy(bytes.subspan(start, sizeof(T)), own.begin());
    return std::bit_cast<T>(own);
}

} // namespace zolt::BitConverter
