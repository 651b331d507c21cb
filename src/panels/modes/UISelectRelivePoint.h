#pragma once

#include "base/text/ZString.h"
#include "host/text/Text.h"
#include "ui/windows/ButtonView.h"
#include "ui/windows/UIBase.h"

namespace zolt {

class GeUnit;

/// Open from second 30 to 45 of a peach-forest match: the player chooses the point at which the hero
/// respawns, or follows the leader of the camp. The choices of the camp's players are shown as portraits on
/// the points.
class UISelectRelivePoint : public UIBase
{
public:
    void OnInit() override;
    void OnInitAfter() override;
    void OnUpdate(float) override;

private:
    static constexpr size_t kSlots = 3;

    /// A portrait on a point.
    struct SelectPointItemUI : UIView
    {
        Ref<host::Image> head = Child("bg/head");
    };
    /// A player in the bar of portraits.
    struct SlotView : UIView
    {
        std::string number;
        Ref<host::Node> item = Child("HeroItem_" + number);
        Ref<host::Image> headIcon = Child("HeroItem_" + number + "/HeroHead");
        Ref<host::Image> headIconBg = Child("HeroItemBg_" + number);
        Ref<host::Image> doneMask = Child("HeroItem_" + number + "/Mask");
        Ref<host::Image> doneMark = Child("SelectOk_" + number);
        Ref<host::Image> choosingMark = Child("SelectOk_" + number + "/SelectIng");

        void SetUsed(bool isUsed) const;
        void SetDone(bool isDone) const;
    };
    struct Slot
    {
        SlotView view;
        SelectPointItemUI marker;
        int seat = -1;
    };
    struct View : UIView
    {
        Ref<host::Node> bg = Child("Bg");
        Ref<host::Node> clickBg = Child("ClickBg");
        Ref<host::Text> title = Child("Bg/TitleTime");
        Ref<host::Node> leaderSelectTitle = Child("Bg/LeaderSelectTitle");
        ButtonView ok = Child("Bg/BtnOk");
        ButtonView follow = Child("Bg/Follow");
        Ref<host::Node> markerModel = Child("Bg/PointItemHead").Hidden();
        Ref<host::Node> points = Child("Bg/Point");
    };

    void MakeSlots();
    void BindPoints();
    SelectPointItemUI MakeMarker() const;
    void SetOpen(bool isOpen) const;
    void OnAddUnit(GeUnit& unit);

    void OnClickPoint(int point);
    void OnClickOk();
    void OnClickFollow();
    /// Disables the buttons, and hides all points but the given one.
    void EndChoosing(int keptPoint) const;

    void UpdateSelectPoint(int seat, int point);
    void ShowChoice(int seat, const GeUnit& hero, int point);
    int PointCount() const { return static_cast<int>(m_pointTrans.size()); }

    View m_view;
    std::array<Slot, kSlots> m_slots; // the leader's slot comes first
    std::vector<Ref<host::Image>> m_pointTrans;
    SelectPointItemUI m_selfClickPoint; // the point that the player has tapped
    ZString m_title{20};
    int m_campSize = -1; // unknown: the window has nothing to offer
    int m_tappedPoint = -1;
    int m_leaderSelectPoint = -1;
    bool m_isFollowing = false;
};

} // namespace zolt
