#pragma once

#include <string>

namespace zolt::host {

/// Content from the resource store, or made at run time. It is freed when no pointer to it is left; the store
/// keeps one to what it has loaded.
struct Asset
{
    virtual ~Asset() = default;

    /// The path in the resource store, without ending. Copies keep it. It is empty for the sprites of an
    /// atlas, and for what is made at run time, unless its maker sets it.
    std::string path;
    std::string name; // the last part of the path, unless the reader sets a better one
};

} // namespace zolt::host
