#pragma once

#include "base/Ref.h"
#include "base/Singleton.h"
#include "base/flow/Routine.h"

#include <string>

namespace zolt {

class CoroutineToy;
class LuaMachine;

/// Prepares what a match needs beside its scene: pools, windows and heroes. It reports its progress, but
/// never 100, which says that the scene is there too.
class RaceLoadMgr : public Singleton<RaceLoadMgr>
{
public:
    /// Clears the stage first, unless the last match is continued; then only its windows are made anew.
    void StartLoad(int map);
    /// Without clearing anything.
    void StartLoadForEditor(int map);
    /// When a match is over.
    void Clear();

    int CurrLoadMapID = 0;
    std::string CurrLoadMapName;
    bool IsPreloadStart = false;
    bool IsPreloadFinished() const { return m_isPreloadFinished; }
    void SetPreloadFinished(bool isFinished);
    /// There is something to do, and not just to wait for the other players.
    bool IsAtWork() const { return m_isAtWork; }
    /// The preloading runs beside the scene's load, not after it.
    bool UseNewPreloadMethod = true;

private:
    Routine DoPreLoadAsync();
    Routine PreloadAll();
    Routine RemakeWindows();
    void Stop();

    bool m_isPreloadFinished = false;
    bool m_isAtWork = false;
    Ref<CoroutineToy> m_loadingCoroutine;
};

void BindRaceLoadMgr(LuaMachine& lua);

} // namespace zolt
