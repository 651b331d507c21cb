#include "panels/stage/TaskDetail.h"

#include "base/text/Texts.h"
#include "core/log/Q7Debug.h"
#include "core/nodes/GameObjectEx.h"
#include "panels/kit/Items.h"
#include "tables/rows/MissionInfoTable.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/AtlasSprites.h"

namespace zolt {

namespace {

std::vector<std::string_view> GetMissionRewardItemList(std::string_view goods)
{
    return goods.empty() || goods == "-" ? std::vector<std::string_view>() : Split(goods, '|');
}

} // namespace

void TaskRewardItem::SetItemData(int itemId) const
{
    GameObjectEx::SetVisibleWithScale(root.Get(), true);
    const ItemTable* item = FindItem(itemId);
    if (!item) return Q7Debug::LogErrorFormat("Wrong ItemID:{0} ,No Such Item in ItemTable.", IdText(itemId));

    const bool isScroll = IsScroll(*item);
    itemName->SetText(GetText(item->iNameKey));
    (isScroll ? smallIcon : bigIcon)->SetSprite(ShopIconSprite(item->kIcon));
    GameObjectEx::SetVisibleWithScale(scroll.Get(), isScroll);
    GameObjectEx::SetVisibleWithScale(&bigIcon->Owner(), !isScroll);
}

void TaskDetail::Amount::Show(int amount) const
{
    root->SetActive(amount != 0);
    text->SetText(std::to_string(amount));
}

void TaskDetail::ShowDescription(std::string text) const
{
    for (size_t at = 0; (at = text.find("|n", at)) != std::string::npos;)
        text.replace(at, 2, "\n");
    info->SetText(text);
}

void TaskDetail::ShowRewards(const MissionInfoTable& mission) const
{
    gold.Show(mission.iGoldCoin);
    experience.Show(mission.iExperience);
    points.Show(mission.iMissionPoint);

    const std::vector<std::string_view> items = GetMissionRewardItemList(mission.kGoods);
    for (size_t i = 0; i < kMaxItemNum; ++i) {
        const TaskRewardItem& slot = rewards[i];
        i < items.size() ? slot.SetItemData(IdIn(items[i]))
                         : GameObjectEx::SetVisibleWithScale(slot.root.Get(), false);
    }
}

} // namespace zolt
