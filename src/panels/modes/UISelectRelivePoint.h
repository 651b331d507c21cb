#pragma once

#include "base/text/ZString.h"
#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "ui/windows/UIBase.h"

namespace zolt {

class GeUnit;

/// From second 30 to 45 of a peach-forest match: the player picks the point where the hero comes back to
/// life, or follows the leader of the camp. Each choice of the camp puts a portrait on its point.
class UISelectRelivePoint : public UIBase
{
public:
    void OnInit() override;
    void OnInitAfter() override;
    void OnUpdate(float) override;

private:
    static constexpr size_t kSlots = 3;

    /// A portrait that stands on a point.
    struct SelectPointItemUI : UIView
    {
        Ref<host::Image> mHead = Child("bg/head");
    };
    /// A player in the bar of portraits.
    struct SlotView : UIView
    {
        std::string number;
        Ref<host::Node> item = Child("HeroItem_" + number);
        Ref<host::Image> headIcon = Child("HeroItem_" + number + "/HeroHead");
        Ref<host::Image> headIconBg = Child("HeroItemBg_" + number);
        Ref<host::Image> selectOk = Child("HeroItem_" + number + "/Mask");
        Ref<host::Image> doneMark = Child("SelectOk_" + number);
        Ref<host::Image> selectIng = Child("SelectOk_" + number + "/SelectIng");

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
        Ref<host::Image> btnOk = Child("Bg/BtnOk");
        Ref<host::Image> follow = Child("Bg/Follow");
        Ref<host::Node> pointGo = Child("Bg/PointItemHead");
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
    /// Only the given point stays in sight.
    void EndChoosing(int keptPoint) const;

    void UpdateSelectPoint(int seat, int point);
    void ShowChoice(int seat, const GeUnit& hero, int point);
    int PointCount() const { return static_cast<int>(m_pointTrans.size()); }

    View m_view;
    std::array<Slot, kSlots> m_slots; // the leader's comes first
    std::vector<Ref<host::Image>> m_pointTrans;
    SelectPointItemUI m_selfClickPoint; // where the player has tapped
    ZString m_title{20};
    std::optional<int> m_campSize;
    int m_tappedPoint = -1;
    int m_leaderSelectPoint = -1;
    int m_playerOk = 0; // portraits on points
    bool m_isFollowing = false;
};

} // namespace zolt
