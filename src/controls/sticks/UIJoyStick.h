#pragma once

#include "base/HandlerList.h"
#include "host/ui/PointerEvent.h"
#include "host/ui/RectTransform.h"

namespace zolt {

/// A button that the skill stick can be dragged from.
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
    /// The stick was hidden, also after a drag that ended well.
    virtual void JoyStickCancelOperate() = 0;

protected:
    ~IJoyStickOperate() = default;
};

/// Lent for the length of a call. Empty when the stick is hidden.
struct UIJoyStickArgs
{
    Vector2 Dir; // of length 1, or nothing
    const host::PointerEvent* PointerEventData = nullptr;
    IJoyStickOperate* Operate = nullptr; // null when the button is gone
};

using UISkillJoyStickEvent = HandlerList<const UIJoyStickArgs&>;

/// The stick that appears over a button when the finger drags off it. Its node is the ground, with the knob
/// as the child "stick": see UI/Kit/SkillStick. Lengths are units of the canvas.
class UIJoyStick : public host::Component
{
public:
    using Listener = Handler<const UIJoyStickArgs&>;

    void InitUI();
    /// It begins hidden.
    void InitState();

    void RegisterJoyStickHandler(const Listener& onBegin, const Listener& onDrag, const Listener& onEnd,
                                 const Listener& onHide);
    void UnRegisterJoyStickHandler(const Listener& onBegin, const Listener& onDrag, const Listener& onEnd,
                                   const Listener& onHide);

    /// Over a button, which is Living and an IJoyStickOperate.
    template<class Button>
    void Show(Button& button)
    {
        Show(button, button.Life());
    }
    void Show(IJoyStickOperate& button, LifeId life);
    /// Tells the button, which stays bound.
    void Hide();
    /// As near to a point of the screen as it fits.
    void SetPosition(Vector2 point);
    void SetStickLocalPosition(Vector2 position);
    void SetActive(bool isActive) { Owner().SetActive(isActive); }

    void OnBeginDrag(const host::PointerEvent& event);
    void OnDrag(const host::PointerEvent& event);
    void OnEndDrag(const host::PointerEvent& event);

    bool IsShow = false;
    bool IsDrag = false;
    /// Null before the first button, and when that is gone.
    IJoyStickOperate* Operate() const { return m_operateLife.IsAlive() ? m_operate : nullptr; }
    host::Node* Stick() const { return m_stick.Get(); }
    /// At most the radius.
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
