#pragma once

#include "host/text/Text.h"
#include "hud/status/MatchCountdown.h"
#include "panels/death/UIDeaDDetail.h"
#include "ui/windows/ButtonView.h"
#include "ui/windows/UIBase.h"

namespace zolt {

class GeUnit;

/// Shows the time until respawn, the button to respawn for gold, and the killers, while the player's hero is
/// dead. The window is visible during the whole match, but takes touches only while it shows something.
class UIHeroDeadPanel : public UIBase
{
public:
    /// Requests the respawn of the local hero. Returns false when the hero is alive, or there isn't enough
    /// gold.
    bool ReliveHero();
    /// Removes the event listeners, so the panel doesn't open any more.
    void Close() { m_events.Clear(); }

    void OnInit() override;
    void OnInitAfter() override { Show(); }
    void OnEndReLink() override;

private:
    struct View : UIView
    {
        Ref<UIDeaDDetail> detail = Child("HeroDeadTip/DetailMessage");
        Ref<host::Node> closeDetail = Child("HeroDeadTip/DetailMessage/BtnClose");
        Ref<host::RectTransform> content = Child("HeroDeadTip/DeadInfo");
        ButtonView openDetail = Child("HeroDeadTip/DeadInfo/BtnDeadInfo");
        ButtonView buy = Child("HeroDeadTip/DeadInfo/BtnBuy");
        Ref<host::Text> price = Child("HeroDeadTip/DeadInfo/BtnBuy/Text");
        Ref<host::Text> seconds = Child("HeroDeadTip/DeadInfo/RebirthTime");
        Ref<host::Text> title = Child("HeroDeadTip/DeadInfo/Text");
    };

    void RemoveWhatTheMapLacks() const;
    void OnSelfHeroDeadTime();
    void OnSelfHeroRelive();
    void OnCannotRelive(int seat, bool cannotRelive);
    void ShowSeconds(float seconds);
    void RefreshBuyButton(const GeUnit& hero, float secondsLeft) const;
    void ShowContent(bool isShown);
    void ShowDetail(bool isShown);

    View m_view;
    MatchCountdown m_countdown;
    bool m_isDead = false;
    bool m_isOut = false; // out of the peach forest, so the hero can't respawn
    bool m_detailOpen = false;
    int m_deathEnd = 0;
};

} // namespace zolt
