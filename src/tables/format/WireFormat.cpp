#include "tables/format/WireFormat.h"

#include <vector>

namespace zolt {

void WireReader::Fail(const char* what) { throw FormatError(what); }

uint64_t WireReader::LongVarint()
{
    uint64_t value = 0;
    for (int shift = 0; shift < 70; shift += 7) {
        const uint64_t byte = static_cast<uint8_t>(*Take(1));
        value |= (byte & 0x7f) << shift;
        if (byte < 0x80) return value;
    }
    Fail("a number that has no end");
}

void WireReader::Skip()
{
    switch (m_type) {
    case WireType::Varint:
        RawVarint();
        return;
    case WireType::Fixed64:
        Take(8);
        return;
    case WireType::Bytes:
        RawBytes();
        return;
    case WireType::GroupBegin:
        return SkipGroup();
    case WireType::Fixed32:
        Take(4);
        return;
    case WireType::GroupEnd:
        break;
    }
    Fail("a value of an unknown type");
}

void WireReader::SkipGroup()
{
    for (std::vector<uint32_t> open{m_field}; !open.empty();) {
        if (!Next()) Fail("a group that has no end");
        if (m_type == WireType::GroupBegin)
            open.push_back(m_field);
        else if (m_type != WireType::GroupEnd)
            Skip();
        else if (m_field == open.back())
            open.pop_back();
        else
            Fail("a group that ends with another number");
    }
}

} // namespace zolt
