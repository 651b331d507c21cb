#include "Entries.h"

#include <cstdlib>

void FileDataMalloc(void** data, int32_t size, Bool32 clear)
{
    if (!data) return;
    const size_t bytes = size > 0 ? static_cast<size_t>(size) : 0;
    *data = clear ? std::calloc(bytes, 1) : std::malloc(bytes);
}

void FileDataFree(void** data)
{
    if (!data) return;
    std::free(*data);
    *data = nullptr;
}
