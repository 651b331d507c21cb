#pragma once

#include <string>

namespace zolt {

/// Finds leaks. A dump lists every object that HeapObject.h can reach, once, with the path on which it was
/// first reached. The second dump of a pair also lists what is new since the first.
class HeapDumper
{
public:
    /// Without force, only the first call dumps, and the one that GameAppConfig's RaceCountForMemLeak names.
    /// What fails in writing is thrown. The last argument has no effect.
    static void DoDump(bool force, bool onlyGameApp = false);
    static void Dump() { DoDump(false); }

    /// The folder of the files, with a "/" at its end.
    static std::string SavePath();
};

} // namespace zolt
