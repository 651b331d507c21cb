#pragma once

#include "base/Singleton.h"
#include "base/flow/Routine.h"

#include <functional>
#include <string>
#include <utility>
#include <vector>

namespace zolt {

/// Loads the tables in stages, so that the start stays responsive, and saves them all.
class TableMgr : public Singleton<TableMgr>
{
public:
    /// The few tables that everything else needs, at once.
    void SyncTableInit();
    /// The start-up tables, two in three frames. Ends at once when they were loaded before.
    Routine Init();
    /// The tables that only some maps need: one a frame, or all at once. Only the first call does it.
    void LoadStep2TableData();
    void LoadTestDataTable();
    /// Everything at once, or, when start-up has loaded the tables, the start-up tables again.
    void Reset();

    /// After the login, with all start-up tables loaded: runs the steps below in their order, then
    /// builds the indexes. A step that fails is logged and doesn't keep the others from running.
    Routine InitAsyncStepLogin();
    void OnTablesReady(const char* name, std::function<void()> step);

    /// Writes the binary file of every table that can be loaded by stages into a folder.
    void SaveToPB(const std::string& folder);

    bool isInited = false;
    bool isTableDataInited = false;
    bool isLoading = false; // of the low-priority tables, also when it is over
    int loadedTableCount = 0;
    int tableCount = 1; // of the start-up tables, once they are known

private:
    Routine LoadSkillDataTable();

    std::vector<std::pair<const char*, std::function<void()>>> m_readySteps;
};

} // namespace zolt
