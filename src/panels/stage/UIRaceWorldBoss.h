#pragma once

#include "base/flow/Timer.h"
#include "base/text/ZString.h"
#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "panels/stage/RewardTiers.h"
#include "ui/widgets/Sliders.h"
#include "ui/windows/UIBase.h"

namespace zolt {

struct BeShareUIWindowData;

/// The rewards that the damage to a world boss has earned, those of the next tier, and the remaining time.
class UIRaceWorldBoss : public UIBase
{
public:
    void OnInit() override;
    void OnInitAfter() override { Show(); }

private:
    struct View : UIView
    {
        Ref<host::Node> currNode = Child("Bg/CurrNode");
        Ref<host::Node> nextNode = Child("Bg/NextNode");
        Ref<host::Text> time = Child("Bg/Time");
        Ref<host::Text> damageValue = Child("Bg/DamageValue");
        Ref<UISilder> slider = Child("Bg/Damage");
        Ref<host::Node> complete = Child("Bg/Complete");
        Ref<host::Node> noComplete = Child("Bg/NoComplete");
    };

    struct WorldItemUI : UIView
    {
        Ref<host::Image> bg = Own();
        Ref<host::Image> icon = Child("Icon");
        Ref<host::Image> lock = Child("Lock");

        void Show(const WorldItem& reward) const;
    };
    using Row = std::array<WorldItemUI, 5>;

    static Row MakeRow(host::Node& parent);
    /// Shows the rewards of a tier, or none for -1.
    void FillRow(const Row& row, int tier) const;

    void UpdateWorldBoss(const BeShareUIWindowData& data);
    void ShowItem(float damage);
    void ShowNextItem(float threshold);
    void SetLevel(int n);
    bool HasLastTier() const { return m_level >= std::ssize(m_worldItemConfigs) - 1; }
    void ShowTime(int end);
    void TickTime(float);

    View m_view;
    Row m_currItemUi, m_nextItemUi;
    std::vector<WorldItemConfig> m_worldItemConfigs;
    int m_level = -1; // the highest tier reached
    float m_currHit = 0, m_nextHit = 0;
    int m_time = 0;
    TimerSlot m_timerID;
    ZString m_timeStr{10}, m_damageNextStr{10};
};

} // namespace zolt
