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

    Ref<RectTransform> rowTemplate; // kept inactive
    float spacing = 0;

    /// Shows the content of an index on a row, each time that the row comes into view.
    Handler<Node&, int> fill;

    int Count() const { return static_cast<int>(m_heights.size()); }
    void SetCount(int count);
    /// Fills the rows in view again.
    void Refill();

    int FirstVisible() const { return m_rows.empty() ? 0 : m_rows.front().index; }
    int VisibleCount() const { return static_cast<int>(m_rows.size()); }

    /// 0 with the first row at the top of the view, 1 with the last one at its bottom; less or more while
    /// the list is pulled past its end.
    float RowPosition() const;
    void SetRowPosition(float share);
    void ShowEnd() { SetRowPosition(1); }

    void OnEnable() override;
    void OnLateFrame() override;
    void OnRectChanged() override { m_isOld = true; }

private:
    struct Row
    {
        RectTransform* rect;
        int index;
    };

    float Scrolled() const { return content->AnchoredPosition().y; }
    float Hidden() const;
    float& HeightOf(int index) { return m_heights[static_cast<size_t>(index)]; }
    void FitContent();
    void ShowRows();
    void TakeRows(int first, int end);
    RectTransform& NewRow();
    float Measure(const Row& row);

    std::vector<float> m_heights; // the template's, until a row was shown
    std::vector<Row> m_rows;      // in view, from the top
    std::vector<RectTransform*> m_spareRows;
    bool m_isOld = true;
    float m_shownAt = 0;
};

} // namespace zolt::host
