/*
 * Finds the debugger's library among those the process already holds, and starts the debugger's
 * server by cloning a template node.
 */
#include "devtools/inspect/RemoteDebugger.h"

#include "base/Singleton.h"
#include "core/nodes/Common.h"

#include <dlfcn.h>

namespace zolt {

void* HdgRemoteDebugerHelper::Assembly()
{
    struct Found : Singleton<Found>
    {
        void* assembly = nullptr;
    };
    void*& library = Found::Instance().assembly;
    // RTLD_NOLOAD never loads the library. A null result isn't kept, so the next call asks again.
    if (!library) library = dlopen("libHdgRemoteDebugRuntime.so", RTLD_LAZY | RTLD_NOLOAD);
    return library;
}

void HdgRemoteDebugerHelper::DoActiveHdgServer()
{
    need(Common::CloneTemplate("RemoteDebugServer"), "template of the remote debugger");
}

} // namespace zolt
