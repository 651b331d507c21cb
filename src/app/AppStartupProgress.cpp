#include "app/AppStartupProgress.h"

#include "app/GameManage.h"
#include "base/Numbers.h"
#include "host/Node.h"
#include "tables/TableMgr.h"

namespace zolt {

void AppStartupProgress::Describe(host::ComponentType& type)
{
    type.Add<&AppStartupProgress::Progress>("Progress").Add<&AppStartupProgress::Message>("Message");
}

void AppStartupProgress::OnStart()
{
    Progress->SetValue(0);
    const bool isStarting = !GameManage::Instance().IsInited;
    Progress->Owner().SetActive(isStarting);
    if (isStarting) StartCoroutine(WatchStart());
}

Routine AppStartupProgress::WatchStart()
{
    constexpr double kSecondsBetweenLooks = 0.1;
    const TableMgr& tables = TableMgr::Instance();
    co_yield Wait::Seconds(kSecondsBetweenLooks);
    while (!GameManage::Instance().IsInited) {
        Message->SetText("整頓軍備中···");
        Progress->SetValue(
            ratio(static_cast<float>(tables.loadedTableCount), static_cast<float>(tables.tableCount)));
        co_yield Wait::Seconds(kSecondsBetweenLooks);
    }
    Progress->SetValue(1);
    co_yield Wait::EndOfFrame();
    StartCoroutine(TableMgr::Instance().InitAsyncStepLogin());
    Progress->Owner().SetActive(false);
}

} // namespace zolt
