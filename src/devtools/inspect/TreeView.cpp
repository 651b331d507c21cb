/*
 * Turns a flat list of records into rows, and places the rows by hand. GenerateTreeView clones the
 * template once per record and links each row to its parent; RefreshTreeView has to follow,
 * because generating sets no positions. Clicks and check box changes go from a row to its
 * Controler, which uses the row's index to find the record and passes it to the handler. Data must
 * therefore stay in step with the rows until they are generated again.
 */
#include "devtools/inspect/TreeView.h"

#include "base/helpers/ScopedValue.h"
#include "host/controls/Button.h"
#include "host/controls/ScrollView.h"
#include "host/controls/Toggle.h"
#include "host/ui/TextGraphic.h"
#include "ui/windows/UIView.h"

namespace zolt {

namespace {

struct ItemView : UIView
{
    Ref<host::Button> arrow = Child("ContextButton");
    Ref<host::Button> button = Child("TreeViewButton");
    Ref<host::Toggle> toggle = Child("TreeViewToggle");
    Ref<host::TextGraphic> text = Child("TreeViewText");
};

ItemView ViewOf(const TreeViewItem& item) { return BindView<ItemView>(item.Owner()); }

} // namespace

void TreeViewItem::Describe(host::ComponentType& type)
{
    type.Add<&TreeViewItem::Controler>("Controler").Add<&TreeViewItem::IsExpanding>("IsExpanding");
}

void TreeViewItem::OnCreate()
{
    const ItemView view = ViewOf(*this);
    view.arrow->onClick.Add(bind<&TreeViewItem::ContextButtonClick>(this));
    // The index is read at the time of the click and not captured here, because GenerateTreeView
    // sets it only after the row has been cloned.
    view.button->onClick.Add({this, [this] { Controler->ClickItem(Owner(), index); }});
    view.toggle->onValueChanged.Add(
        {this, [this](bool isOn) { Controler->ToggleItem(Owner(), index, isOn); }});
}

void TreeViewItem::Show(const TreeViewData& data)
{
    const ItemView view = ViewOf(*this);
    view.toggle->Set(data.IsOn, false);
    view.text->SetText(data.Name);
    view.arrow->Owner().SetActive(false); // until it has a child
}

void TreeViewItem::AddChildren(TreeViewItem& child)
{
    child.m_parent = this;
    // The level is taken from the parent at this moment, so the parent must already have its own:
    // a child of a row at level 1 gets 2.
    child.m_hierarchy = m_hierarchy + 1;
    m_children.push_back(&child);
    ViewOf(*this).arrow->Owner().SetActive(true);
}

void TreeViewItem::RemoveChildren(const TreeViewItem& child) { std::erase(m_children, &child); }

void TreeViewItem::ContextButtonClick()
{
    IsExpanding = !IsExpanding;
    ViewOf(*this).arrow->Owner().SetLocalDegrees({0, 0, IsExpanding ? 0.f : 90.f});
    ChangeChildren(IsExpanding);
    Controler->RefreshTreeView();
}

void TreeViewItem::ChangeChildren(bool areShown) const
{
    // The rows all hang under TreeItems and not under each other, so hiding a row doesn't hide
    // those below it, and the call has to descend. A folded child stops the descent and keeps its
    // state: if A contains a folded B, unfolding A shows B but not the children of B.
    for (const Ref<TreeViewItem>& child : m_children) {
        child->Owner().SetActive(areShown);
        if (child->IsExpanding) child->ChangeChildren(areShown);
    }
}

std::string TreeViewItem::Label() const { return ViewOf(*this).text->GetText(); }

bool TreeViewItem::IsChecked() const { return ViewOf(*this).toggle->IsOn(); }

void TreeViewControl::Describe(host::ComponentType& type)
{
    using C = TreeViewControl;
    type.Add<&C::Template>("Template").Add<&C::TreeItems>("TreeItems");
    type.Add<&C::VerticalItemSpace>("VerticalItemSpace").Add<&C::HorizontalItemSpace>("HorizontalItemSpace");
    type.Add<&C::ItemWidth>("ItemWidth").Add<&C::ItemHeight>("ItemHeight");
}

void TreeViewControl::GenerateTreeView()
{
    DestroyItems();
    for (size_t i = 0; i < Data.size(); ++i) {
        const TreeViewData& data = Data[i];
        const bool isTop = data.ParentID == TreeViewData::kTop;
        // The map was emptied above, so it holds just the parents made earlier in this loop. A
        // record placed before its parent would not find it.
        TreeViewItem* parent = isTop ? nullptr : m_treeViewItems.At(data.ParentID).Get();

        host::Node& node = Template->Clone(TreeItems.Get());
        node.SetName("TreeViewItem");
        TreeViewItem& item = need(node.Get<TreeViewItem>(), "item of a tree");
        item.index = i;
        item.Show(data);
        if (parent) parent->AddChildren(item);
        // The parent's visibility was settled in an earlier pass, so looking one level up is
        // enough. With a template that starts folded, only the top rows are visible at first.
        node.SetActive(!parent || (parent->IsExpanding && parent->Owner().IsActive()));
        m_treeViewItems[data.SelfID] = &item;
    }
}

void TreeViewControl::RefreshTreeView()
{
    // The running position and the deepest level are members, so a nested call would reset them
    // halfway through the layout. It returns without doing anything instead.
    if (m_isRefreshing) return;
    const ScopedValue refreshing(m_isRefreshing, true);
    m_yIndex = m_hierarchy = 0;
    for (const auto& [id, item] : m_treeViewItems)
        if (!item->GetParent() && item->Owner().IsActive()) RefreshTreeViewChild(*item);

    // With the default sizes, three visible rows down to level 2 give a width of 230 + 25 * 2 =
    // 280 and a height of 3 * (35 + 2) = 111.
    const Vector2 size{static_cast<float>(ItemWidth + HorizontalItemSpace * m_hierarchy),
                       static_cast<float>(-m_yIndex)};
    need(Owner().Get<host::ScrollView>(), "scroll view of a tree").content->SetSizeDelta(size);
}

/// Sets the position of an item, and then of its visible children.
void TreeViewControl::RefreshTreeViewChild(const TreeViewItem& item)
{
    // The vertical position runs downwards from 0, so by default the rows are at 0, -37, -74 and
    // so on.
    item.GetRect().SetAnchoredPosition(
        {static_cast<float>(item.GetHierarchy() * HorizontalItemSpace), static_cast<float>(m_yIndex)});
    m_yIndex -= ItemHeight + VerticalItemSpace;
    m_hierarchy = std::max(m_hierarchy, item.GetHierarchy());
    if (!item.IsExpanding) return;
    for (const Ref<TreeViewItem>& child : item.Children())
        RefreshTreeViewChild(*child);
}

void TreeViewControl::Clear()
{
    DestroyItems();
    Data.clear();
}

void TreeViewControl::DestroyItems()
{
    // The map is emptied first, so code that runs during the destruction finds no old rows in it.
    for (const auto& [id, item] : std::exchange(m_treeViewItems, {}))
        if (item) item->Owner().Destroy();
}

// The listeners get a copy of the record, since they may replace the tree.

void TreeViewControl::ClickItem(host::Node& item, size_t index) const
{
    // If Data has become shorter than it was when the rows were made, at() throws
    // std::out_of_range.
    ClickItemEvent(item, TreeViewData(Data.at(index)));
}

void TreeViewControl::ToggleItem(host::Node& item, size_t index, bool isOn) const
{
    ToggleItemEvent(item, TreeViewData(Data.at(index)), isOn);
}

bool TreeViewControl::ItemIsCheck(std::string_view label) const
{
    for (const auto& [id, item] : m_treeViewItems)
        if (item->Label() == label) return item->IsChecked();
    // An unknown label gives the same answer as an unchecked row.
    return false;
}

std::vector<std::string> TreeViewControl::ItemsIsCheck() const
{
    std::vector<std::string> labels;
    // Rows hidden by folding count too, and a label that several checked rows share is listed once
    // for each.
    for (const auto& [id, item] : m_treeViewItems)
        if (item->IsChecked()) labels.push_back(item->Label());
    return labels;
}

} // namespace zolt
