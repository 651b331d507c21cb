#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>

namespace zolt {

/// The little-endian stream with which scripts read and write messages. It reads bytes that belong to the
/// caller, or writes into a buffer of its own. A value that isn't complete is logged and read as 0; one that
/// doesn't fit isn't written.
class SeNetStream
{
public:
    static constexpr int DATA_MAX_LEN = 65535;

    /// Starts to write into the stream's own buffer.
    void InitData();
    /// Starts to read. The bytes must stay valid until the next Attach or InitData.
    bool Attach(std::span<const uint8_t> bytes);
    /// The same with a copy of the bytes.
    bool AttachCopy(std::string_view bytes);

    /// Whether fewer than `size` bytes are left.
    bool IsEnd(int size) const { return size > m_size - m_pos; }
    int GetCurPos() const { return m_pos; }
    void SetCurPos(int pos)
    {
        if (pos >= 0 && pos <= m_size) m_pos = pos;
    }
    /// The bytes that were written or read so far.
    std::span<const uint8_t> GetData() const { return {m_data, static_cast<size_t>(m_pos)}; }
    /// All bytes of a stream that reads, or those that were written so far.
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
    /// Read the bytes behind a length of 16 bits, or of 8. An incomplete text is empty. A text that is longer
    /// than allowed stays in the stream, and the result is a single zero byte.
    std::string ReadString();
    std::string ReadStringB();
    /// Reads `size` bytes, or none if there are fewer.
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
