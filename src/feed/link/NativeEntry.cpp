#include "feed/link/NativeEntry.h"

#include "base/Error.h"

#include <ClientDLL.h>

#include <dlfcn.h>

#include <filesystem>
#include <string>

namespace zolt {

namespace {

/// The library lies beside the program.
void* OpenLibrary()
{
    const auto program = std::filesystem::read_symlink("/proc/self/exe");
    const auto file = program.parent_path() / "lib" CLIENT_DLL_NAME ".so";
    void* library = dlopen(file.c_str(), RTLD_NOW | RTLD_LOCAL);
    if (!library) throw MissingObject(dlerror());
    return library;
}

} // namespace

void* FindNativeEntry(const char* name)
{
    static void* library = OpenLibrary();
    void* entry = dlsym(library, name);
    if (!entry) throw MissingObject(std::string("entry of the match library: ") + name);
    return entry;
}

} // namespace zolt
