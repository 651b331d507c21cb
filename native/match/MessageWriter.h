#pragma once

#include <bit>
#include <cstdint>
#include <functional>
#include <initializer_list>
#include <span>
#include <string_view>
#include <vector>

namespace zolt::native {

/// The bytes of a message, lowest first.
class Bytes
{
public:
    Bytes& Add(int64_t value, int bytes)
    {
        for (int i = 0; i < bytes; ++i)
            m_bytes.push_back(static_cast<uint8_t>(value >> 8 * i));
        return *this;
    }
    Bytes& AddZeros(size_t count)
    {
        m_bytes.resize(m_bytes.size() + count);
        return *this;
    }
    struct Value
    {
        int64_t value;
        int bytes;
    };
    Bytes& Add(std::initializer_list<Value> values)
    {
        for (const Value& value : values)
            Add(value.value, value.bytes);
        return *this;
    }
    Bytes& AddFloat(float value) { return Add(std::bit_cast<int32_t>(value), 4); }
    Bytes& AddText(std::string_view text)
    {
        m_bytes.insert(m_bytes.end(), text.begin(), text.end());
        return *this;
    }
    void Set(size_t place, uint8_t value) { m_bytes[place] = value; }
    void Clear() { m_bytes.clear(); }

    const uint8_t* Data() const { return m_bytes.data(); }
    size_t Size() const { return m_bytes.size(); }

private:
    std::vector<uint8_t> m_bytes;
};

/// Puts records of one kind into messages, as many as fit: the count is a byte, and the client reads up to
/// 64 KB at once.
class Batch
{
public:
    using Send = std::function<void(int kind, const Bytes& body)>;

    explicit Batch(const Send& send) : m_send(send) { m_body.Add(0, 1); }

    /// After the last kind is finished.
    Batch& Begin(int kind)
    {
        m_kind = kind;
        return *this;
    }
    /// Where to write one more record.
    Bytes& Next();
    void Finish();

private:
    const Send& m_send;
    int m_kind = 0;
    Bytes m_body;
    int m_count = 0;
};

/// The state of something as the client is told it: its values in the order of the message, each with its
/// change flag and its size. Only what differs from the last state is written.
class DeltaRecord
{
public:
    static constexpr int kPlain = -1; // a value that isn't one of a list of slots
    static constexpr bool kSecondWord = true;

    void Clear() { m_count = 0; }
    void Add(uint32_t flag, int bytes, int32_t value, bool isSecondWord = false)
    {
        AddSlot(flag, kPlain, bytes, value, isSecondWord);
    }
    void AddFloat(uint32_t flag, float value, bool isSecondWord = false)
    {
        Add(flag, 4, std::bit_cast<int32_t>(value), isSecondWord);
    }
    /// Something that happened, as often as the count says. It sets the flag and brings no bytes.
    void AddEvent(uint32_t flag, int32_t count, bool isSecondWord = false)
    {
        Add(flag, 0, count, isSecondWord);
    }
    /// One of a list: the fields with the same flag follow each other. All values of a slot are sent when
    /// one has changed.
    void AddSlot(uint32_t flag, int slot, int bytes, int32_t value, bool isSecondWord = false)
    {
        if (m_count == m_fields.size()) m_fields.emplace_back();
        m_fields[m_count++] = {flag,         value, static_cast<int16_t>(slot), static_cast<int8_t>(bytes),
                               isSecondWord, false};
    }

    /// Marks what differs; against an empty record that is everything but events.
    void Compare(const DeltaRecord& last);
    uint32_t Flags(bool isSecondWord = false) const { return m_flags[isSecondWord]; }
    bool HasChanged() const { return m_flags[0] || m_flags[1]; }
    void Write(Bytes& out, bool isSecondWord) const;
    void Write(Bytes& out) const; // both words' values, mixed

private:
    struct Field
    {
        uint32_t flag;
        int32_t value;
        int16_t slot;
        int8_t bytes;
        bool isSecondWord;
        bool isChanged;
    };
    template<class Condition>
    void WriteIf(Bytes& out, Condition condition) const;
    static void WriteList(Bytes& out, std::span<const Field> list);

    std::span<const Field> Fields() const { return {m_fields.data(), m_count}; }

    std::vector<Field> m_fields; // those behind the count wait for their next use
    size_t m_count = 0;
    uint32_t m_flags[2] = {};
};

} // namespace zolt::native
