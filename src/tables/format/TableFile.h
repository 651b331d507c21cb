#pragma once

#include "base/containers/OrderedMap.h"
#include "tables/format/Row.h"
#include "tables/format/RowStorage.h"

#include <cstdint>
#include <functional>
#include <string>

/// The two forms in which a table is stored. Readers throw a FormatError that names the file.
namespace zolt {

struct TableFile
{
    std::string path;
    std::string bytes;
};

/// Rows by key in the order of the file. A key can be without a row.
using RowMap = OrderedMap<int64_t, void*>;

/// The binary form is a Protocol Buffers message with one entry a row. An entry holds the key and the
/// row, which stands in the field of its class's tag; a row's columns are its fields. Unknown fields
/// are skipped; rows of another class leave their key without a row.
RowMap ReadBinaryTable(const RowLayout& layout, const TableFile& file, RowStorage& storage);
std::string WriteBinaryTable(const RowLayout& layout, const RowMap& rows);

/// In the XML form each element "content" is a row and its attributes are the columns. Rows are handed
/// over one by one, so that those before a faulty one stay.
void ReadXmlTable(const RowLayout& layout, TableFile file, RowStorage& storage,
                  const std::function<void(void* row)>& add);
/// Sets the columns of a row that is there already from the text of one such element.
void ReadXmlRow(const RowLayout& layout, std::string element, RowStorage& storage, void* row);

} // namespace zolt
