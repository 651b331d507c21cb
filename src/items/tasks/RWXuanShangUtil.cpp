#include "items/tasks/RWXuanShangUtil.h"

#include "base/text/Ids.h"
#include "base/text/ParseNumber.h"
#include "base/text/Texts.h"
#include "core/log/Q7Debug.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableCells.h"
#include "tables/rows/RWXuanShangTable.h"
#include "tables/texts/TableTexts.h"

#include <span>

namespace zolt {

namespace {

using Fields = std::span<const std::string_view>;

/// Reads a box: "id", "id#count" or "id#count#priority".
SePtlBoxData ReadBox(Fields fields)
{
    return {String2ID(fields[0]), fields.size() > 1 ? NumberIn<int>(fields[1]) : 1,
            fields.size() > 2 ? NumberIn<int>(fields[2]) : 0};
}

/// Reads one box, or several boxes with all three fields.
std::vector<SePtlBoxData> ReadBoxes(Fields fields, uint32_t task)
{
    constexpr size_t kWhole = 3;
    if (fields.size() <= kWhole) return {ReadBox(fields)};
    std::vector<SePtlBoxData> boxes;
    for (; fields.size() >= kWhole; fields = fields.subspan(kWhole)) {
        if (ParseNumber<int>(fields[2]))
            boxes.push_back(ReadBox(fields.first(kWhole)));
        else
            Q7Debug::LogError(Format("{0}{1}{2}{3}{4}", GetText("LT598"), task, GetText("LT599"), fields[2],
                                     GetText("LT600")));
    }
    return boxes;
}

/// Adds a limit and its boxes: "1000#AB01#5".
void AddBracket(RWXuanShangRes& bounty, std::string_view bracket)
{
    const std::vector<std::string_view> fields = Split(bracket, '#');
    if (fields.size() < 2) return;
    const uint32_t task = bounty.rwXuanShangTable->uiTypeID;
    try {
        const int bound = NumberIn<int>(fields[0]);
        const std::vector<SePtlBoxData> boxes = ReadBoxes(Fields(fields).subspan(1), task);
        RWXuanShangRes::Boxes& list = bounty.akmAwardItem[bound];
        if (!list) list = std::make_shared<std::vector<SePtlBoxData>>();
        list->insert(list->end(), boxes.begin(), boxes.end());
    } catch (const Error& error) {
        Q7Debug::LogErrorFormat("malformed reward \"{0}\" of the bounty {1}: {2}", bracket, task,
                                error.what());
    }
}

} // namespace

RWXuanShangRes::Boxes RWXuanShangRes::GetItemListByEquipScore(int score) const
{
    for (const auto& [bound, boxes] : akmAwardItem)
        if (bound > score) return boxes;
    return nullptr;
}

void RWXuanShangUtil::Init()
{
    for (const RWXuanShangTable* row : RWXuanShangTableMgr::Get().GetTableVec()) {
        const auto bounty = std::make_shared<RWXuanShangRes>(row);
        if (!m_xuanShangTaskDic.Add(row->uiTypeID, bounty)) continue;
        for (const std::string_view bracket : SplitTableStr(row->kAwardItem, "|"))
            AddBracket(*bounty, bracket);
    }
}

std::shared_ptr<RWXuanShangRes> RWXuanShangUtil::GetRWXuanShangRes(uint32_t task) const
{
    if (const auto* bounty = m_xuanShangTaskDic.Find(task)) return *bounty;
    Q7Debug::LogErrorFormat("请检查任务ID输入是否正确{0}", task);
    return nullptr;
}

} // namespace zolt
