#pragma once

#include <typeinfo>
#include <vector>

namespace zolt {

struct ListedSingleton
{
    const std::type_info* type;
    void* instance;
};

/// Every singleton of this run, also those that were forgotten. For the developers' tools.
std::vector<ListedSingleton> ListSingletons();

} // namespace zolt
