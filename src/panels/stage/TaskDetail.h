#pragma once

#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "ui/windows/UIView.h"

namespace zolt {

struct MissionInfoTable;

/// An item among a mission's rewards.
struct TaskRewardItem : UIView
{
    Ref<host::Node> scroll = Child("scrollBg");
    Ref<host::Image> smallIcon = Child("scrollBg/smallIcon");
    Ref<host::Image> bigIcon = Child("bigIcon");
    Ref<host::Text> itemName = Child("Text");

    void SetItemData(int itemId) const;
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

    Ref<host::Text> info = Child("Content/Tips");
    Ref<host::Text> target = Child("Content/Goal");
    Amount gold = Child("Content/Reward/coin");
    Amount experience = Child("Content/Reward/exp");
    Amount points = Child("Content/Reward/taskPoint");
    std::array<TaskRewardItem, kMaxItemNum> rewards = Children("Content/Reward/item{0}", 1);

    void ShowDescription(std::string text) const;
    void ShowRewards(const MissionInfoTable& mission) const;
};

} // namespace zolt
