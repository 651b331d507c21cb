#pragma once

#include <bit>
#include <cstdint>
#include <functional>
#include <initializer_list>
#include <span>
#include <string_view>
#include <vector>

namespace zolt::native {

/// Builds a message. Numbers are little-endian.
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

/// Collects records of one kind into messages. A message has up to 255 records and 64 KB, since the client
/// reads no more.
class Batch
{
public:
    using Send = std::function<void(int kind, const Bytes& body)>;

    explicit Batch(const Send& send) : m_send(send) { m_body.Add(0, 1); }

    /// Starts another kind of record. The previous kind must be finished.
    Batch& Begin(int kind)
    {
        m_kind = kind;
        return *this;
    }
    /// Starts a record, and returns the message to append it to.
    Bytes& Next();
    void Finish();

private:
    const Send& m_send;
    int m_kind = 0;
    Bytes m_body;
    int m_count = 0;
};

/// The state of an object as it is sent to the client: its values in the order of the message, each with its
/// change flag and size. Compare finds the changed values, and only these are written.
class DeltaRecord
{
public:
    static constexpr int kPlain = -1; // the value doesn't belong to a list of slots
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
    /// Adds an event that has occurred so many times. A new one sets the flag, but is written without bytes.
    void AddEvent(uint32_t flag, int32_t count, bool isSecondWord = false)
    {
        Add(flag, 0, count, isSecondWord);
    }
    /// Adds a value of a slot. The fields of a list must follow each other and have the same flag. When one
    /// value of a slot has changed, all its values are written.
    void AddSlot(uint32_t flag, int slot, int bytes, int32_t value, bool isSecondWord = false)
    {
        if (m_count == m_fields.size()) m_fields.emplace_back();
        m_fields[m_count++] = {flag,         value, static_cast<int16_t>(slot), static_cast<int8_t>(bytes),
                               isSecondWord, false};
    }

    /// Makes the values with this flag differ from those of the next state.
    void Forget(uint32_t flag, bool isSecondWord = false);
    /// Finds the changed values. Compared with an empty record, all values have changed, but events haven't.
    void Compare(const DeltaRecord& last);
    uint32_t Flags(bool isSecondWord = false) const { return m_flags[isSecondWord]; }
    bool HasChanged() const { return m_flags[0] || m_flags[1]; }
    void Write(Bytes& out, bool isSecondWord) const;
    void Write(Bytes& out) const; // the values of both words in one sequence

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

    std::vector<Field> m_fields; // may have more than m_count, to reuse the memory
    size_t m_count = 0;
    uint32_t m_flags[2] = {};
};

} // namespace zolt::native
