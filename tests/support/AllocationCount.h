#pragma once

#include <cstddef>
#include <functional>

namespace zolt {

/// How often operator new was called in this program so far.
size_t AllocationCount();

/// While it lives, it is told of each allocation of its thread. What it calls must not allocate.
class AllocationWatch
{
public:
    explicit AllocationWatch(std::function<void()> onAllocation);
    ~AllocationWatch();
    AllocationWatch(const AllocationWatch&) = delete;

private:
    std::function<void()> m_onAllocation;
};

} // namespace zolt
