#pragma once

#include <string>

namespace zolt {

/// Finds memory leaks. A dump lists every object that HeapObject.h can reach, once, with the first path to
/// it. The second dump of a pair also lists the objects that are new since the first.
class HeapDumper
{
public:
    /// Without force, only two calls since the last comparison write a dump: the first, and the one with the
    /// number RaceCountForMemLeak of GameAppConfig. Errors in writing are thrown. The last argument has no
    /// effect.
    static void DoDump(bool force, bool onlyGameApp = false);
    static void Dump() { DoDump(false); }

    /// The folder of the files, with a "/" at its end.
    static std::string SavePath();
};

} // namespace zolt
