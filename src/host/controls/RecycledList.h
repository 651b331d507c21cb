#pragma once

#include "host/controls/ScrollView.h"

#include <vector>

namespace zolt::host {

/// A vertical list of any length that has nodes only for the rows in view. Rows are copies of a template and
/// may differ in height; the fill handler gives them their content.
class RecycledList : public ScrollView
{
public:
    static void Describe(ComponentType& type);

    Ref<RectTransform> rowTemplate; // hidden by the list
    float spacing = 0;

    /// Called each time that a row comes into view, to show the content with this index on it.
    Handler<Node&, int> fill;

    int Count() const { return static_cast<int>(m_heights.size()); }
    void SetCount(int count);
    /// Calls `fill` again for all rows in view.
    void Refill();

    int FirstVisible() const { return m_rows.empty() ? 0 : m_rows.front().index; }
    int VisibleCount() const { return static_cast<int>(m_rows.size()); }

    /// 0 when the first row is at the top of the view, 1 when the last one is at its bottom; less than 0 or
    /// more than 1 while the list is pulled past its end.
    float RowPosition() const;
    void SetRowPosition(float share);
    void ShowEnd() { SetRowPosition(1); }

    void OnEnable() override;
    void OnLateFrame() override;
    void OnRectChanged() override { m_isOld = true; }

private:
    struct Row
    {
        Ref<RectTransform> rect; // scripts may destroy it
        int index;
    };

    float Scrolled() const { return content->AnchoredPosition().y; }
    float Hidden() const;
    float& HeightOf(int index) { return m_heights[static_cast<size_t>(index)]; }
    void FitContent();
    void ShowRows();
    void TakeRows(int first, int end);
    void Spare(const Row& row);
    RectTransform& NewRow();
    float Measure(const Row& row);

    std::vector<float> m_heights; // the template's height for rows that weren't shown yet
    std::vector<Row> m_rows;      // in view, from the top
    std::vector<Ref<RectTransform>> m_spareRows;
    bool m_isOld = true;
    float m_shownAt = 0;
};

} // namespace zolt::host
