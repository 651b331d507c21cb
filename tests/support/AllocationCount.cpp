#include "tests/support/AllocationCount.h"

#include <cstdlib>
#include <new>
#include <utility>

namespace {

size_t s_count = 0;
thread_local const std::function<void()>* s_watch = nullptr;

void* Allocate(size_t size)
{
    ++s_count;
    if (s_watch) (*s_watch)();
    return std::malloc(size);
}

} // namespace

size_t zolt::AllocationCount() { return s_count; }

zolt::AllocationWatch::AllocationWatch(std::function<void()> onAllocation)
    : m_onAllocation(std::move(onAllocation))
{
    s_watch = &m_onAllocation;
}

zolt::AllocationWatch::~AllocationWatch() { s_watch = nullptr; }

void* operator new(size_t size)
{
    if (void* block = Allocate(size)) return block;
    throw std::bad_alloc();
}

void* operator new(size_t size, const std::nothrow_t&) noexcept { return Allocate(size); }

void operator delete(void* block) noexcept { std::free(block); }
void operator delete(void* block, size_t) noexcept { std::free(block); }
