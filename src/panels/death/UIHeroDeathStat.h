#pragma once

#include "base/containers/OrderedMap.h"
#include "core/events/Subscriptions.h"
#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "hud/status/MatchCountdown.h"
#include "ui/widgets/Sliders.h"
#include "ui/windows/UIView.h"

namespace zolt {

class GeUnit;

/// The row of one hero. Only teammates have a life bar, and marks for ultimate and voice.
class HeroState
{
public:
    void Init(host::Node& root);
    void Take(const GeUnit& hero, int seat);
    bool IsFree() const { return m_seat < 0; }
    int Seat() const { return m_seat; }

    void Show(bool isShown) const { m_view.root->SetActive(isShown); }
    void ShowLast() const;
    void SetHp(float value) const { m_view.life->SetValue(value); }
    void SetDeathTime(int endTime);
    void SetAlive();
    /// The mark shows as soon as the ultimate is ready.
    void SetSkillTime();
    void SetSkillReady();
    /// The mark disappears after a while, because only players who speak are reported.
    void SetChatShow(bool isShown);

private:
    struct View : UIView
    {
        Ref<host::Image> icon = Child("Icon");
        Ref<host::Text> seconds = Child("Text");
        Ref<UISilder> life = SpareChild("BloodBG");
        Ref<host::Node> ultimate = SpareChild("Skill/SkillFull");
        Ref<host::Node> voice = SpareChild("chat");
    };

    void SetDeathStat(bool isDead) const;
    void SetSkillShow(bool isShown) const { m_view.ultimate->SetActive(isShown); }

    View m_view;
    int m_seat = -1;
    MatchCountdown m_death, m_ultimate;
    TimerSlot m_silence;
};

/// A row for each other hero. Teammates are always shown, enemies only while they are dead. In the peach
/// forest only teammates are shown, until they can't respawn. A seat keeps its row.
class UIHeroDeathStat : public Living
{
public:
    /// Creates the nodes below the parent. The destructor removes them.
    explicit UIHeroDeathStat(host::Node& parent);
    ~UIHeroDeathStat();

private:
    HeroState* RowOfSeat(int seat);
    HeroState* RowOf(const GeUnit& unit);

    void OnAddUnit(GeUnit& unit);
    void OnChangeHp(GeUnit& unit);
    void SetHeroDeathCDTime(GeUnit& unit);
    void OnUnitRespawn(GeUnit& unit);
    void HeroBigSkillAllTimeEnter(int seat);
    void HeroBigSkillAllTimeUpdate(int seat);
    void OnVolumeIndication(const OrderedMap<std::string, bool>& speakerDic);
    void OnUnitRelive(int seat, bool cannotRelive);

    Ref<host::Node> m_root;
    std::array<HeroState, 9> m_heroStates; // four teammates, then five enemies
    Subscriptions m_events;
};

} // namespace zolt
