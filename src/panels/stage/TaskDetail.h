#pragma once

#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "ui/windows/UIView.h"

namespace zolt {

struct MissionInfoTable;

/// An item among a mission's rewards.
struct TaskRewardItem : UIView
{
    Ref<host::Node> m_scroll = Child("scrollBg");
    Ref<host::Image> m_SmallIcon = Child("scrollBg/smallIcon");
    Ref<host::Image> m_BigIcon = Child("bigIcon");
    Ref<host::Text> m_ItemName = Child("Text");

    void SetItemData(int uiItemID) const;
};

/// The page about one mission: its description, progress and rewards.
struct TaskDetail : UIView
{
    static constexpr size_t kMaxItemNum = 4;

    /// A reward that is just a number.
    struct Amount : UIView
    {
        Ref<host::Text> text = Child("Text");

        void Show(int amount) const;
    };

    Ref<host::Text> m_taskInfo = Child("Content/Tips");
    Ref<host::Text> m_taskTarget = Child("Content/Goal");
    Amount gold = Child("Content/Reward/coin");
    Amount experience = Child("Content/Reward/exp");
    Amount points = Child("Content/Reward/taskPoint");
    std::array<TaskRewardItem, kMaxItemNum> m_taskDetailItemList = Children("Content/Reward/item{0}", 1);

    void ShowDescription(std::string text) const;
    void ShowRewards(const MissionInfoTable& mission) const;
};

} // namespace zolt
