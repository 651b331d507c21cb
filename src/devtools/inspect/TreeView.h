#pragma once

#include "base/Handler.h"
#include "base/containers/OrderedMap.h"
#include "host/ui/UiComponent.h"

#include <any>
#include <string>
#include <vector>

namespace zolt {

class TreeViewControl;

struct TreeViewData
{
    static constexpr int kTop = -1;

    std::string Name;
    int ParentID = kTop;
    int SelfID = 0;
    bool IsOn = false; // the initial state of its check box
    std::any UserData = {};
};

/// A row of a tree. Its children are "ContextButton", the arrow, "TreeViewButton", "TreeViewToggle" and
/// "TreeViewText".
class TreeViewItem : public host::UiComponent
{
public:
    static void Describe(host::ComponentType& type);

    Ref<TreeViewControl> Controler;
    bool IsExpanding = false;
    size_t index = 0; // the index of its record

    void OnCreate() override;
    /// Folds or unfolds the row.
    void ContextButtonClick();

    /// The level in the tree; 0 at the top.
    int GetHierarchy() const { return m_hierarchy; }
    TreeViewItem* GetParent() const { return m_parent.Get(); }
    /// Adds a child, and sets its parent and level.
    void AddChildren(TreeViewItem& child);
    void RemoveChildren(const TreeViewItem& child);
    const std::vector<Ref<TreeViewItem>>& Children() const { return m_children; }

    std::string Label() const;
    bool IsChecked() const;

private:
    friend class TreeViewControl;

    void Show(const TreeViewData& data);
    void ChangeChildren(bool areShown) const;

    int m_hierarchy = 0;
    Ref<TreeViewItem> m_parent;
    std::vector<Ref<TreeViewItem>> m_children;
};

/// Shows records as a foldable tree, in the scroll view of its node.
class TreeViewControl : public host::UiComponent
{
public:
    using ClickItemdelegate = Handler<host::Node&, const TreeViewData&>;
    using ToggleItemdelegate = Handler<host::Node&, const TreeViewData&, bool>;

    static void Describe(host::ComponentType& type);

    std::vector<TreeViewData> Data; // parents before their children
    Ref<host::Node> Template;
    Ref<host::Node> TreeItems; // the parent of the items
    int VerticalItemSpace = 2;
    int HorizontalItemSpace = 25;
    int ItemWidth = 230;
    int ItemHeight = 35;

    ClickItemdelegate ClickItemEvent;
    ToggleItemdelegate ToggleItemEvent;

    /// Creates an item for each record, and removes the old ones.
    void GenerateTreeView();
    /// Updates the positions of the items.
    void RefreshTreeView();
    void Clear();

    void ClickItem(host::Node& item, size_t index) const;
    void ToggleItem(host::Node& item, size_t index, bool isOn) const;

    /// Whether the first item with this label is checked.
    bool ItemIsCheck(std::string_view label) const;
    /// The labels of the checked items.
    std::vector<std::string> ItemsIsCheck() const;

private:
    void DestroyItems();
    void RefreshTreeViewChild(const TreeViewItem& item);

    OrderedMap<int, Ref<TreeViewItem>> m_treeViewItems; // by SelfID
    // Used by the layout
    int m_yIndex = 0;
    int m_hierarchy = 0;
    bool m_isRefreshing = false;
};

} // namespace zolt
