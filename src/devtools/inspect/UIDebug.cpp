/*
 * Shows live nodes through two TreeViewControls. OnShow fills the first with the roots; a click on
 * a root fills the second with the nodes below it. Each record carries a Ref to its node in
 * UserData, and the handlers use it to get from a row back to the node. Both trees are snapshots,
 * so later changes in the scenes appear only after the window is shown or the root is clicked
 * again.
 */
#include "devtools/inspect/UIDebug.h"

#include "host/scene/Scene.h"
#include "host/ui/TextGraphic.h"

namespace zolt {

namespace {

constexpr std::string_view kUiRoot = "UIBase";

/// The rows of the list: a label and the name of a root.
constexpr std::pair<const char*, std::string_view> m_AllGameObjectPath[] = {{"UI", kUiRoot}};

struct OnlyWindow : Singleton<OnlyWindow>
{
    UIDebug window;
};

/// Also finds an inactive root, which could not be activated again otherwise.
host::Node* FindRoot(std::string_view name)
{
    for (const auto& scene : host::Scenes::All())
        if (host::Node* root = scene->FindRoot(name)) return root;
    return nullptr;
}

/// The UI's root, then the active ones. The others are mostly free copies in pools.
std::vector<host::Node*> RootsOfInterest()
{
    std::vector<host::Node*> roots;
    // FindRoot lists the UI's root even while it is inactive. The name test in the loop below then
    // keeps it from appearing twice.
    if (host::Node* ui = FindRoot(kUiRoot)) roots.push_back(ui);
    for (const auto& scene : host::Scenes::All())
        for (const auto& root : scene->Roots())
            if (root->IsActive() && !root->isHidden && root->Name() != kUiRoot) roots.push_back(root.get());
    return roots;
}

host::Node* NodeOf(const TreeViewData& data)
{
    // The pointer form of any_cast gives null instead of throwing when the record holds no node.
    // That is the case for the "AllRootGameObject" row, so clicking or switching it does nothing.
    const auto* node = std::any_cast<Ref<host::Node>>(&data.UserData);
    return node ? node->Get() : nullptr;
}

void SwitchNode(host::Node&, const TreeViewData& data, bool isOn)
{
    if (host::Node* node = NodeOf(data)) node->SetActive(isOn);
}

void Fill(TreeViewControl& tree, std::vector<TreeViewData> records)
{
    tree.Data = std::move(records);
    tree.GenerateTreeView();
    tree.RefreshTreeView();
}

} // namespace

UIDebug& UIDebug::Open()
{
    UIDebug& window = OnlyWindow::Instance().window;
    // The node is cloned only while the window has none; otherwise the existing one is shown
    // again.
    if (!window.gameObject) {
        host::Node& node = need(Common::CloneTemplate("UI/UICommon/UIDebug"), "template of the hierarchy");
        node.SurviveSceneLoads();
        window.Init(node);
    }
    window.Show();
    return window;
}

void UIDebug::OnInit()
{
    Bind(m_view);
    m_view.close->onClick.Add(bind<&UIDebug::Hide>(this));
    m_view.showsList->onValueChanged.Add(bind<&UIDebug::ShowList>(this));
    m_view.showsTrees->onValueChanged.Add({this, [this](bool isOn) { m_view.trees->SetActive(isOn); }});
    m_view.rootTree->ClickItemEvent = bind<&UIDebug::OnClickRoot>(this);
    m_view.rootTree->ToggleItemEvent = &SwitchNode;
    m_view.nodeTree->ToggleItemEvent = &SwitchNode;
}

void UIDebug::OnShow()
{
    const int top = m_ids.NextFreeID();
    std::vector<TreeViewData> records{{.Name = "AllRootGameObject", .SelfID = top, .IsOn = true}};
    for (host::Node* root : RootsOfInterest())
        records.push_back(RecordOf(*root, top));
    Fill(*m_view.rootTree, std::move(records));
}

void UIDebug::OnHide()
{
    // The second tree then stays empty after reopening until a root is clicked.
    m_view.rootTree->Clear();
    m_view.nodeTree->Clear();
}

TreeViewData UIDebug::RecordOf(host::Node& node, int parentID)
{
    return {node.Name(), parentID, m_ids.NextFreeID(), node.IsActive(), Ref<host::Node>(&node)};
}

void UIDebug::GenTreeViewData(host::Node& node, int parentID, std::vector<TreeViewData>& records, int depth)
{
    // The root has depth 0, so with a limit of 3 the tree shows the root and three levels below
    // it.
    if (depth > kMaxDepth) return;
    // The id is copied out before the recursion, which can reallocate the vector. Adding the node
    // ahead of its children gives the order that GenerateTreeView needs.
    const int id = records.emplace_back(RecordOf(node, parentID)).SelfID;
    for (host::Node* child : node.Children())
        GenTreeViewData(*child, id, records, depth + 1);
}

void UIDebug::OnClickRoot(host::Node&, const TreeViewData& data)
{
    host::Node* root = NodeOf(data);
    if (!root) return;
    std::vector<TreeViewData> records;
    GenTreeViewData(*root, TreeViewData::kTop, records, 0);
    Fill(*m_view.nodeTree, std::move(records));
}

void UIDebug::ShowList(bool isShown)
{
    m_view.list->SetActive(isShown);
    if (!isShown) return;
    // The rows are made again each time the list is shown, so that the check boxes start from the
    // current state of the roots.
    for (const Ref<host::Node>& row : std::exchange(m_switchedNodes, {}))
        if (row) row->Destroy();

    for (const auto& [label, name] : m_AllGameObjectPath) {
        const Ref<host::Node> node = FindRoot(name);
        // A root that isn't in the scenes now gets no row.
        if (!node) continue;
        host::Node& row = m_view.rowTemplate->Clone(&m_view.scrollView->content->Owner());
        row.SetActive(true);
        host::Toggle& toggle = need(row.Get<host::Toggle>(), "check box of a row");
        toggle.Set(node->IsActive(), false);
        toggle.onValueChanged.Add({node.Get(), [node](bool isOn) { node->SetActive(isOn); }});
        need(row.GetInChildren<host::TextGraphic>(), "label of a row").SetText(label);
        m_switchedNodes.push_back(&row);
    }
}

} // namespace zolt
