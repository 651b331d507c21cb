#pragma once

#include "hud/skills/SkillPoints.h"
#include "hud/skills/UISkillPanelView.h"
#include "match/registry/UnitAreas.h"
#include "ui/windows/UIBase.h"

namespace zolt {

/// The window with all buttons for fighting. It creates the operates of a match and ends them.
class UISkillPanel : public UIBase
{
public:
    SkillPoints Points;
    // The enemy heroes near the player's
    const std::shared_ptr<RefreshUnitInAreaArg> RefreshUnitInAreaArgs =
        std::make_shared<RefreshUnitInAreaArg>();
    bool IsNewPlayerMapShowUI = true;

    /// Null before Init and after DeInit.
    UISkillPanelView* View() const { return m_view.get(); }
    /// Throws while View() is null.
    UISkillSubPanel& SubPanel() const { return *Parts().SubPanel; }

    void OnInit() override { Init(); }
    void OnInitAfter() override;
    void OnUpdate(float deltaTime) override;
    void OnShow() override;
    void OnFocus(bool isFocus) override;
    void OnEndReLink() override { Points.UpdateSkillPointFunc(); }
    void OnSortingOrder(int sortingOrder) override;
    void OnFinialize() override;

    using UIBase::Init;
    void Init();
    void DeInit();
    void AddEvent();
    void RemoveEvent() { m_events.Clear(); }
    void InitRaceOperateMgr();
    void ClearPreviousSelectUnitId();

    void ShowPanel(bool isActive) { isActive ? Show() : Hide(); }
    void MoveFar();
    void MoveDefault();
    void OnTaoLinMapUnitCanNotRelive(int seat, bool canNotReLive);
    void NewPlayerMapShowUIByServer(bool isActive);
    void NewPlayerMapHideUI();
    void OnSetAttackOperateType(int) { Parts().Attacks.InitUiStyle(); }
    void OnSelfHeroDeath() { Parts().Attacks.Main->OnFocusLoseCancel(); }

    bool CheckCondition(const NearbyTargetData& target) const;
    void RefreshInfo() const;
    bool IsThisSkillButtonTriggerJoyStick(const UISkillButtonBase& button) const;

    // Called by the sub panel

    void SetSkillButtonCallBack(UISkillButton& button) { button.SetJoyStick(Parts().SkillJoyStick.Get()); }
    void AddItemCallBack(UIItemButton& button) { button.SetJoyStick(Parts().SkillJoyStick.Get()); }
    void OnUpdateSkillBtnCallback(LogicSlot logicIndex);
    void OnSetBackCityBtnCallback(UIItemButton& button, uint32_t itemId);
    void AddDelItemButtonCallBack(const UIEvent& event);

private:
    UISkillPanelView& Parts() const { return need(m_view.get(), "view of the skill panel"); }
    bool HasBackCityItem() const;
    /// Called when another button has replaced this one.
    void Displace(UISkillButtonBase& button) const;

    std::unique_ptr<UISkillPanelView> m_view;
    float m_defaultX = 0;
};

} // namespace zolt
