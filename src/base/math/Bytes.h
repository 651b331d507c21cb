#pragma once

#include "base/Error.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cstdint>
#include <cstring>
#include <span>

/// Numbers as bytes, the least significant first, as in messages and files.
namespace zolt::BitConverter {

static_assert(std::endian::native == std::endian::little);

template<class T>
std::array<uint8_t, sizeof(T)> GetBytes(T value)
{
    return std::bit_cast<std::array<uint8_t, sizeof(T)>>(value);
}

/// Reads a number. The caller has checked that there are enough bytes.
template<class T>
T Load(const uint8_t* bytes)
{
    T value;
    std::memcpy(&value, bytes, sizeof value);
    return value;
}

constexpr int FromThreeBytes(std::array<uint8_t, 3> bytes)
{
    return bytes[0] | bytes[1] << 8 | bytes[2] << 16;
}

/// Reads the number whose bytes begin at an index.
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
    return Load<T>(&bytes[start]);
}

} // namespace zolt::BitConverter
