#pragma once

#include "base/HandlerList.h"
#include "host/tween/Tween.h"
#include "host/ui/Image.h"
#include "ui/touch/EventTriggerListener.h"

#include <map>
#include <string>

namespace zolt {

/// Covers its rectangle except for a hole. Touches on the hole go to this graphic too.
class GraphicWithHole : public host::Graphic
{
public:
    const Rect& Hole() const { return m_hole; }
    void FillMesh(host::MeshBuilder& mesh) override;

protected:
    /// Puts the hole around a rectangle and everything below it. Without an active target the hole has no
    /// size.
    void PutHoleOver(const host::RectTransform* target);

private:
    Rect m_hole;
};

/// Lets the player touch only one control: presses, releases and clicks on it are passed on.
class GuideMask : public GraphicWithHole,
                  public host::PointerDownHandler,
                  public host::PointerUpHandler,
                  public host::PointerClickHandler
{
public:
    static void Describe(host::ComponentType& type);

    bool IsRaycast = true;       // whether touches are passed on
    HandlerList<> onTargetTouch; // called after a click that was passed on

    host::RectTransform* Target() const { return m_target.Get(); }
    void SetTarget(host::RectTransform* target);
    /// Call this after the target has moved.
    void RefreshVertex() { PutHoleOver(Target()); }

    void OnPointerDown(host::PointerEvent& event) override;
    void OnPointerUp(host::PointerEvent& event) override;
    void OnPointerClick(host::PointerEvent& event) override;

private:
    template<class Kind>
    bool PassOn(host::PointerEvent& event);

    Ref<host::RectTransform> m_target;
    std::map<int, Ref<host::RectTransform>> m_pressed; // by finger; gets the release, wherever that is
};

/// Passes its pointer events to another node instead of calling the listener's callbacks.
class GuideMaskButton : public EventTriggerListener
{
public:
    static void Describe(host::ComponentType& type);

    Ref<host::Node> Target;
    Handler<> OnClickCallback;
    Handler<> OnUpCallback;
    bool CanDrag = false;
    bool CanDown = false; // presses and releases

    void OnPointerEnter(Event& event) override { PassOn<host::PointerEnterHandler>(event); }
    void OnPointerExit(Event& event) override { PassOn<host::PointerExitHandler>(event); }
    void OnDrop(Event& event) override { PassOn<host::DropHandler>(event); }
    void OnScroll(Event& event) override { PassOn<host::ScrollHandler>(event); }
    void OnPotentialDrag(Event& event) override { PassOn<host::PotentialDragHandler>(event); }
    void OnSelect(Event& event) override { PassOn<host::SelectHandler>(event); }
    void OnDeselect(Event& event) override { PassOn<host::DeselectHandler>(event); }
    void OnUpdateSelected(Event& event) override { PassOn<host::UpdateSelectedHandler>(event); }
    void OnBeginDrag(Event& event) override { PassOn<host::BeginDragHandler>(event, CanDrag); }
    void OnDrag(Event& event) override { PassOn<host::DragHandler>(event, CanDrag); }
    void OnEndDrag(Event& event) override { PassOn<host::EndDragHandler>(event, CanDrag); }
    void OnPointerDown(Event& event) override { PassOn<host::PointerDownHandler>(event, CanDown); }
    void OnPointerUp(Event& event) override;
    void OnPointerClick(Event& event) override;

private:
    template<class Kind>
    void PassOn(Event& event, bool isAllowed = true)
    {
        if (isAllowed && Target && Target != &Owner()) host::Send<Kind>(*Target, event);
    }
};

/// Moves between a control and a point beside it, without end.
class GuideArrow : public host::UiComponent
{
public:
    static void Describe(host::ComponentType& type);

    Ref<host::RectTransform> target;
    host::Ease easeType = host::Ease::InOutQuad;
    host::TweenPlan::Loop loopType = host::TweenPlan::Loop::ThereAndBack;
    Vector3 arrowScale{1, 1, 1};
    Vector2 offset;
    float duration = 2; // of one direction

    void RestartTween();

private:
    host::TweenSlot m_tween;
};

/// A spotlight that shrinks onto a control. Then the dark fades, and the child "area" pulses there for a
/// while.
class UIGuideMask : public GraphicWithHole
{
public:
    void Init();

    /// Plays on a control that a window has registered with a name. Does nothing if the same name is playing
    /// already.
    void Play(const std::string& name, float duration, int loops);
    /// With `loops` below 0 it repeats without end.
    void Play(const host::RectTransform& target, float duration, int loops);
    void Stop(const std::string& tname);
    void Stop();

    bool Active() const { return Owner().IsActive(); }
    void SetActive(bool isActive) { Owner().SetActive(isActive); }

    void OnLateFrame() override;

private:
    void Pulse();
    void End();

    Ref<host::Image> m_area;
    Color m_areaColor, m_maskColor;
    host::TweenSlot m_scaleTween, m_fadeTween;
    std::string m_playingName;
};

} // namespace zolt
