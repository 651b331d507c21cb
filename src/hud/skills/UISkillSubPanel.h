#pragma once

#include "core/events/UIEvent.h"
#include "hud/buttons/UIItemButton.h"
#include "hud/skills/RapidClickGuards.h"
#include "hud/skills/UISkillSubPanelView.h"

namespace zolt {

/// Owns the buttons of the player's skills and items: creates and replaces them when the match's data
/// changes, and passes each change to its button.
class UISkillSubPanel : public host::Component
{
public:
    static constexpr int MaxItemButtonCount = 8;

    std::array<Ref<UISkillButton>, MaxSkillNum> SkillButtonArray;      // by UiPosition
    std::array<Ref<UIItemButton>, MaxItemButtonCount> ItemButtonArray; // by LogicSlot
    RapidClickGuards Guards;
    int RenderSort = 0; // for buttons that are created later

    // Called for the window around this panel
    Handler<LogicSlot> UpdateSkillBtnCallback;
    Handler<UISkillButton&> SetSkillButtonJoyStick;
    Handler<UIItemButton&> OnAddItem;
    Handler<UIItemButton&, uint32_t> OnSetBackCityBtnCallback, OnRemoveItem; // with the item's type
    Handler<const UIEvent&> OnAddDelItemBtnExtend;
    std::function<bool(Vector2)> OnIsInCancelChangePositionArea;
    Handler<bool, bool> SetItemCancelChangePositionAreaBtnState;

    virtual void Init();
    void DeInit();
    void AddEvent();
    void RemoveEvent() { m_events.Clear(); }
    virtual void UpdateSort(int sort) { RenderSort = sort; }
    void OnUpdate(float deltaTime);
    void OnFocus(bool isFocus);
    /// Called after a time without updates: raises the events with cooldowns and item times again, so that
    /// the masks show the right values.
    void CatchUp();
    void OnFocusLoseCancel();
    void SetSkillButtonWhenRelink();

    /// Throws before Init.
    UISkillSubPanelView& View() const { return need(m_view.get(), "view of the skills"); }
    ItemSlots& Slots() const { return View().Slots; }

    // Skills

    /// The button at the position with this number, or null. Doesn't find a skill whose row gives it another
    /// position.
    UISkillButton* GetSkillButton(LogicSlot index) const;
    UISkillButton* GetSkillButtonAt(int position) const { return GetSkillButton(LogicSlot{position}); }
    void UpdateSkillButton(const UIEvent& event);
    void UpdateSkillUiBtnInitData(LogicSlot logicIndex, uint32_t skillId);
    /// -1 for an unknown skill.
    static UiPosition GetUiIndex(LogicSlot logicIndex, uint32_t skillId);
    void SetSkillButtonNull(LogicSlot index);
    void SetAllSkillButtonNull();

    void SetSkillButtonActive(int position, bool isActive) const;
    void SetAllSkillButtonShow(bool isShown) const;
    void SetPuYuanSkillBtnActive(bool isShown) const;
    void UpdateSkillPoint(bool isShow) const;
    void UpdateSkillForbid(LogicSlot index) const;
    virtual void UpdateSkillLevel(const UIEvent& event);
    void UpdateSkillButtonTowerDefense(const UIEvent& event);
    bool IsAllSkillMaxLevel() const;

    // Items

    /// The button of an item slot, or null.
    UIItemButton* ItemButtonAt(int index) const;
    UIItemButton* FindItemButton(uint32_t itemTypeId) const;
    void UpdateAddDelItemBtn(const UIEvent& event);
    void AddItem(LogicSlot index);
    void RemoveItem(LogicSlot index);
    void UpdateItemForbid(const UIEvent& event) const;

    // Both

    void SelfButtonEnableChange() const;
    void TPButtonEnableChange(int money) const;
    void UpdateFrequentClickEnterCd(const FrequentClick& guard) const;

    // Overridden by the spectators' panel

    virtual std::unique_ptr<UISkillSubPanelView> NewUISkillSubPanelView();
    virtual UISkillButton* AddComponentByType(const SkillTable& table, UiPosition arrayIndex);
    virtual UIItemButton* GetItemButton(LogicSlot index);
    virtual UISkillButton_ItemSwap* GetSkillBtnItemSwap(UiPosition index);
    /// Items with such a skill get no button.
    virtual bool IsItemBeiDong(const SkillTable& table) const;
    virtual void RigestItemOnSwitchSwapState(SwapGesture& button) { button.listeners = Slots().Listeners(); }
    virtual void UnRigestItemOnSwitchSwapState(SwapGesture& button) { button.listeners = {}; }

private:
    template<class Visit>
    void ForEachButton(Visit visit) const;
    void ReplaceSkillButton(LogicSlot index, uint32_t skillId);
    void SetUp(UISkillButton& button, UiPosition position, LogicSlot logicIndex, uint32_t skillId);
    void Seat(SwapGesture& button, UIItemSlot* slot);
    void HideTowerDefense();

    std::unique_ptr<UISkillSubPanelView> m_view;
    TimerSlot m_towerDefenseTimer;
    Subscriptions m_events;
};

} // namespace zolt
