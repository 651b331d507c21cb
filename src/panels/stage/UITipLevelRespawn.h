#pragma once

#include "base/flow/Timer.h"
#include "base/text/Ids.h"
#include "base/text/ZString.h"
#include "core/events/Subscriptions.h"
#include "host/controls/Button.h"
#include "host/text/Text.h"
#include "ui/windows/UIView.h"

namespace zolt {

class GeUnit;

/// The way back to life on stages, escorts and in the peach forest: free, or for forage. Before OnInit it
/// shows nothing.
class UITipLevelRespawn : public host::Component
{
public:
    static constexpr uint32_t uiDefaultRespawnItemID = String2ID("AQ99"),
                              m_RandomRespawnID = String2ID("IZ00");

    void OnInit();
    void OnFinialize();

    /// Offers it for so many seconds. The item 0 is that of the last offer; a count below 0 is not shown.
    void ShowPanel(int iCountTime, int iUnitID, uint32_t _uiRespawnID, int iMaxRespawnTime);
    void Show() { Owner().SetActive(true); }
    void Hide();

    /// The first VIP level of the table that adds a free way back; 0 when none does.
    static int GetFirstCanLevelAddFreeReliveNumVip();

private:
    struct View : UIView
    {
        Ref<host::Text> m_iRespawnTimeText = Child("TimeCount");
        Ref<host::Node> m_DailyFreePanel = Child("dailyFreeRespawn");
        Ref<host::Text> m_iRemainFreeText = Child("dailyFreeRespawn/Text");
        Ref<host::Button> m_freeBtn = Child("dailyFreeRespawn/Button");
        Ref<host::Node> m_BuyPanel = Child("buyRespawn");
        Ref<host::Text> m_iCostForageText = Child("buyRespawn/Text/costForage");
        Ref<host::Text> m_txtMaxRespawnCount = Child("buyRespawn/Text/liveCount");
        Ref<host::Text> m_iRemainForageText = Child("buyRespawn/Text/remainForage");
        Ref<host::Button> m_BuyBtn = Child("buyRespawn/BuyRelive");
        Ref<host::Button> m_RandomReliveBtn = Child("buyRespawn/RandomRelive");
    };

    void ShowSeconds(float seconds);
    void ShowPrice() const;
    void OnFreeBtnClick();
    void OnRandomBtnClick() { Buy(m_RandomRespawnID); }
    void OnBuyBtnClick();
    void Buy(uint32_t item);
    void OnUnitRespawn(GeUnit& pkUnit);

    View m_view;
    Subscriptions m_events;
    TimerSlot m_RespawnTimer;
    ZString m_RespawnTimeTextStr{20};
    uint32_t m_uiCurrentRespawnItemID = uiDefaultRespawnItemID;
};

} // namespace zolt
