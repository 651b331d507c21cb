#include "feed/link/NativeEntry.h"

#include "base/RepeatedError.h"
#include "base/Singleton.h"
#include "core/log/Q7Debug.h"
#include "host/store/Files.h"

#include <ClientDLL.h>

#include <dlfcn.h>

#include <filesystem>
#include <set>

namespace zolt {

namespace {

constexpr const char* kLibraryName = "lib" CLIENT_DLL_NAME ".so";

struct KnownFailures : Singleton<KnownFailures>
{
    std::set<std::string> texts;
};

/// Throws a RepeatedError from the second time on, since the client calls a missing entry again in every
/// frame.
[[noreturn]] void Fail(const std::string& what)
{
    const MissingObject failure(what);
    if (KnownFailures::Instance().texts.insert(what).second) throw failure;
    throw RepeatedError(failure.what());
}

/// The library in the persistent folder, otherwise the one beside the program, which each build replaces.
std::string FindLibrary()
{
    if (const auto own = FindOwnLibrary()) return *own;
    return std::filesystem::read_symlink("/proc/self/exe").replace_filename(kLibraryName);
}

void* OpenLibrary()
{
    const std::string path = FindLibrary();
    void* library = dlopen(path.c_str(), RTLD_NOW | RTLD_LOCAL);
    if (!library) Fail(dlerror());
    Q7Debug::Log("the match library is " + path);
    return library;
}

} // namespace

std::optional<std::string> FindOwnLibrary()
{
    const std::string own = host::Files::Inside(host::Files::persistent, kLibraryName);
    if (!host::Files::Exists(own)) return std::nullopt;
    return std::filesystem::absolute(own);
}

void* FindNativeEntry(const char* name)
{
    static void* library = OpenLibrary();
    void* entry = dlsym(library, name);
    if (!entry) Fail(std::string("entry of the match library: ") + name);
    return entry;
}

} // namespace zolt
