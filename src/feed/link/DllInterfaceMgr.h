#pragma once

#include "feed/link/NativeEntry.h"

#include <ClientDLL.h>

#include <string>

namespace zolt {

/// The client's binding to the match library: its entries under their own names, and its life.
/// DllInterfaceMgr::IsInMapArea(x, y) asks the library.
class DllInterfaceMgr
{
public:
    /// Hands the library its callbacks and starts it.
    static void Init();
    /// Every frame. The library calls back meanwhile.
    static void Update(float milliseconds);
    /// After this the library is not called again.
    static void UnInit();

#define NATIVE_ENTRY(Result, Name, Parameters)                                                               \
    static inline constinit NativeEntry<Result Parameters> Name{#Name};
    CLIENT_DLL_ENTRIES(NATIVE_ENTRY)
#undef NATIVE_ENTRY
};

/// The library's encryption for the scripts. What fails is logged, and gives false or an empty text.
struct DesEncrpty
{
    static bool DES_InitializeKey(const std::string& key);
    /// Always 512 bytes, with zeros behind the result.
    static std::string DES_EncryptData(const std::string& text);
    static std::string DES_DecryptData(std::string text);
    static bool InitializeKeyMarvane();
};

} // namespace zolt
