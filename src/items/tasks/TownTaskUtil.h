#pragma once

#include "base/Singleton.h"
#include "base/containers/OrderedMap.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace zolt {

/// A type and its text, which only scripts interpret. Empty columns have an entry too.
using TaskEntry = std::pair<uint32_t, std::string>;
using TaskEntries = std::shared_ptr<std::vector<TaskEntry>>;

struct SeTownTaskRes
{
    TaskEntries AcceptConditionList, FinishConditionList, rewardList;
};

/// The conditions and rewards of the town's tasks, read after the login.
class TownTaskUtil : public Singleton<TownTaskUtil>
{
public:
    static constexpr int ACCEPT_CONDITION_NUM = 4;
    static constexpr int FINISH_CONDITION_NUM = 1;
    static constexpr int REWARD_NUM = 3;

    void Init();

    // These log an error and return null for an unknown task.
    TaskEntries GetAcceptConditionList(uint32_t task) const { return Find(task).AcceptConditionList; }
    TaskEntries GetFinishConditionList(uint32_t task) const { return Find(task).FinishConditionList; }
    TaskEntries GetRewardList(uint32_t task) const { return Find(task).rewardList; }

private:
    SeTownTaskRes Find(uint32_t task) const;

    OrderedMap<uint32_t, SeTownTaskRes> m_taskResDic;
};

} // namespace zolt
