#include "panels/spectator/UIWatchSkillItemSubPanel.h"

#include "core/log/Q7Debug.h"
#include "host/ui/Canvas.h"
#include "panels/spectator/WatchButtons.h"
#include "tables/rows/SkillTable.h"
#include "ui/helpers/RenderOrder.h"

namespace zolt {

namespace {

class UIWatchSkillSubPanelView : public UISkillSubPanelView
{
public:
    using UISkillSubPanelView::UISkillSubPanelView;

    void InitItemButtonCachePosArray() override { InitSlots<UIWatchItemSlot>(); }
};

} // namespace

void UIWatchSkillItemSubPanel::UpdateSort(int sort)
{
    RenderSort = EffectOrder(sort);
    if (auto* canvas = Owner().Get<host::Canvas>()) canvas->sortingOrder = RenderSort;
}

std::unique_ptr<UISkillSubPanelView> UIWatchSkillItemSubPanel::NewUISkillSubPanelView()
{
    return std::make_unique<UIWatchSkillSubPanelView>(Owner());
}

UISkillButton* UIWatchSkillItemSubPanel::AddComponentByType(const SkillTable& table, UiPosition arrayIndex)
{
    host::Node* node = View().GetSkillBtnObj(arrayIndex);
    if (!node) {
        Q7Debug::Log(Format(
            "UIWatchSkillItemSubPanel AddComponentByType, SkillTable UIShowPos do not find, arrayIndex : {0}",
            arrayIndex));
        return nullptr;
    }
    if (UISkillButtonBase::GetUIOperatorType(table) == SKILL_OPERATETYPE_KAIGUAN)
        return &node->GetOrAdd<UIWatchSkillButtonSwitch>();
    return &node->GetOrAdd<UIWatchSkillButton>();
}

UIItemButton* UIWatchSkillItemSubPanel::GetItemButton(LogicSlot index)
{
    return View().GetItem<UIWatchItemButton>(index);
}

UISkillButton_ItemSwap* UIWatchSkillItemSubPanel::GetSkillBtnItemSwap(UiPosition index)
{
    return View().GetItem<UIWatch_ItemSwap>(index);
}

} // namespace zolt
