#pragma once

#include "base/Ref.h"
#include "base/Singleton.h"
#include "base/flow/Routine.h"

#include <string>

namespace zolt {

class CoroutineToy;
class LuaMachine;

/// Prepares what a match needs besides its scene: pools, windows and heroes. It reports its progress, and
/// GeMain reports 100 percent when the scene is loaded too.
class RaceLoadMgr : public Singleton<RaceLoadMgr>
{
public:
    /// First removes everything of the last match, unless that is continued; then only its windows are
    /// created again.
    void StartLoad(int map);
    /// Starts the load without removing the last match first.
    void StartLoadForEditor(int map);
    /// Called when a match is over.
    void Clear();

    int CurrLoadMapID = 0;
    std::string CurrLoadMapName;
    bool IsPreloadStart = false;
    bool IsPreloadFinished() const { return m_isPreloadFinished; }
    void SetPreloadFinished(bool isFinished);
    /// Whether the preloading is working, and not just waiting for the other players.
    bool IsAtWork() const { return m_isAtWork; }
    /// Whether the preloading runs beside the scene's load, not after it.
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
