#pragma once

#include "host/text/Text.h"
#include "hud/status/MatchCountdown.h"
#include "panels/death/UIDeaDDetail.h"
#include "ui/windows/UIBase.h"

namespace zolt {

class GeUnit;

/// What the player sees while the own hero is dead: the time, the way back that gold buys, and who did it.
/// The window is visible all match long, and takes touches only while it shows something.
class UIHeroDeadPanel : public UIBase
{
public:
    /// Asks for the local hero's return. False when it lives, or the gold isn't enough.
    bool ReliveHero();
    /// It no longer hears of deaths.
    void Close() { m_events.Clear(); }

    void OnInit() override;
    void OnInitAfter() override { Show(); }

private:
    struct View : UIView
    {
        Ref<UIDeaDDetail> detail = ChildWithAdded("HeroDeadTip/DetailMessage");
        Ref<host::Node> closeDetail = Child("HeroDeadTip/DetailMessage/BtnClose");
        Ref<host::RectTransform> content = Child("HeroDeadTip/DeadInfo");
        Ref<host::Image> openDetail = Child("HeroDeadTip/DeadInfo/BtnDeadInfo");
        Ref<host::Image> buy = Child("HeroDeadTip/DeadInfo/BtnBuy");
        Ref<host::Text> price = Child("HeroDeadTip/DeadInfo/BtnBuy/Text");
        Ref<host::Text> seconds = Child("HeroDeadTip/DeadInfo/RebirthTime");
        Ref<host::Text> title = Child("HeroDeadTip/DeadInfo/Text");
    };

    void RemoveWhatTheMapLacks() const;
    void OnSelfHeroDeadTime();
    void OnSelfHeroRelive();
    void OnCannotRelive(int seat, bool cannotRelive);
    void ShowSeconds(float seconds);
    void RefreshBuyButton(const GeUnit& hero) const;
    void ShowContent(bool isShown);
    void ShowDetail(bool isShown);

    View m_view;
    MatchCountdown m_countdown;
    bool m_isDead = false;
    bool m_isOut = false; // of the peach forest: there is no return to count down to
    bool m_detailOpen = false;
};

} // namespace zolt
