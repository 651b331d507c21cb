// Listeners, gestures, the tip bubble and the guides' masks, for scripts.

#include "script/binding/Class.h"
#include "ui/UIBinding.h"
#include "ui/helpers/ScriptEvents.h"
#include "ui/touch/GuideMask.h"
#include "ui/touch/UITouchTipsPanel.h"
#include "ui/touch/UITouchTrigger.h"

namespace zolt {

namespace {

void BindListener(LuaMachine& lua)
{
    using L = EventTriggerListener;
    Class<L, host::Component>(lua, "QEngine.EventTriggerListener")
        .Members<&L::Get, &L::onClick, &L::onClickPointer, &L::onDown, &L::onUp, &L::onEnter, &L::onExit,
                 &L::onSelect, &L::onNoSelect, &L::onUpdateSelect, &L::onBeginDrag, &L::onDrag, &L::onEndDrag,
                 &L::onMove>()
        .Members<&L::EnableClickEvent, &L::EnableDownEvent, &L::EnableEnterEvent, &L::EnableExitEvent,
                 &L::EnableUpEvent, &L::EnableSelectEvent, &L::EnableUpdateSelectEvent,
                 &L::EnableBeginDragEvent, &L::EnableDragEvent, &L::EnableEndDragEvent, &L::EnableMoveEvent,
                 &L::EnableAllEvent>()
        .Members<&L::OnPointerClick, &L::OnPointerDown, &L::OnPointerUp, &L::OnPointerEnter,
                 &L::OnPointerExit, &L::OnSelect, &L::OnDeselect, &L::OnUpdateSelected, &L::OnBeginDrag,
                 &L::OnDrag, &L::OnEndDrag, &L::OnMove>();
}

bool IsActive(const UITouchTrigger& trigger) { return trigger.Owner().IsActive(); }

void BindTrigger(LuaMachine& lua)
{
    using T = UITouchTrigger;
    Class<T, host::Component>(lua, "UITouchTrigger")
        .Members<&T::OnDownAction, &T::OnUpAction, &T::OnBeginDragAction, &T::OnDragAction,
                 &T::OnEndDragAction, &T::OnEnterAction, &T::OnExitAction, &T::OnNoSelectAction,
                 &T::OnClickAction, &T::OnDoubleClickAction, &T::OnTrigger, &T::OnCancelTrigger,
                 &T::OnCheckWaitTime, &T::OnCheckCanDoubleClick, &T::PointerId, &T::UiTouchTipsTriggerName>()
        .Members<&T::Init, &T::DeInit, &T::SetWaitSeconds, &T::UpdateData, &T::OnPointerDown, &T::OnPointerUp,
                 &T::OnBeginDrag, &T::OnDrag, &T::OnEndDrag, &T::CheckDragCanCancel, &T::CancelTrigger,
                 &T::OnPointerEnter, &T::OnPointerExit, &T::OnNoSelect, &T::OnClick>()
        .Member<&T::AddUiTouchTipsTrigger<T>>("AddUiTouchTipsTrigger")
        .Property<&T::CancelTipDistance, &T::SetCancelTipDistance>()
        .Property<&IsActive, &T::SetActive>("Active")
        .Property<&T::GetRect>("RectTransform")
        .Properties<&T::Position, &T::IsCanel>();
}

std::shared_ptr<UITouchTipsPanel> NewTipsPanel() { return std::make_shared<UITouchTipsPanel>(); }
void ShowTip(UITouchTipsPanel& panel, std::string_view tip, Vector3 position) { panel.Show(tip, position); }

void BindTips(LuaMachine& lua)
{
    using P = UITouchTipsPanel;
    Class<P, UIBase>(lua, "UITouchTipsPanel")
        .MadeBy<&NewTipsPanel>()
        .Overloads<&UIBase::Show, &ShowTip, overload<std::string_view, Vector3, int>(&P::Show)>("Show")
        .Members<&P::UpdateTipString, &P::SetText, &P::SetTextTimeActive, &P::UpdateTextTime>()
        .Properties<&P::VantorObjectInstanceID>();
}

void BindGuides(LuaMachine& lua)
{
    Class<GuideMask, host::Graphic> mask(lua, "GuideMask");
    mask.Property<&GuideMask::Target, &GuideMask::SetTarget>("target")
        .Properties<&GuideMask::Hole>()
        .Members<&GuideMask::RefreshVertex, &GuideMask::IsRaycast, &GuideMask::OnPointerDown,
                 &GuideMask::OnPointerUp, &GuideMask::OnPointerClick>();
    AddReplaceableEvent<&GuideMask::onTargetTouch>(mask);
    BindEventClass<>(lua, "GuideMask.OnTargetAreaTouch");
    using B = GuideMaskButton;
    Class<B, EventTriggerListener>(lua, "GuideMaskButton")
        .Members<&B::Target, &B::OnClickCallback, &B::OnUpCallback, &B::CanDrag, &B::CanDown, &B::OnDrop,
                 &B::OnScroll>()
        .Member<&B::OnPotentialDrag>("OnInitializePotentialDrag");
    using A = GuideArrow;
    Class<A, host::Component>(lua, "GuideArrow")
        .Members<&A::target, &A::easeType, &A::loopType, &A::arrowScale, &A::offset, &A::duration,
                 &A::RestartTween>()
        .Property<&A::GetRect>("rectTransform");
}

} // namespace

void BindTouches(LuaMachine& lua)
{
    BindListener(lua);
    BindTrigger(lua);
    BindTips(lua);
    BindGuides(lua);
}

} // namespace zolt
