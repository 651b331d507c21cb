// Reads and writes the binary form of a table.
#include "tables/format/TableFile.h"

#include "tables/format/WireFormat.h"

#include <bit>
#include <tuple>
#include <type_traits>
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
    /// The elements of one array column of the current row. They can be spread over the row's message.
    struct Elements
    {
        bool present = false;
        std::tuple<std::vector<int32_t>, std::vector<float>, std::vector<RowText>> byType;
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
                row.Bytes(); // a row of another class
                continue;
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
                VisitValue(m_row, m_layout.columns[place], [&](auto& value) { Read(row, place, value); });
            else
                row.Skip();
        }
    }

    template<class T>
    void Read(WireReader& row, size_t, T& value)
    {
        value = ReadOne<T>(row);
    }

    template<class T>
    void Read(WireReader& row, size_t place, RowArray<T>&)
    {
        Elements& elements = m_elements[place];
        if (!elements.present) m_present.push_back(place);
        elements.present = true;
        std::vector<T>& list = std::get<std::vector<T>>(elements.byType);
        if (std::is_same_v<T, RowText> || !row.IsPacked()) {
            list.push_back(ReadOne<T>(row));
            return;
        }
        constexpr WireType kType = std::is_same_v<T, float> ? WireType::Fixed32 : WireType::Varint;
        for (WireReader block = row.Packed(kType); !block.AtEnd();)
            list.push_back(ReadOne<T>(block));
    }

    template<class T>
    T ReadOne(WireReader& row)
    {
        if constexpr (std::is_same_v<T, RowText>)
            return m_storage.AddText(row.Bytes());
        else if constexpr (std::is_same_v<T, float>)
            return std::bit_cast<float>(row.Fixed32());
        else
            return static_cast<T>(row.Varint());
    }

    void StoreArrays()
    {
        for (const size_t place : m_present)
            VisitValue(m_row, m_layout.columns[place], [&](auto& value) { Store(m_elements[place], value); });
        m_present.clear();
    }

    template<class T>
    void Store(Elements&, T&)
    {
    }
    template<class T>
    void Store(Elements& elements, RowArray<T>& array)
    {
        std::vector<T>& list = std::get<std::vector<T>>(elements.byType);
        array = m_storage.AddArray(std::span<const T>(list));
        list.clear();
        elements.present = false;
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
void PutColumn(WireWriter& out, uint32_t field, const T& value)
{
    if (value != 0) Put(out, field, value);
}
void PutColumn(WireWriter& out, uint32_t field, const RowText& text) { Put(out, field, text); }
template<class T>
void PutColumn(WireWriter& out, uint32_t field, const RowArray<T>& elements)
{
    for (const T& element : elements)
        Put(out, field, element);
}

std::string WriteColumns(const RowLayout& layout, const void* row)
{
    std::string message;
    WireWriter out(message);
    uint32_t field = 0;
    for (const Column& column : layout.columns) {
        ++field;
        VisitValue(row, column, [&](const auto& value) { PutColumn(out, field, value); });
    }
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
