#pragma once

#include "host/ui/Layout.h"
#include "host/ui/UiComponent.h"

#include <span>
#include <string_view>
#include <vector>

namespace zolt::host {

/// Base of the components whose settings affect the layout.
class LayoutComponent : public UiComponent
{
protected:
    template<class T>
    void Set(T& setting, std::type_identity_t<T> value)
    {
        if (Change(setting, value)) LayoutChanged(GetRect());
    }
};

/// Sets by hand which size its node wants, or keeps the node out of its parent's layout.
class LayoutElement : public LayoutComponent, public LayoutSource
{
public:
    static void Describe(ComponentType& type);

    Vector2 MinSize() const { return m_minSize; }
    Vector2 PreferredSize() const { return m_preferredSize; }
    Vector2 FlexibleSize() const { return m_flexibleSize; }
    bool IgnoresLayout() const { return m_ignoresLayout; }
    void SetMinSize(Vector2 size) { Set(m_minSize, size); }
    void SetPreferredSize(Vector2 size) { Set(m_preferredSize, size); }
    void SetFlexibleSize(Vector2 size) { Set(m_flexibleSize, size); }
    void SetIgnoresLayout(bool ignores) { Set(m_ignoresLayout, ignores); }

    LayoutSize WantedSize(Axis axis) const override;
    int LayoutPriority() const override { return 1; }

    void OnEnable() override { LayoutChanged(GetRect()); }
    void OnDisable() override { LayoutChanged(GetRect()); }

private:
    Vector2 m_minSize{-1, -1};
    Vector2 m_preferredSize{-1, -1};
    Vector2 m_flexibleSize{-1, -1};
    bool m_ignoresLayout = false;
};

/// Gives its rectangle the size that the LayoutSources on its node want.
class SizeFitter : public LayoutComponent
{
public:
    enum class Fit
    {
        Keep,
        Minimum,
        Preferred
    };

    static void Describe(ComponentType& type);

    void SetFit(Axis axis, Fit fit) { Set(FitAlong(axis), fit); }
    void Apply(Axis axis);

    void OnEnable() override;
    void OnDisable() override { GetRect().parts.fitter = nullptr; }

private:
    Fit& FitAlong(Axis axis) { return axis == Axis::Horizontal ? m_horizontal : m_vertical; }

    Fit m_horizontal = Fit::Keep;
    Fit m_vertical = Fit::Keep;
};
std::span<const std::string_view> NamesOf(SizeFitter::Fit);

/// Where content is placed in a larger area.
enum class Alignment
{
    UpperLeft,
    UpperCenter,
    UpperRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    LowerLeft,
    LowerCenter,
    LowerRight
};
std::span<const std::string_view> NamesOf(Alignment);

/// The share of the spare room that is before the content: to the left of it or above it.
constexpr float ShareBefore(Alignment alignment, Axis axis)
{
    const int index = static_cast<int>(alignment);
    return static_cast<float>(axis == Axis::Horizontal ? index % 3 : index / 3) / 2;
}

/// Arranges the active rectangles directly below its node in the order of siblings, from the left and from
/// the top.
class LayoutGroup : public LayoutComponent, public LayoutSource
{
public:
    virtual void Arrange(Axis axis) = 0;

    void OnEnable() override;
    void OnDisable() override;
    void OnChildrenChanged() override { LayoutChanged(GetRect()); }
    void OnRectChanged() override { LayoutChanged(GetRect()); }

protected:
    static void DescribeGroup(ComponentType& type);

    std::vector<RectTransform*> Items() const;
    float Padding(Axis axis) const;
    /// Where content of this size begins, measured from the left or upper edge.
    float StartOf(Axis axis, float contentSize) const;

    Vector4 m_padding; // left, bottom, right, top
    Alignment m_alignment = Alignment::UpperLeft;
};

/// Places the items one after the other along an axis. Items keep their size, unless the group controls it:
/// then they get the size that they want, and share the spare room by their flexible sizes. Across the axis,
/// an item without a wish gets the whole room.
class LinearLayoutGroup : public LayoutGroup
{
public:
    static void Describe(ComponentType& type);

    void SetSpacing(float spacing) { Set(m_spacing, spacing); }
    void SetControlsSize(bool width, bool height)
    {
        Set(m_controlsWidth, width);
        Set(m_controlsHeight, height);
    }

    LayoutSize WantedSize(Axis axis) const override;
    void Arrange(Axis axis) override;

protected:
    explicit LinearLayoutGroup(Axis axis) : m_axis(axis) {}

private:
    bool ControlsSize(Axis axis) const
    {
        return axis == Axis::Horizontal ? m_controlsWidth : m_controlsHeight;
    }
    LayoutSize WantedSizeOfItem(const RectTransform& item, Axis axis) const;

    const Axis m_axis;
    float m_spacing = 0;
    bool m_controlsWidth = false;
    bool m_controlsHeight = false;
};

class HorizontalLayoutGroup : public LinearLayoutGroup
{
public:
    HorizontalLayoutGroup() : LinearLayoutGroup(Axis::Horizontal) {}
};

class VerticalLayoutGroup : public LinearLayoutGroup
{
public:
    VerticalLayoutGroup() : LinearLayoutGroup(Axis::Vertical) {}
};

/// Places the items in cells of one size, row by row.
class GridLayoutGroup : public LayoutGroup
{
public:
    static void Describe(ComponentType& type);

    void SetCellSize(Vector2 size) { Set(m_cellSize, size); }
    void SetSpacing(Vector2 spacing) { Set(m_spacing, spacing); }
    /// With 0 a row has as many cells as fit.
    void SetColumns(int columns) { Set(m_columns, columns); }

    LayoutSize WantedSize(Axis axis) const override;
    void Arrange(Axis axis) override;

private:
    int ColumnCount() const;
    float Extent(Axis axis, int cells) const;

    Vector2 m_cellSize{100, 100};
    Vector2 m_spacing;
    int m_columns = 0;
};

} // namespace zolt::host
