#pragma once

#include "tables/format/RowValues.h"

#include <cstddef>
#include <cstdint>
#include <new>
#include <span>
#include <string_view>

/// Declares the rows of a table. Each row class has its own header in tables/rows/, with a list of its
/// columns and a list for each of its enumerations:
///
///     #define COLUMNS_PetHelpTable(C)
///         C(uint32_t, uiRecomID)          // numbers: uint32_t, int32_t, uint64_t, float
///         C(RowText, kTitle)              // text, which can be absent
///         C(int32_t[3], iPetID)           // fixed array of int32_t, float or RowText
///         C(float[], fScore)              // list of int32_t or float, which scripts never get as nil
///     TABLE_ROW(PetHelpTable, 55)
///
///     #define E_PETHELPTABLE_TYPE_VALUES(V)
///         V(PETHELP_TYPE_NONE, 0)
///         V(PETHELP_TYPE_FIGHT, 1)
///     TABLE_ENUMERATION(E_PETHELPTABLE_TYPE)
///
/// The order counts: a column's number in the binary form is its place in the list, and the first
/// column is the key. Its attribute in the XML form is its name without the type prefix, which has
/// two letters for uint32_t and one for every other type. A flag set is an enumeration whose values
/// are its bits. Enumerations with the same values share one list that takes the prefix as well:
///
///     #define SPELL_ACTIONS(V, PREFIX) V(PREFIX##_STAND, 0) V(PREFIX##_RUN, 1)
///     #define E_HEROSKINCONFIGTABLE_SPELLACTION1_VALUES(V) SPELL_ACTIONS(V, HEROSKINCONFIG_SPELLACTION1)
///
/// tables/rows/AllRows.h includes all these headers. It lists the classes in ALL_ROWS(R), in the order of
/// their tags, and the enumerations in ALL_ENUMERATIONS(E).
namespace zolt {

enum class ColumnKind : uint8_t
{
    UInt32,
    Int32,
    UInt64,
    Float,
    Text,
    Int32Array,
    FloatArray,
    TextArray,
    Int32List,
    FloatList
};

struct Column
{
    std::string_view name;
    ColumnKind kind;
    uint16_t length; // of a fixed array
    uint32_t offset;

    constexpr bool IsList() const { return kind == ColumnKind::Int32List || kind == ColumnKind::FloatList; }
    constexpr std::string_view Attribute() const { return name.substr(kind == ColumnKind::UInt32 ? 2 : 1); }
};

/// The value of a row in a column. T must be the type that belongs to the column's kind.
template<class T>
T& ValueAt(void* row, const Column& column)
{
    return *reinterpret_cast<T*>(static_cast<std::byte*>(row) + column.offset);
}
template<class T>
const T& ValueAt(const void* row, const Column& column)
{
    return *reinterpret_cast<const T*>(static_cast<const std::byte*>(row) + column.offset);
}

/// Calls a function with the value of a row in a column: a number, a RowText or a RowArray. `Row` is void or
/// const void.
template<class Row, class Work>
void VisitValue(Row* row, const Column& column, Work&& work)
{
    switch (column.kind) {
    case ColumnKind::UInt32:
        return work(ValueAt<uint32_t>(row, column));
    case ColumnKind::Int32:
        return work(ValueAt<int32_t>(row, column));
    case ColumnKind::UInt64:
        return work(ValueAt<uint64_t>(row, column));
    case ColumnKind::Float:
        return work(ValueAt<float>(row, column));
    case ColumnKind::Text:
        return work(ValueAt<RowText>(row, column));
    case ColumnKind::Int32Array:
    case ColumnKind::Int32List:
        return work(ValueAt<RowArray<int32_t>>(row, column));
    case ColumnKind::FloatArray:
    case ColumnKind::FloatList:
        return work(ValueAt<RowArray<float>>(row, column));
    case ColumnKind::TextArray:
        return work(ValueAt<RowArray<RowText>>(row, column));
    }
}

/// The description of a row class, for code that works on all tables.
struct RowLayout
{
    std::string_view name;
    uint32_t tag; // of the class in the binary form
    uint32_t size;
    std::span<const Column> columns;
    void (*construct)(void* place);

    /// The value of the first column.
    uint64_t KeyOf(const void* row) const
    {
        const Column& key = columns.front();
        return key.kind == ColumnKind::UInt64 ? ValueAt<uint64_t>(row, key) : ValueAt<uint32_t>(row, key);
    }
};

/// The highest tag of a row class. Tags begin at 1.
constexpr uint32_t kLastRowTag = 107;

template<class Row>
struct RowTraits; // Columns, Layout

template<class Row>
constexpr const RowLayout& LayoutOf()
{
    return RowTraits<Row>::Layout;
}

struct EnumerationValue
{
    std::string_view name;
    uint32_t value;
};

struct Enumeration
{
    std::string_view name;
    std::span<const EnumerationValue> values;
};

template<class E>
struct EnumerationTraits; // Values, Description

template<class E>
constexpr const Enumeration& DescriptionOf()
{
    return EnumerationTraits<E>::Description;
}

/// The member of the row class and the kind of column that belong to a type in the list of columns.
template<class T, ColumnKind Single, ColumnKind Array = Single>
struct SimpleColumn
{
    using Member = T;
    static constexpr ColumnKind kKind = Single;
    static constexpr ColumnKind kArrayKind = Array;
    static constexpr uint16_t kLength = 0;
};

template<class T>
struct ColumnType;
template<>
struct ColumnType<uint32_t> : SimpleColumn<uint32_t, ColumnKind::UInt32>
{
};
template<>
struct ColumnType<uint64_t> : SimpleColumn<uint64_t, ColumnKind::UInt64>
{
};
template<>
struct ColumnType<int32_t> : SimpleColumn<int32_t, ColumnKind::Int32, ColumnKind::Int32Array>
{
};
template<>
struct ColumnType<float> : SimpleColumn<float, ColumnKind::Float, ColumnKind::FloatArray>
{
};
template<>
struct ColumnType<RowText> : SimpleColumn<RowText, ColumnKind::Text, ColumnKind::TextArray>
{
};
template<class T, size_t Length>
struct ColumnType<T[Length]>
{
    using Member = RowArray<T>;
    static constexpr ColumnKind kKind = ColumnType<T>::kArrayKind;
    static constexpr uint16_t kLength = Length;
};
template<>
struct ColumnType<int32_t[]> : SimpleColumn<RowArray<int32_t>, ColumnKind::Int32List>
{
};
template<>
struct ColumnType<float[]> : SimpleColumn<RowArray<float>, ColumnKind::FloatList>
{
};

#define TABLE_ROW_MEMBER(Type, Name) ColumnType<Type>::Member Name{};
#define TABLE_ROW_COLUMN(Type, Name)                                                                         \
    Column{#Name, ColumnType<Type>::kKind, ColumnType<Type>::kLength, offsetof(Row, Name)},

#define TABLE_ROW(Name, Tag)                                                                                 \
    struct Name                                                                                              \
    {                                                                                                        \
        static constexpr bool kStaysInPlace = true;                                                          \
        static constexpr bool kScriptsMayChange = true;                                                      \
        COLUMNS_##Name(TABLE_ROW_MEMBER)                                                                     \
    };                                                                                                       \
    template<>                                                                                               \
    struct RowTraits<Name>                                                                                   \
    {                                                                                                        \
        using Row = Name;                                                                                    \
        static constexpr Column Columns[] = {COLUMNS_##Name(TABLE_ROW_COLUMN)};                              \
        static constexpr RowLayout Layout = {#Name, Tag, sizeof(Row), Columns,                               \
                                             [](void* place) { new (place) Row; }};                          \
    };

#define TABLE_ENUMERATION_MEMBER(Name, Value) Name = Value,
#define TABLE_ENUMERATION_VALUE(Name, Value) EnumerationValue{#Name, Value},

#define TABLE_ENUMERATION(Name)                                                                              \
    enum Name : uint32_t                                                                                     \
    {                                                                                                        \
        Name##_VALUES(TABLE_ENUMERATION_MEMBER)                                                              \
    };                                                                                                       \
    template<>                                                                                               \
    struct EnumerationTraits<Name>                                                                           \
    {                                                                                                        \
        static constexpr EnumerationValue Values[] = {Name##_VALUES(TABLE_ENUMERATION_VALUE)};               \
        static constexpr Enumeration Description = {#Name, Values};                                          \
    };

} // namespace zolt
