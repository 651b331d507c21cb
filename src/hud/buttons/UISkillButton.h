#pragma once

#include "hud/buttons/HeroSkillTip.h"
#include "hud/buttons/SkillPositions.h"
#include "hud/buttons/SwapGesture.h"

namespace zolt {

/// A place of the panel for the buttons of those positions for which it has a child "Index_<position>".
class UISkillBtnContainer : public host::UiComponent
{
public:
    int Index = 0;

    /// Without buttons.
    void Init(int index);
    bool IsContainIndex(UiPosition position) const;
    void AddContainer(host::Node& button, UiPosition position);
    /// That one alone.
    void ShowSkillBtn(LogicSlot logicIndex);

private:
    std::vector<std::pair<int, Ref<host::Node>>> m_buttons; // with their positions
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

/// The button of one of the hero's skills. While points are being spent it doesn't cast: it learns, or only
/// explains itself.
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
    /// The skill that was learned, of which the slot may hold a further step. May be null.
    const SkillTable* OriginRow() const;

    // What it shows

    void SetIconSprite(const SkillTable& row);
    void UpdateSkillLevel(int skillLevel, bool isSkillBg) override;
    virtual SkillButtonBgType GetSkillButtonBgType() const;
    void UpdateButtonInteracdtable() override;
    virtual void UpdateCdTime();
    void UpdateMultiStepCdTime(int leftTime) { View.StartMultiStepCD(leftTime); }
    void UpdateSkillCount();
    /// Up to so many charges there is no badge.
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
    /// Begins or ends the spending of points.
    virtual void UpdateSkillPoint(bool isShow);
    bool GetAddButtonActive() const { return View.addButton->IsActive(); }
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

/// A skill that is switched on and off, also during its cooldown.
class UISkillButtonSwitch : public UISkillButton
{
public:
    void UpdateCdTime() override;
    void UpdateButtonInteracdtable() override;

protected:
    bool CanOperator(bool isShowTip) override;
};

/// A skill that sits among the items. It takes no points and announces no cooldown.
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
