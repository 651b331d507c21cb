#pragma once

#include "hud/buttons/UIItemButton.h"
#include "hud/buttons/UISkillButton.h"

/// The buttons of skills and items as a spectator has them: they show and explain, and do nothing.

namespace zolt {

/// Makes a skill's button one with its level as a number.
template<class Base>
class Watched : public Base
{
public:
    void Init() override;
    void PlayCDOverEffect() override;
    float OnCheckWaitTime() override;
    void UpdateSkillLevel(int skillLevel, bool isSkillBg) override;

private:
    Ref<host::Text> m_levelText; // may be null
};

using UIWatchSkillButton = Watched<UISkillButton>;

class UIWatchSkillButtonSwitch : public Watched<UISkillButtonSwitch>
{
protected:
    bool CanOperator(bool isShowTip) override;
};

/// Every item has one, also those that can't be used.
class UIWatchItemButton : public UIItemButton
{
public:
    void PlayCDOverEffect() override;
    bool IsBeiDong() const override { return false; }
    void SetIconSprite(const ItemTable& item) override;
    float OnCheckWaitTimeShowTip() override;

protected:
    TouchHooks OperateHooks() override { return {.tip = UIItemButton::OperateHooks().tip}; }
};

/// A skill among the items shrinks away.
class UIWatch_ItemSwap : public UISkillButton_ItemSwap
{
public:
    void InitOver() override;
    float GetDefaultScaleArg() const override { return 0; }
};

/// Stays in view.
class UIWatchItemSlot : public UIItemSlot
{
public:
    void SetActive(bool) override { UIItemSlot::SetActive(true); }
};

} // namespace zolt
