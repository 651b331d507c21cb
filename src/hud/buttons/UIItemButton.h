#pragma once

#include "base/flow/Timer.h"
#include "hud/buttons/SwapGesture.h"

namespace zolt {

struct ItemTable;

/// The button of an item that can be used.
class UIItemButton : public Swappable<UISkillButtonBase>
{
public:
    /// The level of all items' skills, and the index in their lists of values.
    static constexpr int DefaultLevel = 1;

    UIItemButton() : Swappable(AttackFromType::ItemSkill) {}

    const ItemTable* Item = nullptr;
    /// 0 without an item.
    uint32_t GetItemTypeId() const;

    void SetButtonData(LogicSlot logicIndex, uint32_t skillId, host::Node* parent) override;
    void DeInit() override;

    virtual void SetIconSprite(const ItemTable& item);
    void UpdateOperateType(const SkillTable& row) override;
    void UpdatePileCount(int pileCount);
    void UpdateLevelUpNum(int levelUpNum) { SetGrowthWeapon(levelUpNum); }
    /// Shows the progress of a weapon that grows with kills. Returns false for other items.
    bool SetGrowthWeapon(int levelUpNum);
    // Milliseconds
    void UpdateValidTime(int validTime) { View.CdMask->StartCD(validTime); }
    void UpdateRecycleTime(int elapseTime, int allCD);

    void OnDown(Event& event) override;
    bool CanOperateSkill(bool isShowTip) override;
    bool OnCheckCanDoubleClick() override;
    void OnDoubleClickAction(host::Node&) override { AnnounceCooldown(); }

    // The tip at a long press

    virtual float OnCheckWaitTimeShowTip() { return OnCheckWaitTime(); }
    void OnTriggerShowTip();
    void OnCancelTriggerShowTip();
    /// Shows the countdown of the time in which the item can be sold for its full price.
    void UpdateBuyItemTouchTipTime();
    void SetTextTimeCoolDownTime(float seconds);
    void SetTextTimeActiveFalse();

    /// The tip with name, price and description. Empty when the description names an unknown skill.
    static std::string GenerateTouchTipData(const ItemTable& item);
    static std::string GenerateTouchTipCoolDownTimeData(float seconds);
    /// The value for a placeholder in a description, such as "K501,ValueA" or "item:I501".
    static std::string GetValue(const std::string& token);

protected:
    bool IsManaEnough() const override;
    TouchHooks OperateHooks() override;

private:
    TimerSlot m_sellBackTimer;
};

/// The button of an item that takes the hero home. It replaces the skill that does the same, and can't be
/// moved.
class UIItemButton_BackCity : public UIItemButton
{
public:
    bool CanTriggerItemChangePositionOperate() const override { return false; }
    void UpdateButtonInteracdtable() override { UISkillButtonBase::UpdateButtonInteracdtable(); }

protected:
    TouchHooks OperateHooks() override;
};

} // namespace zolt
