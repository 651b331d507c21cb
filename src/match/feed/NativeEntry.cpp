#include "match/feed/NativeEntry.h"

#include "base/Error.h"

#include <ClientDLL.h>

#include <dlfcn.h>

#include <string>

namespace zolt {

namespace {

void* OpenLibrary()
{
    const std::string file = "lib" CLIENT_DLL_NAME ".so";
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
