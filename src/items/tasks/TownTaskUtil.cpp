#include "items/tasks/TownTaskUtil.h"

#include "base/text/Ids.h"
#include "core/log/Q7Debug.h"
#include "tables/NamedTables.h"
#include "tables/rows/TownTaskInfoTable.h"

namespace zolt {

namespace {

TaskEntries ListOf(std::initializer_list<std::pair<uint32_t, std::string_view>> columns)
{
    return std::make_shared<std::vector<TaskEntry>>(columns.begin(), columns.end());
}

} // namespace

void TownTaskUtil::Init()
{
    for (const TownTaskInfoTable* row : TownTaskInfoTableMgr::Get().GetTableVec())
        m_taskResDic.Add(row->uiTypeID, {ListOf({{row->uiAcceptCondition1, row->kAcceptData1},
                                                 {row->uiAcceptCondition2, row->kAcceptData2},
                                                 {row->uiAcceptCondition3, row->kAcceptData3},
                                                 {row->uiAcceptCondition4, row->kAcceptData4}}),
                                         ListOf({{row->uiFinishCondition1, row->kFinishData1}}),
                                         ListOf({{row->uiRewardType1, row->kRewardData1},
                                                 {row->uiRewardType2, row->kRewardData2},
                                                 {row->uiRewardType3, row->kRewardData3}})});
}

SeTownTaskRes TownTaskUtil::Find(uint32_t task) const
{
    if (const SeTownTaskRes* lists = m_taskResDic.Find(task)) return *lists;
    Q7Debug::LogError("Wrong TownTaskID :" + ID2String(task));
    return {};
}

} // namespace zolt
