#pragma once

#include "native/Client.h"

#include "tables/format/TableFile.h"
#include "tables/rows/ItemTable.h"
#include "tables/rows/SkillTable.h"
#include "tables/rows/UnitTable.h"

#include <functional>

namespace zolt::native {

/// Functions that find rows of the tables. They return null for an unknown type.
struct Rows
{
    std::function<const UnitTable*(uint32_t)> unit;
    std::function<const SkillTable*(uint32_t)> skill;
    std::function<const ItemTable*(uint32_t)> item;
};

/// The tables that the match uses. They are the client's own files, which the client reads for the library.
class Tables
{
public:
    explicit Tables(const Client& client);
    const Rows& GetRows() const { return m_rows; }

private:
    RowStorage m_storage;
    Rows m_rows;
};

} // namespace zolt::native
