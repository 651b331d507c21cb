// The town's tasks and bounties for scripts.
#include "items/ItemsBinding.h"

#include "items/tasks/RWXuanShangUtil.h"
#include "items/tasks/TownTaskUtil.h"
#include "script/binding/Class.h"
#include "tables/rows/RWXuanShangTable.h"

namespace zolt {

void BindTasks(LuaMachine& lua)
{
    using Tasks = TownTaskUtil;
    Class<TaskEntry>(lua, "TaskEntry").Member<&TaskEntry::first>("Key").Member<&TaskEntry::second>("Value");
    Class<Tasks>(lua, "TownTaskUtil")
        .Members<&Tasks::ACCEPT_CONDITION_NUM, &Tasks::FINISH_CONDITION_NUM, &Tasks::REWARD_NUM, &Tasks::Init,
                 &Tasks::DeInit, &Tasks::Clear, &Tasks::GetAcceptConditionList,
                 &Tasks::GetFinishConditionList, &Tasks::GetRewardList>();

    using Bounty = RWXuanShangRes;
    Class<Bounty>(lua, "RWXuanShangRes")
        .Constructors<Bounty(const RWXuanShangTable*)>()
        .Members<&Bounty::rwXuanShangTable, &Bounty::akmAwardItem, &Bounty::GetItemListByEquipScore>();
    using Bounties = RWXuanShangUtil;
    Class<Bounties>(lua, "RWXuanShangUtil")
        .Members<&Bounties::Init, &Bounties::DeInit, &Bounties::Clear, &Bounties::GetRWXuanShangRes>();
}

} // namespace zolt
