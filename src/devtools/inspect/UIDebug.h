#pragma once

#include "base/math/IDGen.h"
#include "devtools/inspect/TreeView.h"
#include "host/controls/Button.h"
#include "host/controls/ScrollView.h"
#include "host/controls/Toggle.h"
#include "ui/windows/UIBase.h"

namespace zolt {

/// Shows the nodes of the scenes as two trees: the roots, and the nodes below the selected root. A check box
/// activates and deactivates its node.
class UIDebug : public UIBase
{
public:
    /// Opens the only window of this class, which belongs to no match.
    static UIDebug& Open();

    void OnInit() override;
    void OnShow() override;
    void OnHide() override;

private:
    static constexpr int kMaxDepth = 3;

    struct View : UIView
    {
        Ref<host::Button> close = Child("Btn_Close");
        Ref<host::Toggle> showsTrees = Child("Toggle_GameObjectsTree");
        Ref<host::Toggle> showsList = Child("Toggle_GameObjectsShowHide");

        Ref<host::Node> trees = Child("GO_Tree");
        Ref<TreeViewControl> rootTree = Child("TreeView_AllRootGO");
        Ref<TreeViewControl> nodeTree = Child("TreeView_AllGO");

        Ref<host::Node> list = Child("GO_MainGameObjects");
        Ref<host::ScrollView> scrollView = Child("Scroll View");
        Ref<host::Node> rowTemplate = Child("EnabledTemplate");
    };

    TreeViewData RecordOf(host::Node& node, int parentID);
    void GenTreeViewData(host::Node& node, int parentID, std::vector<TreeViewData>& records, int depth);
    void OnClickRoot(host::Node& item, const TreeViewData& data);
    void ShowList(bool isShown);

    View m_view;
    SimpIDGenInt m_ids;
    std::vector<Ref<host::Node>> m_switchedNodes;
};

} // namespace zolt
