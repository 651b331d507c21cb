#include "feed/link/SeNetStream.h"

#include "base/math/Bytes.h"
#include "core/log/Q7Debug.h"
#include "feed/records/ByteReader.h"

#include <algorithm>
#include <array>
#include <cstring>

namespace zolt {

void SeNetStream::InitData()
{
    if (!m_buffer) m_buffer = std::make_unique<uint8_t[]>(DATA_MAX_LEN);
    m_data = m_buffer.get();
    m_size = DATA_MAX_LEN;
    m_pos = 0;
}

bool SeNetStream::Attach(std::span<const uint8_t> bytes)
{
    m_data = bytes.data();
    m_size = static_cast<int>(bytes.size());
    m_pos = 0;
    return true;
}

bool SeNetStream::AttachCopy(std::string_view bytes)
{
    auto copy = std::make_unique<uint8_t[]>(bytes.size());
    std::copy(bytes.begin(), bytes.end(), copy.get());
    m_copy = std::move(copy);
    return Attach({m_copy.get(), bytes.size()});
}

std::string_view SeNetStream::Bytes() const
{
    return {reinterpret_cast<const char*>(m_data), static_cast<size_t>(IsWriting() ? m_pos : m_size)};
}

template<class T>
T SeNetStream::Take(const char* reader)
{
    T value{};
    if (IsEnd(sizeof value)) {
        Q7Debug::LogAssertion(Format("{0} failed", reader));
        return value;
    }
    value = BitConverter::Load<T>(m_data + m_pos);
    m_pos += static_cast<int>(sizeof value);
    return value;
}

uint8_t SeNetStream::ReadByte() { return Take<uint8_t>("ReadByte"); }
char16_t SeNetStream::ReadChar() { return Take<uint8_t>("ReadChar"); }
bool SeNetStream::ReadBool() { return Take<uint8_t>("ReadBool") != 0; }
int16_t SeNetStream::ReadShort() { return Take<int16_t>("ReadShort"); }
uint16_t SeNetStream::ReadUShort() { return Take<uint16_t>("ReadUShort"); }
int32_t SeNetStream::ReadInt() { return Take<int32_t>("ReadInt"); }
uint32_t SeNetStream::ReadDword() { return Take<uint32_t>("ReadDword"); }
uint64_t SeNetStream::ReadDword64() { return Take<uint64_t>("ReadDword64"); }
float SeNetStream::ReadFloat() { return Take<float>("ReadFloat"); }

int32_t SeNetStream::ReadInt3Byte()
{
    return BitConverter::FromThreeBytes(Take<std::array<uint8_t, 3>>("ReadInt3Byte"));
}

std::string SeNetStream::ReadString()
{
    const int length = ReadUShort();
    if (length > static_cast<int>(ByteReader::kMaxTextLength)) return std::string(1, '\0');
    return Read(length);
}

std::string SeNetStream::ReadStringB() { return Read(ReadByte()); }

std::string SeNetStream::Read(int size)
{
    if (size <= 0 || IsEnd(size)) return {};
    m_pos += size;
    return {reinterpret_cast<const char*>(m_data) + m_pos - size, static_cast<size_t>(size)};
}

bool SeNetStream::Write(std::string_view bytes)
{
    if (!IsWriting() || bytes.empty() || bytes.size() > static_cast<size_t>(m_size - m_pos)) return false;
    std::memcpy(m_buffer.get() + m_pos, bytes.data(), bytes.size());
    m_pos += static_cast<int>(bytes.size());
    return true;
}

template<class T>
bool SeNetStream::Put(T value)
{
    return Write({reinterpret_cast<const char*>(&value), sizeof value});
}

bool SeNetStream::WriteByte(uint8_t value) { return Put(value); }
bool SeNetStream::WriteChar(char16_t value) { return Put(value); }
bool SeNetStream::WriteBool(bool value) { return Put<uint8_t>(value); }
bool SeNetStream::WriteShort(int16_t value) { return Put(value); }
bool SeNetStream::WriteUShort(uint16_t value) { return Put(value); }
bool SeNetStream::WriteInt(int32_t value) { return Put(value); }
bool SeNetStream::WriteDword(uint32_t value) { return Put(value); }
bool SeNetStream::WriteDword64(uint64_t value) { return Put(value); }
bool SeNetStream::WriteFloat(float value) { return Put(value); }

bool SeNetStream::WriteString(std::string_view bytes)
{
    if (IsEnd(static_cast<int>(sizeof(uint16_t) + std::min<size_t>(bytes.size(), DATA_MAX_LEN))))
        return false;
    return WriteUShort(static_cast<uint16_t>(bytes.size())) && (bytes.empty() || Write(bytes));
}

} // namespace zolt
