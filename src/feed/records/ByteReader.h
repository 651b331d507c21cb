#pragma once

#include "base/math/Bytes.h"

#include <array>
#include <cstddef>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>

namespace zolt {

/// Reads little-endian values from bytes that belong to the caller. After the first value that isn't
/// complete, all further reads do nothing. So a record can be read line by line, and IsOk is checked once at
/// its end.
class ByteReader
{
public:
    static constexpr size_t kMaxTextLength = 8191;

    explicit ByteReader(std::span<const uint8_t> bytes) : m_at(bytes.data()), m_end(m_at + bytes.size()) {}

    bool IsOk() const { return !m_failed; }
    size_t Left() const { return static_cast<size_t>(m_end - m_at); }
    void Fail()
    {
        m_failed = true;
        m_at = m_end;
    }

    /// Plain numbers. The functions are named after the types in the bytes; the fields may have other types.
    template<class... Field>
    void U8(Field&... fields)
    {
        (Take<uint8_t>(fields), ...);
    }
    template<class... Field>
    void Bool(Field&... fields)
    {
        (Take<uint8_t>(fields, [](uint8_t value) { return value != 0; }), ...);
    }
    template<class... Field>
    void I16(Field&... fields)
    {
        (Take<int16_t>(fields), ...);
    }
    template<class... Field>
    void U16(Field&... fields)
    {
        (Take<uint16_t>(fields), ...);
    }
    template<class... Field>
    void I32(Field&... fields)
    {
        (Take<int32_t>(fields), ...);
    }
    template<class... Field>
    void U32(Field&... fields)
    {
        (Take<uint32_t>(fields), ...);
    }
    template<class... Field>
    void U64(Field&... fields)
    {
        (Take<uint64_t>(fields), ...);
    }
    template<class... Field>
    void F32(Field&... fields)
    {
        (Take<float>(fields), ...);
    }

    /// Numbers whose highest value means -1.
    template<class... Field>
    void U8OrNone(Field&... fields)
    {
        (Take<uint8_t>(fields, [](int value) { return value == 0xFF ? -1 : value; }), ...);
    }
    template<class... Field>
    void U24OrNone(Field&... fields)
    {
        (Take<std::array<uint8_t, 3>>(fields, U24), ...);
    }
    template<class... Field>
    void UnitId(Field&... fields)
    {
        (Take<uint16_t>(fields, [](int value) { return value == 0xFFFF ? -1 : value; }), ...);
    }

    /// Fractions that are sent as whole numbers.
    template<class... Field>
    void Hundredths(Field&... fields)
    {
        (Take<int16_t>(fields, [](float value) { return value / 100; }), ...);
    }
    template<class... Field>
    void TenThousandths(Field&... fields)
    {
        (Take<int16_t>(fields, [](float value) { return value / 10000; }), ...);
    }

    /// The bytes behind a length of 8 or 16 bits. A text that is longer than allowed counts as empty.
    std::string_view ShortText() { return Text<uint8_t>(); }
    std::string_view LongText() { return Text<uint16_t>(); }

private:
    static int U24(std::array<uint8_t, 3> bytes)
    {
        const int value = BitConverter::FromThreeBytes(bytes);
        return value == 0xFFFFFF ? -1 : value;
    }

    template<class Wire, class Field, class Convert = Wire (*)(Wire)>
    void Take(Field& field, Convert convert = [](Wire value) { return value; })
    {
        if (Left() < sizeof(Wire)) return Fail();
        const Wire value = BitConverter::Load<Wire>(m_at);
        m_at += sizeof value;
        field = static_cast<Field>(convert(value));
    }

    template<class Length>
    std::string_view Text()
    {
        size_t length = 0;
        Take<Length>(length);
        if (Left() < length) Fail();
        if (m_failed) return {};
        m_at += length;
        if (length > kMaxTextLength) return {};
        return {reinterpret_cast<const char*>(m_at) - length, length};
    }

    const uint8_t* m_at;
    const uint8_t* m_end;
    bool m_failed = false;
};

} // namespace zolt
