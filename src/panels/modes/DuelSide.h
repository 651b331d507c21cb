#pragma once

#include "host/text/Text.h"
#include "host/tween/Tween.h"
#include "host/ui/Image.h"
#include "hud/status/MatchCountdown.h"
#include "ui/windows/UIView.h"

namespace zolt {

class GeUnit;

/// A text that counts whole seconds down to a match time, and is hidden otherwise.
class WaitLabel
{
public:
    /// The format gets the seconds as {0}.
    void Init(host::Text& label, std::string format);
    void Start(int endTime);
    void Stop();

private:
    Ref<host::Text> m_label;
    std::string m_format;
    MatchCountdown m_countdown;
};

/// One half of the duel's panel: a hero's bars, and the reinforcements of that hero's camp.
class DuelSide
{
public:
    /// The names of the nodes begin with `side`. `defaultIcon` is a whole name.
    void Init(host::Node& panel, std::string side, std::string defaultIcon);

    /// Shows a hero, or none for an id below 1. Hides the reinforcement.
    void SetHero(int heroId);
    /// Returns false while there is no hero.
    bool IsOfCamp(int camp) const { return m_camp == camp; }
    void OnChangeHp(GeUnit& unit) const;
    void OnChangeMp(int unitId, float mp, float maxMp) const;
    void OnChangeLv(const GeUnit& unit) const;

    void SetCount(std::string_view count) const { m_view.count->SetText(count); }
    /// Shows a reinforcement. Its fill shrinks until leavesAt; then the label counts down to nextAt. Both are
    /// match times.
    void SetYuanZhu(const GeUnit& helper, int leavesAt, int nextAt);
    /// Stops both countdowns.
    void Stop();

private:
    struct View : UIView
    {
        std::string side, defaultIconName;
        Ref<host::Image> hp = Child(side + "Hp");
        Ref<host::Image> mp = Child(side + "Mp");
        Ref<host::Image> icon = Child(side + "Icon");
        Ref<host::Text> level = Child(side + "Level");
        Ref<host::Image> helperTime = Child(side + "YuanZhuTime");
        Ref<host::Image> helperIcon = Child(side + "YuanZhuIcon");
        Ref<host::Text> helperLevel = Child(side + "YuanZhuLevel");
        Ref<host::Image> defaultIcon = Child(defaultIconName);
        Ref<host::Text> wait = Child(side + "YuanZhuTextCD");
        Ref<host::Text> count = Child(side + "YuanZhuCount");
    };

    void ShowHp(bool isShown) const;
    void ShowYuanZhu(bool isShown) const;

    View m_view;
    int m_heroId = 0;
    std::optional<int> m_camp;
    WaitLabel m_wait;
    host::TweenSlot m_stay;
};

} // namespace zolt
