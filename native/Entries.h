#pragma once

#include <ClientDLL.h>

/// What the client finds in the library.
#define EXPORTED(result, name, parameters)                                                                   \
    extern "C" __attribute__((visibility("default"))) result name parameters;
CLIENT_DLL_ENTRIES(EXPORTED)
#undef EXPORTED
