#pragma once

#include "hud/skills/UISkillSubPanel.h"

namespace zolt {

/// The skills and items of the watched hero. They follow the same events as the player's own, but can't be
/// moved.
class UIWatchSkillItemSubPanel : public UISkillSubPanel
{
public:
    void UpdateSort(int sort) override;

    std::unique_ptr<UISkillSubPanelView> NewUISkillSubPanelView() override;
    UISkillButton* AddComponentByType(const SkillTable& table, UiPosition arrayIndex) override;
    UIItemButton* GetItemButton(LogicSlot index) override;
    UISkillButton_ItemSwap* GetSkillBtnItemSwap(UiPosition index) override;
    bool IsItemBeiDong(const SkillTable&) const override { return false; }
    void RigestItemOnSwitchSwapState(SwapGesture& button) override { button.listeners = {}; }
};

} // namespace zolt
