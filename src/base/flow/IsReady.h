#pragma once

#include <chrono>
#include <future>

namespace zolt {

/// True when a future has its result, so that `get` doesn't wait.
template<class Future>
bool IsReady(const Future& future)
{
    return future.valid() && future.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

} // namespace zolt
