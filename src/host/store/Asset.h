#pragma once

#include <string>

namespace zolt::host {

/// Content from the resource store, or made at run time. It is freed when no pointer to it is left; the store
/// keeps one to what it has loaded.
struct Asset
{
    virtual ~Asset() = default;

    std::string path; // in the resource store, without ending; copies keep it; empty when made at run time
    std::string name; // the last part of the path, unless the reader sets a better one
};

} // namespace zolt::host
