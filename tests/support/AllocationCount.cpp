#include "tests/support/AllocationCount.h"

#include <cstdlib>
#include <new>

namespace {

size_t s_count = 0;

} // namespace

size_t zolt::AllocationCount() { return s_count; }

void* operator new(size_t size)
{
    ++s_count;
    if (void* block = std::malloc(size)) return block;
    throw std::bad_alloc();
}

void operator delete(void* block) noexcept { std::free(block); }
void operator delete(void* block, size_t) noexcept { std::free(block); }
