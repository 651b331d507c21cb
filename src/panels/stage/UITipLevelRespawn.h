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

/// Offers the hero's respawn on stages, escorts and in the peach forest: free, or for forage.
class UITipLevelRespawn : public host::Component
{
public:
    static constexpr uint32_t kDefaultRespawnItemID = String2ID("AQ99"), kRandomRespawnID = String2ID("IZ00");

    void OnInit();
    void OnFinialize();

    /// Shows the offer for so many seconds. The item 0 means the item of the last offer. A maximum below 0
    /// isn't shown.
    void ShowPanel(int countTime, int unitId, uint32_t itemId, int maxRespawnTime);
    void Show() { Owner().SetActive(true); }
    void Hide();

    /// The first VIP level in the table that adds a free respawn; 0 when there is none.
    static int GetFirstCanLevelAddFreeReliveNumVip();

private:
    struct View : UIView
    {
        Ref<host::Text> respawnTimeText = Child("TimeCount");
        Ref<host::Node> dailyFreePanel = Child("dailyFreeRespawn");
        Ref<host::Text> remainFreeText = Child("dailyFreeRespawn/Text");
        Ref<host::Button> takeFree = Child("dailyFreeRespawn/Button");
        Ref<host::Node> buyPanel = Child("buyRespawn");
        Ref<host::Text> costForageText = Child("buyRespawn/Text/costForage");
        Ref<host::Text> maxRespawnCount = Child("buyRespawn/Text/liveCount");
        Ref<host::Text> remainForageText = Child("buyRespawn/Text/remainForage");
        Ref<host::Button> buy = Child("buyRespawn/BuyRelive");
        Ref<host::Button> buyRandom = Child("buyRespawn/RandomRelive");
    };

    void ShowSeconds(float seconds);
    void ShowPrice() const;
    void OnFreeBtnClick();
    void OnRandomBtnClick() { Buy(kRandomRespawnID); }
    void OnBuyBtnClick();
    void Buy(uint32_t item);
    void OnUnitRespawn(GeUnit& unit);

    View m_view;
    Subscriptions m_events;
    TimerSlot m_respawnTimer;
    ZString m_respawnTimeTextStr{20};
    uint32_t m_respawnItemID = kDefaultRespawnItemID;
};

} // namespace zolt
