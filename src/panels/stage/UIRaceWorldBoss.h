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

/// What the damage to a world boss has earned, what the next tier brings, and the time that is left.
class UIRaceWorldBoss : public UIBase
{
public:
    void OnInit() override;
    void OnInitAfter() override { Show(); }

private:
    struct View : UIView
    {
        Ref<host::Node> m_CurrNode = Child("Bg/CurrNode");
        Ref<host::Node> m_NextNode = Child("Bg/NextNode");
        Ref<host::Text> m_Time = Child("Bg/Time");
        Ref<host::Text> m_DamageValue = Child("Bg/DamageValue");
        Ref<UISilder> mUiSilder = ChildWithAdded("Bg/Damage");
        Ref<host::Node> m_Complete = Child("Bg/Complete");
        Ref<host::Node> m_NoComplete = Child("Bg/NoComplete");
    };

    struct WorldItemUI : UIView
    {
        Ref<host::Image> mBg = Own();
        Ref<host::Image> mIcon = Child("Icon");
        Ref<host::Image> mLock = Child("Lock");

        void Show(const WorldItem& reward) const;
    };
    using Row = std::array<WorldItemUI, 5>;

    static Row MakeRow(host::Node& parent);
    /// Empties it for the tier -1.
    void FillRow(const Row& row, int tier) const;

    void UpdataWorldBoss(const BeShareUIWindowData& data);
    void ShowItem(float damage);
    void ShowNextItem(float threshold);
    void SetLevel(int n);
    bool HasLastTier() const { return iLevle >= std::ssize(worldItemConfigs) - 1; }
    void ShowTime(int end);
    void TickTime(float);

    View m_view;
    Row _mCurrItemUi, _mNextItemUi;
    std::vector<WorldItemConfig> worldItemConfigs;
    int iLevle = -1; // the highest tier reached
    float mCurrHit = 0, mNextHit = 0;
    int iTime = 0;
    TimerSlot mTimerID;
    ZString m_TimeStr{10}, mDamageNextStr{10};
};

} // namespace zolt
