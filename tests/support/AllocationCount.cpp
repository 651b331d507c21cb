#include "tests/support/AllocationCount.h"

#include <cstdlib>
#include <new>

namespace {

size_t s_count = 0;

void* Allocate(size_t size)
{
    ++s_count;
    return std::malloc(size);
}

} // namespace

size_t zolt::AllocationCount() { return s_count; }

void* operator new(size_t size)
{
    if (void* block = Allocate(size)) return block;
    throw std::bad_alloc();
}

void* operator new(size_t size, const std::nothrow_t&) noexcept { return Allocate(size); }

void operator delete(void* block) noexcept { std::free(block); }
void operator delete(void* block, size_t) noexcept { std::free(block); }
