#pragma once

#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "hud/buttons/PressAim.h"
#include "ui/windows/UIView.h"

namespace zolt {

RaceOperate* AttackOfButton();

/// A button of the attack area. It passes the touches of one finger to the panel.
class UIAttackBaseButton : public host::UiComponent
{
public:
    using Event = host::PointerEvent;

    Handler<Event&> OnDown, OnUp, OnDrag;
    Handler<host::Node&> OnClick;
    Handler<UIAttackBaseButton&> OnClickAttackBtn; // called at every press, before OnDown

    virtual void InitUI();
    virtual void OnFocusLoseCancel() {}

    /// Scales the icon; the base scale is a further factor.
    void SetScale(float scale);
    void SetBaseScale(float scale) { m_baseScale = scale; }
    void SetOrgPos() { GetRect().SetAnchoredPosition(m_defaultPos); }
    void SetText(std::string_view text) { m_view.text->SetText(text); }
    /// The name of a sprite in the match's atlas.
    void SetIcon(std::string_view name);

protected:
    virtual void OnDownCallback(Event& event);
    virtual void OnUpCallback(Event& event);
    virtual void OnDragCallback(Event& event);
    virtual void OnClickCallback(host::Node& node, Event& event);

    PressAim m_aim;

private:
    struct View : UIView
    {
        Ref<host::Image> icon = Child("Icon");
        Ref<host::Text> text = Child("Text");
    };

    View m_view;
    Vector2 m_defaultPos;
    float m_baseScale = 1;
};

/// The main attack button. With the setting that locks attacks, a drag chooses the target with the skill
/// stick.
class UIAttackButton : public UIAttackBaseButton, public IJoyStickOperate
{
public:
    void InitUI() override;
    void OnFocusLoseCancel() override;
    void SetJoyStick(UIJoyStick* stick);
    /// Hides the stick if this button uses it.
    void HideJoyStick();
    void SetExtendFanbuActive(bool isActive) { m_extendFanbu->SetActive(isActive); }

    void SetCancelOperate(bool isOver) override { m_aim.CanCancelSkillOperate = isOver; }
    void SetItemChangePositionOperate(bool) override {}
    void SetSpellToSelf(bool) override {}
    host::RectTransform* GetRectTransform() const override { return &GetRect(); }
    bool CanTriggerCancelOperate() const override { return true; }
    bool CanTriggerItemChangePositionOperate() const override { return false; }
    int GetDataArrayIndex() const override { return -1; }
    void JoyStickCancelOperate() override {}

protected:
    void OnUpCallback(Event& event) override;
    void OnDragCallback(Event& event) override;

private:
    Ref<host::Node> m_extendFanbu;
};

} // namespace zolt
