#pragma once

#include "base/containers/OrderedMap.h"
#include "tables/format/Row.h"
#include "tables/format/RowStorage.h"

#include <cstdint>
#include <functional>
#include <string>

/// Reads the two forms in which a table is stored, and writes the binary one. The readers throw a FormatError
/// that names the file.
namespace zolt {

struct TableFile
{
    std::string path;
    std::string bytes;
};

/// Rows by key in the order of the file. The row of a key can be null.
using RowMap = OrderedMap<int64_t, void*>;

/// The binary form is a Protocol Buffers message with one entry per row. An entry holds the key and the row.
/// The row's field has the tag of the row class as its number, and the row's columns are fields in turn.
/// Unknown fields are skipped. An entry with a row of another class adds its key with a null row.
RowMap ReadBinaryTable(const RowLayout& layout, const TableFile& file, RowStorage& storage);
std::string WriteBinaryTable(const RowLayout& layout, const RowMap& rows);

/// In the XML form each element "content" is a row and its attributes are the columns. Each row is passed to
/// `add` as soon as it is read, so that the rows before a faulty one are kept.
void ReadXmlTable(const RowLayout& layout, const TableFile& file, RowStorage& storage,
                  const std::function<void(void* row)>& add);
/// Sets the columns of an existing row from the text of one such element.
void ReadXmlRow(const RowLayout& layout, std::string element, RowStorage& storage, void* row);

} // namespace zolt
