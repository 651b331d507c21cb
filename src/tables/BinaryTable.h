#pragma once

#include "base/OrderedMap.h"
#include "tables/Row.h"
#include "tables/RowStorage.h"

#include <cstdint>
#include <string>
#include <string_view>

/// The binary form of a table: a Protocol Buffers message with one entry a row. An entry holds the
/// key and the row, which stands in the field of its class's tag; a row's columns are its fields.
namespace zolt {

/// Rows by key in the order of the file. A key can be without a row.
using RowMap = OrderedMap<int64_t, void*>;

/// Throws FormatError on anything malformed. Unknown fields are skipped; rows of another class leave
/// their key without a row.
RowMap ReadBinaryTable(const RowLayout& layout, std::string_view file, RowStorage& storage);

std::string WriteBinaryTable(const RowLayout& layout, const RowMap& rows);

} // namespace zolt
