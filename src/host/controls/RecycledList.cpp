#include "host/controls/RecycledList.h"

#include "host/ui/Layout.h"

#include <algorithm>
#include <numeric>
#include <utility>

namespace zolt::host {

void RecycledList::Describe(ComponentType& type)
{
    ScrollView::Describe(type);
    type.Add<&RecycledList::rowTemplate>("rowTemplate").Add<&RecycledList::spacing>("spacing");
}

void RecycledList::SetCount(int count)
{
    constexpr float kLeastGuess = 10; // otherwise all rows would fit into the view at first
    const float guess = std::max(rowTemplate ? rowTemplate->Size().y : 0, kLeastGuess);
    m_heights.resize(static_cast<size_t>(std::max(count, 0)), guess);
    m_isOld = true;
    if (content) FitContent();
}

void RecycledList::Refill()
{
    for (const Row& row : std::exchange(m_rows, {}))
        Spare(row);
    ShowRows();
}

float RecycledList::Hidden() const { return std::max(content->Size().y - View().Size().y, 0.0f); }

float RecycledList::RowPosition() const { return content && Hidden() > 0 ? Scrolled() / Hidden() : 0; }

void RecycledList::SetRowPosition(float share)
{
    if (!content) return;
    // Rows that come into view may be higher than assumed.
    constexpr int kMostRounds = 4;
    float place = -1;
    for (int i = 0; i < kMostRounds && place != share * Hidden(); ++i) {
        place = share * Hidden();
        ShiftContent({0, place - Scrolled()});
        ShowRows();
    }
}

void RecycledList::OnEnable()
{
    ScrollView::OnEnable();
    if (rowTemplate) rowTemplate->Owner().SetActive(false);
    m_isOld = true; // rows have no layout while they are inactive
}

void RecycledList::OnLateFrame()
{
    ScrollView::OnLateFrame();
    if (content && (m_isOld || Scrolled() != m_shownAt)) ShowRows();
}

/// Makes the content as high as all rows together, and fixes it at the top of the view.
void RecycledList::FitContent()
{
    const float rows = std::accumulate(m_heights.begin(), m_heights.end(), 0.0f);
    const float gaps = spacing * static_cast<float>(std::max(Count() - 1, 0));
    const bool hangs = content->Pivot().y == 1 && content->AnchorMin().y == 1;
    if (!hangs) content->SetFromEdge(Axis::Vertical, true, 0, 0);
    if (!hangs) content->SetPivot({content->Pivot().x, 1});
    content->SetSize(Axis::Vertical, rows + gaps);
}

void RecycledList::ShowRows()
{
    if (!content || !rowTemplate) return;
    constexpr int kMostRounds = 4; // new heights may bring further rows into view
    bool isSettled = false;
    for (int round = 0; round < kMostRounds && !isSettled; ++round) {
        FitContent();
        const float viewEnd = Scrolled() + View().Size().y;
        int first = 0;
        float top = 0;
        while (first < Count() - 1 && top + HeightOf(first) <= Scrolled())
            top += HeightOf(first++) + spacing;
        int end = first;
        for (float place = top; end < Count() && place < viewEnd; ++end)
            place += HeightOf(end) + spacing;

        TakeRows(first, end);
        isSettled = true;
        for (const Row& row : m_rows) {
            if (row.index >= Count()) { // the list was shortened while its rows were filled
                isSettled = false;
                break;
            }
            if (const float change = Measure(row); change != 0) {
                isSettled = false;
                // The visible rows keep their place when a row above them is higher than assumed.
                if (top < Scrolled()) ShiftContent({0, change});
            }
            if (row.rect) row.rect->SetFromEdge(Axis::Vertical, true, top, HeightOf(row.index));
            top += HeightOf(row.index) + spacing;
        }
    }
    m_isOld = false;
    m_shownAt = Scrolled();
}

/// Keeps the rows that stay in view, and fills others for the new indices.
void RecycledList::TakeRows(int first, int end)
{
    const std::vector<Row> before = std::exchange(m_rows, {});
    for (const Row& row : before)
        if (row.index < first || row.index >= end) Spare(row);
    for (int index = first; index < end; ++index) {
        const auto stays = std::find_if(before.begin(), before.end(),
                                        [index](const Row& row) { return row.index == index && row.rect; });
        if (stays != before.end()) {
            m_rows.push_back(*stays);
            continue;
        }
        RectTransform& rect = NewRow();
        m_rows.push_back({&rect, index});
        fill(rect.Owner(), index);
    }
}

void RecycledList::Spare(const Row& row)
{
    if (!row.rect) return;
    row.rect->Owner().SetActive(false);
    m_spareRows.push_back(row.rect);
}

RectTransform& RecycledList::NewRow()
{
    std::erase(m_spareRows, nullptr);
    if (m_spareRows.empty()) {
        Node& made = rowTemplate->Owner().Clone(&content->Owner());
        m_spareRows.push_back(made.GetRect());
    }
    RectTransform& row = *m_spareRows.back();
    m_spareRows.pop_back();
    row.Owner().SetActive(true);
    return row;
}

/// Measures the height of a row, and returns how much higher it is than assumed.
float RecycledList::Measure(const Row& row)
{
    if (!row.rect) return 0; // destroyed while the rows were filled
    RebuildLayout(*row.rect);
    const float change = row.rect->Size().y - HeightOf(row.index);
    HeightOf(row.index) += change;
    return change;
}

} // namespace zolt::host
