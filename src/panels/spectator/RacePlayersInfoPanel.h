#pragma once

#include "host/tween/Tween.h"
#include "hud/buttons/CooldownMasks.h"
#include "ui/windows/UIView.h"

#include <deque>

namespace zolt {

class GeUnit;

/// The row of one seat.
class RacePlayersInfoItem
{
public:
    RacePlayersInfoItem(host::Node& root, int seat, Handler<int> onClick);

    const int Seat;
    host::RectTransform& Rect() const { return *m_view.rect; }
    UICDMask& Respawn() const { return *m_view.respawn; }
    void SetActive(bool isActive) const { m_view.root->SetActive(isActive); }

    /// Shows all values.
    void Fill(const GeUnit& hero) const;
    void ShowHero(const GeUnit& hero) const;
    void SetLevel(int level) const { m_view.level->SetText(std::to_string(level)); }
    void SetGold() const;
    void SetKillDeathAssist() const;
    /// The mark of the talent skill.
    void SetRecommend() const;
    void SetLinkState(bool isLink) const { m_view.offline->SetActive(!isLink); }

private:
    struct View : UIView
    {
        Ref<host::RectTransform> rect = Own();
        Ref<host::Node> touchArea = Child("BG");
        Ref<host::Node> offline = Child("LinkStat");
        Ref<host::Image> face = Child("Head/Icon");
        Ref<host::Text> level = Child("Head/Text");
        Ref<host::Text> gold = Child("Gold/Text");
        Ref<host::Text> killDeathAssist = Child("Text");
        Ref<host::Node> talentGround = Child("RecommendBG");
        Ref<host::Image> talent = Child("RecommendBG/Recommend");
        Ref<UICDMask> respawn = Child("CDMask");
    };

    View m_view;
};

/// The players at one side of the screen: five in a column, with the second column towards the middle. The
/// panel slides out of view and back. Rows are never removed.
class RacePlayersInfoPanel : public Living
{
public:
    enum class SideType
    {
        Left,
        Right
    };

    /// onSelect is called with the seat of a tapped row.
    void Init(host::Node& root, SideType side, Handler<int> onSelect);
    void OnUpdate(float deltaTime) const;

    /// The row of a seat, or null.
    const RacePlayersInfoItem* TryGetPlayerInfoItem(int seat) const;
    /// Adds a row for the seat, or returns the existing one. Null when the template has no row to copy.
    const RacePlayersInfoItem* AddPlayerInfoItem(int seat);

    void Open();
    void Close();

private:
    struct View : UIView
    {
        Ref<host::RectTransform> rect = Own();
        Ref<host::RectTransform> switchButton = Child("Button");
        Ref<host::Node> arrow = Child("Button/Arrow");
        Ref<host::Node> rowTemplate = OptionalChild("Item").Hidden();
    };

    bool HasTwoColumns() const;
    void UpDatePosition() const;
    void Slide(float x, float arrowDegrees, Handler<> onComplete);
    void ShowRows(bool areShown) const;

    View m_view;
    float m_inwards = 1; // the direction towards the middle, along x
    bool m_isOpen = false;
    Handler<int> m_onSelect;
    std::deque<RacePlayersInfoItem> m_rows;
    host::TweenSlot m_slide, m_turn;
};

} // namespace zolt
