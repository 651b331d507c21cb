#pragma once

#include "core/events/UIEvent.h"
#include "hud/buttons/UIItemButton.h"
#include "hud/skills/RapidClickGuards.h"
#include "hud/skills/UISkillSubPanelView.h"

namespace zolt {

/// Owns the buttons of the player's skills and items: makes and replaces them as the match's data changes,
/// and hands each change to its button.
class UISkillSubPanel : public host::Component
{
public:
    static constexpr int MaxItemButtonCount = 8;

    std::array<Ref<UISkillButton>, MaxSkillNum> SkillButtonArray;      // by UiPosition
    std::array<Ref<UIItemButton>, MaxItemButtonCount> ItemButtonArray; // by LogicSlot
    RapidClickGuards Guards;
    int RenderSort = 0; // for the buttons that are still to come

    // For the window around it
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
    void OnUpdate(float fDeltaTime);
    void OnFocus(bool isFocus);
    /// After the masks have stood still for a while, they are told the times anew.
    void CatchUp();
    void OnFocusLoseCancel();
    void SetSkillButtonWhenRelink();

    /// Throws before Init.
    UISkillSubPanelView& View() const { return need(m_view.get(), "view of the skills"); }
    ItemSlots& Slots() const { return View().Slots; }

    // Skills

    /// The one that stands at the position of this number, or null: a skill whose row puts it elsewhere is
    /// not found.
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
    void SetPuYuanSkillBtnActive(bool bShow) const;
    void UpdateSkillPoint(bool isShow) const;
    void UpdateSkillForbid(LogicSlot index) const;
    virtual void UpdateSkillLevel(const UIEvent& event);
    void UpdateSkillButtonTowerDefense(const UIEvent& event);
    bool IsAllSkillMaxLevel() const;

    // Items

    /// Null where there is none.
    UIItemButton* ItemButtonAt(int index) const;
    UIItemButton* FindItemButton(uint32_t itemTypeId) const;
    void UpdateAddDelItemBtn(const UIEvent& event);
    void AddItem(LogicSlot index);
    void RemoveItem(LogicSlot index);
    void UpdateItemForbid(const UIEvent& event) const;

    // Both

    void SelfButtonEnableChange() const;
    void TPButtonEnableChange(int iMoney) const;
    void UpdateFrequentClickEnterCd(const FrequentClick& guard) const;

    // What the spectators' panel does otherwise

    virtual std::unique_ptr<UISkillSubPanelView> NewUISkillSubPanelView();
    virtual UISkillButton* AddComponentByType(const SkillTable& table, UiPosition arrayIndex);
    virtual UIItemButton* GetItemButton(LogicSlot index);
    virtual UISkillButton_ItemSwap* GetSkillBtnItemSwap(UiPosition index);
    /// Such an item gets no button.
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
