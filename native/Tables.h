#pragma once

#include "native/Client.h"
#include "native/Rows.h"

#include "tables/format/TableFile.h"

namespace zolt::native {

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
