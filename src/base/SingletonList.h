#pragma once

#include <typeinfo>
#include <vector>

namespace zolt {

struct ListedSingleton
{
    const std::type_info* type;
    void* instance;
};

/// All singletons of this run, including cleared ones. For the developers' tools.
std::vector<ListedSingleton> ListSingletons();

} // namespace zolt
