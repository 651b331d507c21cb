#pragma once

#include "hud/buttons/HeroSkillTip.h"
#include "hud/buttons/SkillPositions.h"
#include "hud/buttons/SwapGesture.h"

namespace zolt {

/// A place of the panel. It has the buttons of those positions for which it has a child "Index_<position>".
class UISkillBtnContainer : public host::UiComponent
{
public:
    int Index = 0;

    /// Starts without buttons.
    void Init(int index);
    bool IsContainIndex(UiPosition position) const;
    void AddContainer(host::Node& button, UiPosition position);
    /// Shows only this button, and hides the others.
    void ShowSkillBtn(LogicSlot logicIndex);

private:
    std::vector<std::pair<int, Ref<host::Node>>> m_buttons; // the buttons with their positions
};

/// The effects of spending a point on a skill.
struct UISkillButtonView
{
    Ref<host::ParticleSystem> addPointSuccessEffect;
    Ref<host::Node> addPointBtnEffect;

    void Init(host::Node& button);
    void PlayAddPointSuccessEffect() const;
    void PlayAddPointEffect(bool isActive) const;
    void UpdateSort(int sort) const;
};

/// The button of a hero's skill. While the player spends points it doesn't cast: it learns the skill if that
/// is possible, and shows its tip.
class UISkillButton : public UISkillButtonBase
{
public:
    UISkillButton() : UISkillButtonBase(AttackFromType::Skill) {}

    Ref<UISkillBtnContainer> Container;
    UISkillButtonView UiSkillButtonView;
    HeroSkillTip Tip{*this};

    void Init() override;
    void SetButtonData(LogicSlot logicIndex, uint32_t skillId, host::Node* parent) override;
    void UpdateSort(int sort) override;
    void DeInit() override;

    bool IsULTimateSkill() const { return UiIndex == kUltimatePosition; }
    bool IsTpButton() const { return HasRole(Id.DataArrayIndex(), SkillRole::Teleport); }
    bool IsLightButton() const { return HasRole(Id.DataArrayIndex(), SkillRole::Light); }
    bool IsExtendButton() const { return HasRole(Id.DataArrayIndex(), SkillRole::Extend); }
    /// The row of the learned skill, even while the slot has a later step of it. May be null.
    const SkillTable* OriginRow() const;

    // Display

    void SetIconSprite(const SkillTable& row);
    void UpdateSkillLevel(int skillLevel, bool isSkillBg) override;
    virtual SkillButtonBgType GetSkillButtonBgType() const;
    void UpdateButtonInteracdtable() override;
    virtual void UpdateCdTime();
    void UpdateMultiStepCdTime(int leftTime) { View.StartMultiStepCD(leftTime); }
    void UpdateSkillCount();
    /// The badge with the number of charges shows only above this number.
    virtual int GetUIShowSkillCount() const { return 0; }
    virtual void UpdateSkillActive(bool isActive) { View.SetSwitchEffectObjActive(isActive); }
    virtual void SetSkillBtnToContainer(LogicSlot logicIndex) { Container->ShowSkillBtn(logicIndex); }
    host::Node* GetScaleObject() override { return Container ? &Container->Owner() : nullptr; }

    // Casting

    void OnDown(Event& event) override;
    bool OnCheckCanDoubleClick() override;
    void OnDoubleClickAction(host::Node&) override;
    void OnTrigger() { ShowTip(false); }
    void OnCancelTrigger() { CloseTip(); }

    // Learning

    bool CanLevelUp() const;
    /// Starts or ends the mode in which points are spent.
    virtual void UpdateSkillPoint(bool isShow);
    bool GetAddButtonActive() const { return View.AddButton->IsActive(); }
    void ResetAddSkillBtnScale();
    void AddSkillPointBtn_Auto();

    void RegisterAddSkillPointTouchTriggerAction();
    void RegisterAddSkillPointCantLevelUpAction();
    void OnDown_AddSkillPointBtn(Event&);
    void OnUp_AddSkillPointBtn(Event&);
    void OnEnter_AddSkillPointBtn(host::Node&) { m_isInArea = true; }
    void OnExit_AddSkillPointBtn(host::Node&) { m_isInArea = false; }
    void OnTrigger_AddSkillPointBtn() { ShowTip(true); }
    float OnCheckWaitTime_AddSkillPointBtn() const;

protected:
    TouchHooks OperateHooks() override;
    bool CanOperator(bool isShowTip) override;
    bool IsManaEnough() const override;
    bool IsMoneyEnough() const override;
    bool IsDeath() const override;
    void ShowAddButton(bool isShown);

private:
    bool IsSkillUsable() const;
    bool IsSkillCountEnough() const;
    void ShowTip(bool isAdd);
    void Learn();

    bool m_isInArea = true; // the finger is over the add button
};

/// The button of a skill that is switched on and off, even during its cooldown.
class UISkillButtonSwitch : public UISkillButton
{
public:
    void UpdateCdTime() override;
    void UpdateButtonInteracdtable() override;
    void UpdateSkillActive(bool isActive) override;

protected:
    bool CanOperator(bool isShowTip) override;
    bool IsManaEnough() const override;
};

/// The button of a skill on an item slot. It takes no points, and doesn't announce its cooldown.
class UISkillButton_ItemSwap : public Swappable<UISkillButton>
{
public:
    void InitOver() override;
    SkillButtonBgType GetSkillButtonBgType() const override { return SkillButtonBgType::Bg1; }
    int GetUIShowSkillCount() const override { return 1; }
    void UpdateSkillActive(bool) override { View.SetSwitchEffectObjActive(false); }
    void UpdateSkillPoint(bool) override;
    void SetSkillBtnToContainer(LogicSlot) override {}
    host::Node* GetScaleObject() override { return &Owner(); }

protected:
    TouchHooks OperateHooks() override;
};

} // namespace zolt
