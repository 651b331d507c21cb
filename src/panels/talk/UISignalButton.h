#pragma once

#include "controls/sticks/UIJoyStick.h"
#include "hud/buttons/CooldownMasks.h"
#include "ui/windows/UIView.h"

namespace zolt {

/// The button from which the player drags the signal wheel. It takes no touches during its cooldown.
class UISignalButton final : public host::Component, public IJoyStickOperate
{
public:
    void InitUI();

    /// The node that takes the touches.
    host::Node& Face() const { return m_view.image->Owner(); }
    float Radius() const { return m_view.image->GetRect().Size().x / 2; }
    void StartCD(int milliseconds) const { m_view.cdMask->StartCD(milliseconds); }
    void OnUpdate(float milliseconds) const { m_view.cdMask->OnUpdate(milliseconds); }

    host::RectTransform* GetRectTransform() const override { return Owner().GetRect(); }
    // A signal doesn't use the areas to which skills are dragged.
    void SetCancelOperate(bool) override {}
    void SetItemChangePositionOperate(bool) override {}
    void SetSpellToSelf(bool) override {}
    bool CanTriggerCancelOperate() const override { return false; }
    bool CanTriggerItemChangePositionOperate() const override { return false; }
    int GetDataArrayIndex() const override { return -1; }
    void JoyStickCancelOperate() override {}

private:
    struct View : UIView
    {
        Ref<host::Image> image = Child("Button");
        Ref<UICDMask> cdMask = Child("CDMask");
    };

    View m_view;
};

} // namespace zolt
