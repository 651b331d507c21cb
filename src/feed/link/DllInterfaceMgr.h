#pragma once

#include "feed/link/NativeEntry.h"

#include <ClientDLL.h>

#include <string>

namespace zolt {

/// The client's connection to the match library. The entries of the library are members with the same names:
/// DllInterfaceMgr::IsInMapArea(x, y) calls the library.
class DllInterfaceMgr
{
public:
    /// Passes the callbacks to the library, and starts it.
    static void Init();
    /// Called every frame. The library calls its callbacks meanwhile.
    static void Update(float milliseconds);
    /// Ends the library. It must not be called any more after this.
    static void UnInit();

#define NATIVE_ENTRY(Result, Name, Parameters)                                                               \
    static inline constinit NativeEntry<Result Parameters> Name{#Name};
    CLIENT_DLL_ENTRIES(NATIVE_ENTRY)
#undef NATIVE_ENTRY
};

/// The library's encryption, for scripts. Failures are logged, and return false or an empty text.
struct DesEncrpty
{
    static bool DES_InitializeKey(const std::string& key);
    /// Always 512 bytes, with zeros behind the result.
    static std::string DES_EncryptData(const std::string& text);
    static std::string DES_DecryptData(std::string text);
    static bool InitializeKeyMarvane();
};

} // namespace zolt
