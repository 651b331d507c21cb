#include "tables/TableFile.h"

#include "tables/WireFormat.h"

#include <bit>
#include <vector>

namespace zolt {

namespace {

constexpr uint32_t kEntry = 1; // field of the table
constexpr uint32_t kKey = 1;   // fields of an entry
constexpr uint32_t kRow = 2;

class TableReader
{
public:
    TableReader(const RowLayout& layout, RowStorage& storage)
        : m_layout(layout), m_storage(storage), m_elements(layout.columns.size())
    {
    }

    RowMap Read(WireReader file)
    {
        RowMap rows;
        while (file.Next()) {
            if (file.Field() == kEntry)
                ReadEntry(WireReader(file.Bytes()), rows);
            else
                file.Skip();
        }
        return rows;
    }

private:
    /// The elements of one array column of the current row, which can be spread over its message.
    struct Elements
    {
        std::vector<int32_t> integers;
        std::vector<float> floats;
        std::vector<RowText> texts;
        bool present = false;
    };

    void ReadEntry(WireReader entry, RowMap& rows)
    {
        int64_t key = 0;
        m_row = nullptr;
        while (entry.Next()) {
            if (entry.Field() == kKey)
                key = static_cast<int64_t>(entry.Varint());
            else if (entry.Field() == kRow)
                ReadUnion(WireReader(entry.Bytes()));
            else
                entry.Skip();
        }
        StoreArrays();
        rows[key] = m_row;
    }

    void ReadUnion(WireReader row)
    {
        while (row.Next()) {
            if (row.Field() == m_layout.tag) {
                if (!m_row) m_row = m_storage.AddRow(m_layout);
                ReadColumns(WireReader(row.Bytes()));
                continue;
            }
            if (row.Field() <= kLastRowTag) {
                StoreArrays();
                m_row = nullptr;
            }
            row.Skip();
        }
    }

    void ReadColumns(WireReader row)
    {
        const size_t count = m_layout.columns.size();
        while (row.Next()) {
            const size_t place = row.Field() - 1;
            if (place < count)
                ReadColumn(row, place);
            else
                row.Skip();
        }
    }

    void ReadColumn(WireReader& row, size_t place)
    {
        const Column& column = m_layout.columns[place];
        switch (column.kind) {
        case ColumnKind::UInt32:
            ValueAt<uint32_t>(m_row, column) = static_cast<uint32_t>(row.Varint());
            return;
        case ColumnKind::Int32:
            ValueAt<int32_t>(m_row, column) = static_cast<int32_t>(row.Varint());
            return;
        case ColumnKind::UInt64:
            ValueAt<uint64_t>(m_row, column) = row.Varint();
            return;
        case ColumnKind::Float:
            ValueAt<float>(m_row, column) = std::bit_cast<float>(row.Fixed32());
            return;
        case ColumnKind::Text:
            ValueAt<RowText>(m_row, column) = m_storage.AddText(row.Bytes());
            return;
        case ColumnKind::Int32Array:
        case ColumnKind::Int32List:
            return ReadIntegers(row, ArrayAt(place).integers);
        case ColumnKind::FloatArray:
        case ColumnKind::FloatList:
            return ReadFloats(row, ArrayAt(place).floats);
        case ColumnKind::TextArray:
            ArrayAt(place).texts.push_back(m_storage.AddText(row.Bytes()));
            return;
        }
    }

    static void ReadIntegers(WireReader& row, std::vector<int32_t>& integers)
    {
        if (!row.IsPacked()) {
            integers.push_back(static_cast<int32_t>(row.Varint()));
            return;
        }
        for (WireReader block(row.Bytes()); !block.AtEnd();)
            integers.push_back(static_cast<int32_t>(block.RawVarint()));
    }

    static void ReadFloats(WireReader& row, std::vector<float>& floats)
    {
        if (!row.IsPacked()) {
            floats.push_back(std::bit_cast<float>(row.Fixed32()));
            return;
        }
        for (WireReader block(row.Bytes()); !block.AtEnd();)
            floats.push_back(std::bit_cast<float>(block.RawFixed32()));
    }

    Elements& ArrayAt(size_t place)
    {
        Elements& elements = m_elements[place];
        if (!elements.present) m_present.push_back(place);
        elements.present = true;
        return elements;
    }

    void StoreArrays()
    {
        for (const size_t place : m_present) {
            const Column& column = m_layout.columns[place];
            Elements& elements = m_elements[place];
            elements.present = false;
            if (column.kind == ColumnKind::TextArray)
                Store(column, elements.texts);
            else if (column.kind == ColumnKind::FloatArray || column.kind == ColumnKind::FloatList)
                Store(column, elements.floats);
            else
                Store(column, elements.integers);
        }
        m_present.clear();
    }

    template<class T>
    void Store(const Column& column, std::vector<T>& elements)
    {
        ValueAt<RowArray<T>>(m_row, column) = m_storage.AddArray(std::span<const T>(elements));
        elements.clear();
    }

    const RowLayout& m_layout;
    RowStorage& m_storage;
    void* m_row = nullptr;
    std::vector<Elements> m_elements; // by column
    std::vector<size_t> m_present;    // the columns with elements in the current row
};

void Put(WireWriter& out, uint32_t field, uint32_t value) { out.Varint(field, value); }
void Put(WireWriter& out, uint32_t field, int32_t value)
{
    out.Varint(field, static_cast<uint64_t>(int64_t(value)));
}
void Put(WireWriter& out, uint32_t field, uint64_t value) { out.Varint(field, value); }
void Put(WireWriter& out, uint32_t field, float value) { out.Fixed32(field, std::bit_cast<uint32_t>(value)); }
void Put(WireWriter& out, uint32_t field, const RowText& text)
{
    if (!text.IsAbsent()) out.Bytes(field, text);
}

template<class T>
void PutNumber(WireWriter& out, uint32_t field, T value)
{
    if (value != 0) Put(out, field, value);
}

template<class T>
void PutArray(WireWriter& out, uint32_t field, const RowArray<T>& elements)
{
    for (const T& element : elements)
        Put(out, field, element);
}

void PutColumn(WireWriter& out, uint32_t field, const void* row, const Column& column)
{
    switch (column.kind) {
    case ColumnKind::UInt32:
        return PutNumber(out, field, ValueAt<uint32_t>(row, column));
    case ColumnKind::Int32:
        return PutNumber(out, field, ValueAt<int32_t>(row, column));
    case ColumnKind::UInt64:
        return PutNumber(out, field, ValueAt<uint64_t>(row, column));
    case ColumnKind::Float:
        return PutNumber(out, field, ValueAt<float>(row, column));
    case ColumnKind::Text:
        return Put(out, field, ValueAt<RowText>(row, column));
    case ColumnKind::Int32Array:
    case ColumnKind::Int32List:
        return PutArray(out, field, ValueAt<RowArray<int32_t>>(row, column));
    case ColumnKind::FloatArray:
    case ColumnKind::FloatList:
        return PutArray(out, field, ValueAt<RowArray<float>>(row, column));
    case ColumnKind::TextArray:
        return PutArray(out, field, ValueAt<RowArray<RowText>>(row, column));
    }
}

std::string WriteColumns(const RowLayout& layout, const void* row)
{
    std::string message;
    WireWriter out(message);
    uint32_t field = 0;
    for (const Column& column : layout.columns)
        PutColumn(out, ++field, row, column);
    return message;
}

} // namespace

RowMap ReadBinaryTable(const RowLayout& layout, const TableFile& file, RowStorage& storage)
{
    try {
        return TableReader(layout, storage).Read(WireReader(file.bytes));
    } catch (const FormatError& error) {
        throw FormatError(file.path + ": " + error.what());
    }
}

std::string WriteBinaryTable(const RowLayout& layout, const RowMap& rows)
{
    std::string file;
    WireWriter table(file);
    for (const auto& [key, row] : rows) {
        std::string entry;
        WireWriter fields(entry);
        if (key != 0) fields.Varint(kKey, static_cast<uint64_t>(key));
        if (row) {
            std::string tagged;
            WireWriter(tagged).Bytes(layout.tag, WriteColumns(layout, row));
            fields.Bytes(kRow, tagged);
        }
        table.Bytes(kEntry, entry);
    }
    return file;
}

} // namespace zolt
