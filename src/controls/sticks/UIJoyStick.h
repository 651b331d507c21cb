#pragma once

#include "base/HandlerList.h"
#include "host/ui/PointerEvent.h"
#include "host/ui/RectTransform.h"

namespace zolt {

/// A button from which the player can drag the skill stick.
class IJoyStickOperate
{
public:
    virtual void SetCancelOperate(bool isOverCancelArea) = 0;
    virtual void SetItemChangePositionOperate(bool isOverSwapArea) = 0;
    virtual void SetSpellToSelf(bool isOverSelfArea) = 0;
    virtual host::RectTransform* GetRectTransform() const = 0;
    virtual bool CanTriggerCancelOperate() const = 0;
    virtual bool CanTriggerItemChangePositionOperate() const = 0;
    virtual int GetDataArrayIndex() const = 0;
    /// Called when the stick is hidden, even after a successful drag.
    virtual void JoyStickCancelOperate() = 0;

protected:
    ~IJoyStickOperate() = default;
};

/// The arguments of the stick's events, valid only during the call. Empty when the stick is hidden.
struct UIJoyStickArgs
{
    Vector2 Dir; // has the length 1 or 0
    const host::PointerEvent* PointerEventData = nullptr;
    IJoyStickOperate* Operate = nullptr; // null when the button has been destroyed
};

using UISkillJoyStickEvent = HandlerList<const UIJoyStickArgs&>;

/// The stick that appears over a button when the finger is dragged off it. Its node is the background, with
/// the knob as the child "stick": see UI/Kit/SkillStick. Lengths are units of the canvas.
class UIJoyStick : public host::Component
{
public:
    using Listener = Handler<const UIJoyStickArgs&>;

    void InitUI();
    /// Hides the stick at first.
    void InitState();

    void RigisterJoyStickHandler(const Listener& onBegin, const Listener& onDrag, const Listener& onEnd,
                                 const Listener& onHide);
    void UnRigisterJoyStickHandler(const Listener& onBegin, const Listener& onDrag, const Listener& onEnd,
                                   const Listener& onHide);

    /// Shows the stick over a button, which must be Living and an IJoyStickOperate.
    template<class Button>
    void Show(Button& button)
    {
        Show(button, button.Life());
    }
    void Show(IJoyStickOperate& button, LifeId life);
    /// Hides the stick and calls JoyStickCancelOperate of the button. Operate() still returns that button.
    void Hide();
    /// Moves the stick as close to a point of the screen as it fits.
    void SetPosition(Vector2 point);
    void SetStickLocalPosition(Vector2 position);
    void SetActive(bool isActive) { Owner().SetActive(isActive); }

    void OnBeginDrag(const host::PointerEvent& event);
    void OnDrag(const host::PointerEvent& event);
    void OnEndDrag(const host::PointerEvent& event);

    bool IsShow = false;
    bool IsDrag = false;
    /// The last button. Null before the first one, and when it has been destroyed.
    IJoyStickOperate* Operate() const { return m_operateLife.IsAlive() ? m_operate : nullptr; }
    host::Node* Stcik() const { return m_stick.Get(); }
    /// The distance of the knob, at most the radius.
    float Distance() const { return m_distance; }
    float Radians() const { return m_radians; }
    float Radius() const { return m_radius; }
    Vector2 BeginDragPosition() const { return m_beginDragPos; }

private:
    float ScaleFactor() const;
    void Tell(UISkillJoyStickEvent& listeners, const host::PointerEvent& event);

    UISkillJoyStickEvent m_onBeginDrag, m_onDrag, m_onEndDrag, m_onHide;
    Ref<host::Node> m_stick;
    IJoyStickOperate* m_operate = nullptr;
    LifeId m_operateLife;
    float m_radius = 0;
    float m_distance = 0;
    float m_radians = 0;
    Vector2 m_direction;    // follows the finger smoothly
    Vector2 m_beginDragPos; // on the screen
};

} // namespace zolt
