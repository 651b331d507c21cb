#pragma once

#include "hud/buttons/UIItemButton.h"
#include "hud/buttons/UISkillButton.h"

/// The buttons of skills and items for a spectator: they show values and tips, and don't cast.

namespace zolt {

/// Adds the level as a number to a skill's button.
template<class Base>
class Watched : public Base
{
public:
    void Init() override;
    void PlayCDOverEffect() override;
    float OnCheckWaitTime() override;
    void UpdateSkillLevel(int skillLevel, bool isSkillBg) override;

private:
    Ref<host::Text> m_levelText;
};

using UIWatchSkillButton = Watched<UISkillButton>;

class UIWatchSkillButtonSwitch : public Watched<UISkillButtonSwitch>
{
protected:
    bool CanOperator(bool isShowTip) override;
};

/// The button of an item. Items that can't be used have one too.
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

/// The button of a skill on an item slot. It has the scale 0, so it is invisible.
class UIWatch_ItemSwap : public UISkillButton_ItemSwap
{
public:
    void InitOver() override;
    float GetDefaultScaleArg() const override { return 0; }
};

/// A slot that is always visible.
class UIWatchItemSlot : public UIItemSlot
{
public:
    void SetActive(bool) override { UIItemSlot::SetActive(true); }
};

} // namespace zolt
