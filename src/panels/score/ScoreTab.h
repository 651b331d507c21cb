#pragma once

#include "feed/race/GeRacePlayerData.h"
#include "panels/score/ScorePlacing.h"
#include "panels/score/ScoreRows.h"

#include <memory>

namespace zolt {

/// One tab of the scoreboard, with one row per seat: either one list with two sides, or two lists with one
/// group per camp. Rows are created when they are first needed, and stay.
class ScoreTab
{
public:
    using Row = UIItemHeroPropertyBase;

    template<class RowType>
    static std::unique_ptr<Row> Make(host::Node& root, int seat)
    {
        return std::make_unique<RowType>(root, seat);
    }

    struct Plan
    {
        Ref<host::Node> panel, rowModel;
        std::unique_ptr<Row> (*makeRow)(host::Node&, int seat) = nullptr;
        bool isOneScrollview = true;
        Handler<int> onRowClick; // with the seat
    };
    void Init(Plan plan);

    void SetActive(bool isActive) const { m_plan.panel->SetActive(isActive); }
    void ScrollToStart() const;
    /// The titles of the two sides. The own side's is blue.
    void SetTitles(std::string_view left, std::string_view right, bool isOwnLeft) const;

    /// The row of a seat, or null.
    Row* Find(int seat) const
    {
        return Seats::CheckId(seat) ? m_rows[static_cast<size_t>(seat)].get() : nullptr;
    }
    Row& FindOrAdd(int seat);
    void Sort(SortBtnStateType ordering) const;
    void OnUpdate(float deltaTime) const;

private:
    struct TitleView : UIView
    {
        std::array<Ref<host::Node>, kScoreGroups> grounds = Children("Bg_{0}");
        Ref<host::Text> text = Child("Txt_Country");

        void Show(int camp, std::string_view title) const;
    };
    struct View : UIView
    {
        Ref<host::Node> sides = Child("OneScrollView");
        Ref<host::RectTransform> lines = Child("OneScrollView/Viewport/Content");
        Ref<host::Node> lineModel = Child("OneScrollView/ItemContainer").Hidden();
        TitleView leftTitle = Child("OneScrollView/TitleContainer/TitleLeft");
        TitleView rightTitle = Child("OneScrollView/TitleContainer/TitleRight");
        Ref<host::Node> camps = Child("TwoScrollView");
        Ref<host::RectTransform> leftGroups = Child("TwoScrollView/LeftScrollView/Viewport/Content");
        Ref<host::RectTransform> rightGroups = Child("TwoScrollView/RightScrollView/Viewport/Content");
        Ref<host::Node> groupModel = Child("TwoScrollView/Container").Hidden();
    };

    void MakeGroups();
    void PutOnSide(const RowPlace& place) const;
    void PutInCamp(const RowPlace& place) const;

    Plan m_plan;
    View m_view;
    std::vector<Ref<host::Node>> m_containers; // lines or groups, inactive until they get a row
    std::array<std::unique_ptr<Row>, Seats::kSeats> m_rows;
};

} // namespace zolt
