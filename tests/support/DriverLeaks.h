#pragma once

// While one lives, what is allocated may be lost: graphics drivers do that, and it isn't ours.
#ifdef SANITIZED
#include <sanitizer/lsan_interface.h>
using DriverLeaks = __lsan::ScopedDisabler;
#else
struct DriverLeaks
{
    ~DriverLeaks() {}
};
#endif
