#pragma once

#include "controls/sticks/UIJoyStick.h"
#include "hud/buttons/CooldownMasks.h"
#include "ui/windows/UIView.h"

namespace zolt {

/// The button that the signal wheel is dragged from. It takes no touches while it cools down.
class UISignalButton final : public host::Component, public IJoyStickOperate
{
public:
    void InitUI();

    /// What takes the touches.
    host::Node& Face() const { return m_view.image->Owner(); }
    float Radius() const { return m_view.image->GetRect().Size().x / 2; }
    void StartCD(int milliseconds) const { m_view.cdMask->StartCD(milliseconds); }
    void OnUpdate(float milliseconds) const { m_view.cdMask->OnUpdate(milliseconds); }

    host::RectTransform* GetRectTransform() const override { return Owner().GetRect(); }
    // A signal has none of a skill's areas to be dropped on.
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
        Ref<UICDMask> cdMask = ChildWithAdded("CDMask");
    };

    View m_view;
};

} // namespace zolt
