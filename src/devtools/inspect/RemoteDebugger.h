#pragma once

namespace zolt {

namespace host {
class Node;
}

/// For a remote debugger.
struct HdgRemoteDebugerHelper
{
    /// The debugger's library, if it is loaded.
    static void* Assembly();
    static void DoActiveHdgServer();

    static void AddDontDestroyOnLoadObject(const host::Node&) {}
    static void ActiveHdgServerWhenNotQ7PRODUCTION() {}
};

} // namespace zolt
