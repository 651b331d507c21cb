#pragma once

#include "base/Error.h"

#include <cstdint>
#include <cstring>
#include <initializer_list>
#include <memory>
#include <new>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>

namespace zolt {

class RowText;

/// The elements of an array column. An absent array isn't equal to an empty one, but has no elements either.
/// A loaded array refers to elements in its table's storage; an array that is assigned later owns its
/// elements.
template<class T>
class RowArray
{
public:
    using Value = std::conditional_t<std::is_same_v<T, RowText>, std::string_view, T>;
    using WholeListOf = T; // for scripts

    RowArray() = default;
    RowArray(std::initializer_list<T> elements) : RowArray(std::span<const T>(elements)) {}
    explicit RowArray(std::span<const T> elements) : m_address(Copy(elements)) {}
    RowArray(const RowArray& other)
        : m_address(other.IsOwned() ? Copy({other.begin(), other.end()}) : other.m_address)
    {
    }
    RowArray(RowArray&& other) noexcept : m_address(std::exchange(other.m_address, 0)) {}
    RowArray& operator=(RowArray other) noexcept
    {
        std::swap(m_address, other.m_address);
        return *this;
    }
    ~RowArray()
    {
        if (IsOwned()) Free();
    }

    bool IsAbsent() const { return m_address == 0; }
    bool empty() const { return size() == 0; }
    size_t size() const { return IsAbsent() ? 0 : Head().count; }
    const T* begin() const { return reinterpret_cast<const T*>(m_address & ~kOwned); }
    const T* end() const { return begin() + size(); }

    /// The element at an index. Throws OutOfRange when there is none.
    const T& operator[](int64_t index) const
    {
        if (!Has(index)) throw OutOfRange("index");
        return begin()[index];
    }
    /// The value for a level, in a list with one value per level. Levels count from 1.
    Value AtLevel(int64_t level, Value fallback = Value()) const { return At(level - 1, fallback); }
    /// The element at an index, or the fall-back where there is none.
    Value At(int64_t index, Value fallback = Value()) const
    {
        if (!Has(index)) return fallback;
        return begin()[index];
    }

    bool operator==(const RowArray& other) const
    {
        return IsAbsent() == other.IsAbsent() && std::equal(begin(), end(), other.begin(), other.end());
    }

    /// Lies directly before the elements, both in a table's storage and in an array's own memory.
    struct Header
    {
        uint32_t count;
    };
    /// Makes an array that refers to elements in a table's storage, which have a header before them.
    static RowArray Borrow(const T* elements)
    {
        RowArray array;
        array.m_address = reinterpret_cast<uintptr_t>(elements);
        return array;
    }

private:
    static constexpr size_t kElementsAt = 8;
    /// A bit of the address that is set when the array owns its elements. An array that refers to a table's
    /// storage may be destroyed after the storage, so it must not need to read there.
    static constexpr uintptr_t kOwned = 1;

    bool Has(int64_t index) const { return static_cast<uint64_t>(index) < size(); }
    const Header& Head() const { return reinterpret_cast<const Header*>(begin())[-1]; }
    bool IsOwned() const { return m_address & kOwned; }

    static uintptr_t Copy(std::span<const T> from)
    {
        std::byte* block = static_cast<std::byte*>(::operator new(kElementsAt + from.size_bytes()));
        T* elements = reinterpret_cast<T*>(block + kElementsAt);
        new (block + kElementsAt - sizeof(Header)) Header{static_cast<uint32_t>(from.size())};
        std::uninitialized_copy(from.begin(), from.end(), elements);
        return reinterpret_cast<uintptr_t>(elements) | kOwned;
    }
    void Free()
    {
        T* elements = const_cast<T*>(begin());
        std::destroy_n(elements, size());
        ::operator delete(reinterpret_cast<std::byte*>(elements) - kElementsAt);
    }

    uintptr_t m_address = 0;
};

/// The value of a text column, in UTF-8. It converts to a string_view; an absent text converts to an empty
/// one.
class RowText
{
public:
    RowText() = default;
    RowText(std::string_view text) : m_letters(std::span(text)) {}
    RowText(const char* text) : RowText(std::string_view(text)) {}
    RowText(const std::string& text) : RowText(std::string_view(text)) {}
    explicit RowText(RowArray<char> letters) : m_letters(std::move(letters)) {}

    bool IsAbsent() const { return m_letters.IsAbsent(); }
    bool empty() const { return m_letters.empty(); }
    std::string_view View() const { return {m_letters.begin(), m_letters.size()}; }
    operator std::string_view() const { return View(); }

    bool operator==(const RowText&) const = default;
    friend bool operator==(const RowText& a, std::string_view b) { return a.View() == b; }
    friend bool operator==(const RowText& a, const std::string& b) { return a.View() == b; }
    friend bool operator==(const RowText& a, const char* b) { return a.View() == b; }

private:
    RowArray<char> m_letters;
};

} // namespace zolt
