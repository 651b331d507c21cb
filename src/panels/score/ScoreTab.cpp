#include "panels/score/ScoreTab.h"

#include "feed/model/MatchFacts.h"
#include "host/ui/LayoutGroups.h"
#include "tables/texts/TableTexts.h"
#include "ui/touch/EventTriggerListener.h"
#include "ui/windows/UIView.h"

namespace zolt {

namespace {

constexpr float kPosYSpace = 2;

/// A layout element says how high its node has to be. Without one, the template's size counts.
float HeightOf(const host::RectTransform& rect)
{
    const auto* element = rect.Owner().Get<host::LayoutElement>();
    return element && element->MinSize().y >= 0 ? element->MinSize().y : rect.Size().y;
}

/// Works in lists that control the heights of their items, and in those that don't.
void SetHeight(host::Node& item, float height)
{
    auto& element = item.GetOrAdd<host::LayoutElement>();
    element.SetMinSize({element.MinSize().x, height});
    item.GetOrAdd<host::RectTransform>().SetSize(host::Axis::Vertical, height);
}

} // namespace

void ScoreTab::TitleView::Show(int camp, std::string_view title) const
{
    for (size_t i = 0; i < grounds.size(); ++i)
        grounds[i]->SetActive(camp == static_cast<int>(i) + 1);
    text->SetText(title);
}

void ScoreTab::Init(Plan plan)
{
    m_plan = std::move(plan);
    m_view = BindView<View>(*m_plan.panel);
    m_view.sides->SetActive(m_plan.isOneScrollview);
    m_view.camps->SetActive(!m_plan.isOneScrollview);
    if (!m_plan.isOneScrollview) return MakeGroups();
    for (int line = 0; line < kScoreLines; ++line)
        m_containers.push_back(&m_view.lineModel->Clone(&m_view.lines->Owner()));
}

void ScoreTab::MakeGroups()
{
    constexpr std::string_view kNames[kScoreGroups] = {"LR764", "LR765", "LR766", "LR767"};
    for (int camp = 1; camp <= kScoreGroups; ++camp) {
        host::Node& group =
            m_view.groupModel->Clone(&(camp <= 2 ? m_view.leftGroups : m_view.rightGroups)->Owner());
        BindView<TitleView>(ChildOf(group, "Title")).Show(camp, GetText(kNames[camp - 1]));
        m_containers.push_back(&group);
    }
}

void ScoreTab::ScrollToStart() const
{
    for (const auto& content : {m_view.lines, m_view.leftGroups, m_view.rightGroups})
        content->SetAnchoredPosition({});
}

void ScoreTab::SetTitles(std::string_view left, std::string_view right, bool isOwnLeft) const
{
    m_view.leftTitle.Show(isOwnLeft ? SRPC_CAMPA : SRPC_CAMPB, left);
    m_view.rightTitle.Show(isOwnLeft ? SRPC_CAMPB : SRPC_CAMPA, right);
}

ScoreTab::Row& ScoreTab::FindOrAdd(int seat)
{
    std::unique_ptr<Row>& row = m_rows.at(static_cast<size_t>(seat));
    if (row) return *row;
    // The row is invisible until it gets a place, because the model of a line is inactive.
    host::Node& node = m_plan.rowModel->Clone(m_view.lineModel.Get());
    node.SetName(Format("Seat_{0}", seat));
    PointClickListener::Get(node).onClick = [onClick = m_plan.onRowClick, seat](host::Node&) {
        onClick(seat);
    };
    row = m_plan.makeRow(node, seat);
    return *row;
}

void ScoreTab::Sort(SortBtnStateType ordering) const
{
    std::vector<Standing> standings;
    for (const auto& row : m_rows)
        if (row) standings.push_back({row->Index, row->Camp, RaceData().GetPlayerAllGold(row->Index)});

    const bool hasSides = m_plan.isOneScrollview;
    for (const RowPlace& place : (hasSides ? PlaceOnSides : PlaceInCamps)(std::move(standings), ordering))
        hasSides ? PutOnSide(place) : PutInCamp(place);
}

void ScoreTab::PutOnSide(const RowPlace& place) const
{
    host::Node& line = *m_containers[static_cast<size_t>(place.line)];
    host::RectTransform& row = Find(place.seat)->Rect();
    row.Owner().SetParent(&ChildOf(line, place.group == 0 ? "Left" : "Right"), false);
    row.SetAnchoredPosition({});
    line.SetActive(true);
}

void ScoreTab::PutInCamp(const RowPlace& place) const
{
    host::Node& group = *m_containers[static_cast<size_t>(place.group)];
    const auto& title = ChildOf<host::RectTransform>(group, "Title");
    host::RectTransform& row = Find(place.seat)->Rect();
    const float step = HeightOf(row) + kPosYSpace;
    const float top = HeightOf(title) + kPosYSpace + static_cast<float>(place.line) * step;
    row.Owner().SetParent(&group, false);
    row.SetAnchoredPosition({0, -top});
    SetHeight(group, top + step);
    group.SetActive(true);
}

void ScoreTab::OnUpdate(float deltaTime) const
{
    for (const auto& row : m_rows)
        if (row) row->OnUpdate(deltaTime);
}

} // namespace zolt
