#pragma once

#ifdef SANITIZED
#include <sanitizer/lsan_interface.h>
#endif

namespace zolt::host {

// While an object of this type exists, allocated memory may leak: graphics drivers do that, and not our code.
#ifdef SANITIZED
using DriverLeaks = __lsan::ScopedDisabler;
#else
struct DriverLeaks
{
    ~DriverLeaks() {}
};
#endif

} // namespace zolt::host
