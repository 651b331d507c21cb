#pragma once

#include "base/Error.h"

#include <bit>
#include <cstdint>
#include <cstring>
#include <string>
#include <string_view>
#include <utility>

/// The Protocol Buffers wire form: a message is a run of fields, each a header (its number and how
/// its value is written) and the value.
namespace zolt {

enum class WireType : uint8_t
{
    Varint = 0,
    Fixed64 = 1,
    Bytes = 2,
    GroupBegin = 3,
    GroupEnd = 4,
    Fixed32 = 5
};

/// Reads the fields of a message one after the other: call Next, then the function for the type of the value,
/// or Skip. Never reads beyond the message: a value that doesn't fit into it, or has another type, throws a
/// FormatError.
class WireReader
{
public:
    explicit WireReader(std::string_view message) : m_at(message.data()), m_end(m_at + message.size()) {}

    bool Next()
    {
        if (m_at == m_end) return false;
        const uint64_t header = RawVarint();
        if (header < 8 || header > UINT32_MAX) Fail("a field without a number");
        m_field = static_cast<uint32_t>(header) >> 3;
        m_type = static_cast<WireType>(header & 7);
        return true;
    }
    uint32_t Field() const { return m_field; }
    bool IsPacked() const { return m_type == WireType::Bytes; }

    uint64_t Varint()
    {
        Expect(WireType::Varint);
        return RawVarint();
    }
    uint32_t Fixed32()
    {
        Expect(WireType::Fixed32);
        uint32_t value;
        std::memcpy(&value, Take(sizeof value), sizeof value);
        return value;
    }
    std::string_view Bytes()
    {
        Expect(WireType::Bytes);
        return RawBytes();
    }
    void Skip();

    /// The values of a packed block: all of one type, without headers.
    WireReader Packed(WireType type)
    {
        WireReader block(Bytes());
        block.m_type = type;
        return block;
    }
    bool AtEnd() const { return m_at == m_end; }

private:
    static_assert(std::endian::native == std::endian::little);

    [[noreturn]] static void Fail(const char* what);
    void Expect(WireType type) const
    {
        if (m_type != type) Fail("a value of an unexpected type");
    }
    uint64_t RawVarint()
    {
        // Most numbers have one or two bytes.
        if (m_end - m_at >= 2) {
            const uint32_t first = static_cast<uint8_t>(m_at[0]);
            const uint32_t second = static_cast<uint8_t>(m_at[1]);
            if (first < 0x80) {
                m_at += 1;
                return first;
            }
            if (second < 0x80) {
                m_at += 2;
                return (first & 0x7f) | second << 7;
            }
        }
        return LongVarint();
    }
    const char* Take(uint64_t size)
    {
        if (size > static_cast<uint64_t>(m_end - m_at)) Fail("a value that runs past its message");
        return std::exchange(m_at, m_at + size);
    }
    std::string_view RawBytes()
    {
        const uint64_t size = RawVarint();
        return {Take(size), size};
    }
    uint64_t LongVarint();
    void SkipGroup();

    const char* m_at;
    const char* m_end;
    uint32_t m_field = 0;
    WireType m_type = WireType::Varint;
};

/// Appends fields to a message.
class WireWriter
{
public:
    explicit WireWriter(std::string& message) : m_message(message) {}

    void Varint(uint32_t field, uint64_t value)
    {
        Header(field, WireType::Varint);
        RawVarint(value);
    }
    void Fixed32(uint32_t field, uint32_t value)
    {
        Header(field, WireType::Fixed32);
        m_message.append(reinterpret_cast<const char*>(&value), sizeof value);
    }
    void Bytes(uint32_t field, std::string_view bytes)
    {
        Header(field, WireType::Bytes);
        RawVarint(bytes.size());
        m_message += bytes;
    }

private:
    void Header(uint32_t field, WireType type) { RawVarint(uint64_t(field) << 3 | uint64_t(type)); }
    void RawVarint(uint64_t value)
    {
        for (; value >= 0x80; value >>= 7)
            m_message += static_cast<char>(value | 0x80);
        m_message += static_cast<char>(value);
    }

    std::string& m_message;
};

} // namespace zolt
