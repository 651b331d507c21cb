#pragma once

#include <string>

namespace zolt::host {

/// Content that the resource store hands out, or that the client makes at run time. Whoever holds
/// it keeps it alive.
struct Asset
{
    virtual ~Asset() = default;

    std::string path; // in the resource store, without ending; empty for one made at run time
    std::string name; // the last part of the path, where the reader gives no better one
};

} // namespace zolt::host
