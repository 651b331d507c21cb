#pragma once

#include "base/Singleton.h"
#include "base/flow/Routine.h"

#include <functional>
#include <string>
#include <utility>
#include <vector>

namespace zolt {

/// Loads the tables in stages, so that the start stays responsive, and saves them.
class TableMgr : public Singleton<TableMgr>
{
public:
    /// Loads the few tables that everything else needs. Throws when none of them exists.
    void SyncTableInit();
    /// Loads the start-up tables, two in three frames. Does nothing when they are loaded already.
    Routine Init();
    /// Load the low-priority tables, which only some maps need: one a frame, or all at once. Only the first
    /// call of the two has an effect.
    void LoadStep2TableData();
    void LoadTestDataTable();
    /// Loads the tables of all stages but OnDemand at once. When the start-up tables are loaded already, only
    /// those are loaded again.
    void Reset();

    /// Called on the login screen, when all start-up tables are loaded. Runs the steps that OnTablesReady has
    /// added, in their order, then builds the indexes. A step that fails is logged and doesn't keep the
    /// others from running.
    Routine InitAsyncStepLogin();
    void OnTablesReady(const char* name, std::function<void()> step);

    /// Writes the binary files of all tables into a folder, except for those that are loaded on demand.
    void SaveToPB(const std::string& folder);

    bool bIsInited = false;
    bool IsTableDataInited = false;
    bool isLoading = false; // the low-priority tables are loading or loaded
    int LoadedTableCount = 0;
    int TableCount = 1; // the number of start-up tables, 1 before Init

private:
    Routine LoadSkillDataTable();

    std::vector<std::pair<const char*, std::function<void()>>> m_readySteps;
};

} // namespace zolt
