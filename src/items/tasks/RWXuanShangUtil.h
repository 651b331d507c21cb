#pragma once

#include "base/Singleton.h"
#include "base/containers/OrderedMap.h"
#include "feed/records/TownRecords.h"

#include <memory>
#include <vector>

namespace zolt {

struct RWXuanShangTable;

/// The rewards of a bounty, which grow with the player's equipment score.
struct RWXuanShangRes
{
    using Boxes = std::shared_ptr<std::vector<SePtlBoxData>>;

    explicit RWXuanShangRes(const RWXuanShangTable* row) : rwXuanShangTable(row) {}

    /// The rewards of the first limit above the score; null when there is none.
    Boxes GetItemListByEquipScore(int score) const;

    const RWXuanShangTable* rwXuanShangTable;
    OrderedMap<int, Boxes> akmAwardItem; // by limit, in the order of the text
};

/// The rewards of all bounties, parsed after the login.
class RWXuanShangUtil : public Singleton<RWXuanShangUtil>
{
public:
    void Init();
    /// Logs an error and returns null for an unknown task.
    std::shared_ptr<RWXuanShangRes> GetRWXuanShangRes(uint32_t task) const;

private:
    OrderedMap<uint32_t, std::shared_ptr<RWXuanShangRes>> m_xuanShangTaskDic;
};

} // namespace zolt
