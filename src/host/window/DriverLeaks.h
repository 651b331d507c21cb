#pragma once

#ifdef SANITIZED
#include <sanitizer/lsan_interface.h>
#endif

namespace zolt::host {

// While one lives, what is allocated may be lost: graphics drivers do that, and it isn't ours.
#ifdef SANITIZED
using DriverLeaks = __lsan::ScopedDisabler;
#else
struct DriverLeaks
{
    ~DriverLeaks() {}
};
#endif

} // namespace zolt::host
