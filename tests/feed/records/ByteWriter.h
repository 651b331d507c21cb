#pragma once

#include <cstdint>
#include <cstring>
#include <string_view>
#include <vector>

namespace zolt {

/// Builds messages as the match library sends them.
class ByteWriter
{
public:
    template<class... Value>
    ByteWriter& U8(Value... values)
    {
        return (Put<uint8_t>(values), ..., *this);
    }
    template<class... Value>
    ByteWriter& I16(Value... values)
    {
        return (Put<int16_t>(values), ..., *this);
    }
    template<class... Value>
    ByteWriter& U24(Value... values)
    {
        return ((Put<uint16_t>(values), Put<uint8_t>(values >> 16)), ..., *this);
    }
    template<class... Value>
    ByteWriter& U32(Value... values)
    {
        return (Put<uint32_t>(values), ..., *this);
    }
    ByteWriter& U64(uint64_t value) { return Put<uint64_t>(value), *this; }
    template<class... Value>
    ByteWriter& F32(Value... values)
    {
        return (Put<float>(values), ..., *this);
    }
    ByteWriter& ShortText(std::string_view text) { return U8(text.size()).Add(text); }
    ByteWriter& LongText(std::string_view text) { return I16(text.size()).Add(text); }
    ByteWriter& Add(std::string_view bytes)
    {
        m_bytes.insert(m_bytes.end(), bytes.begin(), bytes.end());
        return *this;
    }
    ByteWriter& Add(const ByteWriter& other)
    {
        m_bytes.insert(m_bytes.end(), other.m_bytes.begin(), other.m_bytes.end());
        return *this;
    }

    const std::vector<uint8_t>& Bytes() const { return m_bytes; }

private:
    template<class T, class Value>
    void Put(Value value)
    {
        const T wire = static_cast<T>(value);
        const size_t at = m_bytes.size();
        m_bytes.resize(at + sizeof wire);
        std::memcpy(m_bytes.data() + at, &wire, sizeof wire);
    }

    std::vector<uint8_t> m_bytes;
};

} // namespace zolt
