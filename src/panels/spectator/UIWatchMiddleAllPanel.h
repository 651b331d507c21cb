#pragma once

#include "core/events/Subscriptions.h"
#include "hud/buttons/CooldownMasks.h"
#include "panels/kit/ValueBar.h"

namespace zolt {

class GeUnit;
class UIWatchSkillItemSubPanel;

/// All values of the watched hero: portrait, bars, attributes, skills and items.
class UIWatchMiddleAllPanel
{
public:
    ValueBar hpBar, mpBar, levelBar;

    /// onClickHead is called with the watched seat when its portrait is tapped.
    void Init(host::Node& root, Handler<int> onClickHead);
    void DeInit();
    void OnUpdate(float deltaTime) const;

    UIWatchSkillItemSubPanel& Skills() const;
    UICDMask& Respawn() const { return *m_view.respawn; }

    /// Shows name, portrait, level and all values.
    void ShowHero(const GeUnit& hero);
    void SetLevel(int level);
    void SetLinkState(bool isLink) const { m_view.offline->SetActive(!isLink); }

private:
    struct View : UIView
    {
        Ref<host::Node> life = Child("HPProgress"), mana = Child("MPProgress"),
                        level = Child("LevelProgress");
        Ref<host::Text> heroName = Child("LevelProgress/Name");
        Ref<host::Image> face = Child("Head/Icon");
        Ref<UICDMask> respawn = Child("Head/CDMask");
        Ref<host::Node> offline = Child("Head/LinkStat");
        Ref<host::Node> skills = Child("UIWatchSkillItemSubPanel");
        Ref<host::Text> damage = Child("GongJi/Text"), armor = Child("HuJia/Text");
        Ref<host::Text> attackSpeed = Child("GongSu/Text"), moveSpeed = Child("YiDongSuDu/Text");
        Ref<host::Image> primary = Child("Primary");
        std::array<Ref<host::Text>, 3> attributes{Child("STRText"), Child("AGIText"), Child("INTText")};
    };

    void AddEvents();
    // These do nothing for a seat without a hero.
    void ShowCombatValues(int seat) const;
    void ShowAttributes(int seat) const;

    View m_view;
    Ref<UIWatchSkillItemSubPanel> m_skills;
    Subscriptions m_events;
};

} // namespace zolt
