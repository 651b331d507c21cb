#pragma once

#include <ctime>

namespace zolt {

/// Of this thread: it stands still while others have the processor.
inline double ProcessorSeconds()
{
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

} // namespace zolt
