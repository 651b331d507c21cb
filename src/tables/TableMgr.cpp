#include "tables/TableMgr.h"

#include "base/Log.h"
#include "base/flow/CoroutineMgr.h"
#include "core/log/Q7Debug.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableIndexes.h"

#include <algorithm>
#include <chrono>

namespace zolt {

namespace {

void LoadTimed(TableManagerBase& table, const char* what)
{
    using std::chrono::steady_clock;
    const steady_clock::time_point begin = steady_clock::now();
    table.ReLoad();
    const std::chrono::duration<float> seconds = steady_clock::now() - begin;
    Q7Debug::Log(Format("{0} {1}, seconds: {2}", what, table.ClassName(), seconds.count()));
}

void LoadAll(LoadStage stage)
{
    for (TableManagerBase* table : TablesOf(stage))
        table->ReLoad();
}

} // namespace

void TableMgr::SyncTableInit()
{
    const auto& tables = TablesOf(LoadStage::StartOver);
    for (TableManagerBase* table : tables)
        LoadTimed(*table, "load table");
    if (std::ranges::none_of(tables, &TableManagerBase::IsLoaded))
        throw Error("there are no tables in Excel/Xml/Client of the resource store");
}

Routine TableMgr::Init()
{
    if (bIsInited) co_return;
    bIsInited = true;
    const auto& tables = TablesOf(LoadStage::StartUp);
    TableCount = static_cast<int>(tables.size());
    Q7Debug::Log("表格开始加载");
    bool isSecond = false;
    for (TableManagerBase* table : tables) {
        ++LoadedTableCount;
        co_yield Wait::EndOfFrame();
        LoadTimed(*table, "Init load table");
        if (isSecond) co_yield Wait::EndOfFrame();
        isSecond = !isSecond;
    }
    Q7Debug::Log("表格加载完");
}

void TableMgr::LoadStep2TableData()
{
    if (isLoading) return;
    isLoading = true;
    CoroutineMgr::Instance().Global.StartCoroutine(LoadSkillDataTable());
}

Routine TableMgr::LoadSkillDataTable()
{
    for (TableManagerBase* table : TablesOf(LoadStage::LowPriority)) {
        LoadTimed(*table, "load table");
        co_yield Wait::NextFrame();
    }
}

void TableMgr::LoadTestDataTable()
{
    if (isLoading) return;
    isLoading = true;
    LoadAll(LoadStage::LowPriority);
}

void TableMgr::Reset()
{
    const bool again = std::exchange(bIsInited, true);
    LoadAll(LoadStage::StartUp);
    if (again) return;
    LoadAll(LoadStage::LowPriority);
    LoadAll(LoadStage::StartOver);
}

Routine TableMgr::InitAsyncStepLogin()
{
    co_yield Wait::EndOfFrame();
    IsTableDataInited = true;
    for (const auto& [name, step] : m_readySteps)
        guarded(name, step);
    BuildTableIndexes();
}

void TableMgr::OnTablesReady(const char* name, std::function<void()> step)
{
    m_readySteps.emplace_back(name, std::move(step));
}

void TableMgr::SaveToPB(const std::string& folder)
{
    for (const LoadStage stage : {LoadStage::StartUp, LoadStage::LowPriority, LoadStage::StartOver})
        for (const TableManagerBase* table : TablesOf(stage))
            table->SavePB(folder);
}

} // namespace zolt
