#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>

namespace zolt {

/// The stream in which scripts read messages and build their own, little-endian. It reads bytes that
/// others lend it, or writes into a buffer of its own. A value that isn't there in full is logged
/// and reads as 0; one that doesn't fit is not written.
class SeNetStream
{
public:
    static constexpr int DATA_MAX_LEN = 65535;

    /// Starts to write.
    void InitData();
    /// Starts to read. The bytes are lent until the next Attach or InitData.
    bool Attach(std::span<const uint8_t> bytes);
    /// The same with a copy of the bytes.
    bool AttachCopy(std::string_view bytes);

    /// Fewer than that many bytes are left.
    bool IsEnd(int size) const { return size > m_size - m_pos; }
    int GetCurPos() const { return m_pos; }
    void SetCurPos(int pos)
    {
        if (pos >= 0 && pos <= m_size) m_pos = pos;
    }
    /// What was written so far, or read.
    std::span<const uint8_t> GetData() const { return {m_data, static_cast<size_t>(m_pos)}; }
    /// All that there is to read, or what was written so far.
    std::string_view Bytes() const;

    uint8_t ReadByte();
    char16_t ReadChar(); // from one byte, although WriteChar writes two
    bool ReadBool();
    int16_t ReadShort();
    uint16_t ReadUShort();
    int32_t ReadInt();
    uint32_t ReadDword();
    uint64_t ReadDword64();
    float ReadFloat();
    int32_t ReadInt3Byte();
    /// The bytes behind a length of 16 bits, or of 8. A text that is cut off is empty; one that is
    /// longer than any may be stays in the stream and reads as a single zero byte.
    std::string ReadString();
    std::string ReadStringB();
    /// That many bytes, or none.
    std::string Read(int size);

    bool WriteByte(uint8_t value);
    bool WriteChar(char16_t value);
    bool WriteBool(bool value);
    bool WriteShort(int16_t value);
    bool WriteUShort(uint16_t value);
    bool WriteInt(int32_t value);
    bool WriteDword(uint32_t value);
    bool WriteDword64(uint64_t value);
    bool WriteFloat(float value);
    bool WriteString(std::string_view bytes);
    bool Write(std::string_view bytes);

private:
    template<class T>
    T Take(const char* reader);
    template<class T>
    bool Put(T value);
    bool IsWriting() const { return m_buffer && m_data == m_buffer.get(); }

    std::unique_ptr<uint8_t[]> m_buffer; // made when the stream is first written to
    std::unique_ptr<uint8_t[]> m_copy;   // of AttachCopy
    const uint8_t* m_data = nullptr;
    int m_size = 0;
    int m_pos = 0;
};

} // namespace zolt
