#include "ui/touch/UITouchTrigger.h"

#include "base/Log.h"
#include "base/flow/Clock.h"
#include "base/math/Numbers.h"
#include "core/nodes/Common.h"
#include "ui/touch/EventTriggerListener.h"
#include "ui/touch/PrimaryButton.h"
#include "ui/widgets/ZoltNoDrawGraphic.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

host::Node& UITouchTrigger::MakeNode(host::Node& parent, Vector2 size)
{
    host::RectTransform& rect = host::RectTransform::Create(UiTouchTipsTriggerName, &parent);
    rect.SetSizeDelta(size);
    rect.Owner().Add<ZoltNoDrawGraphic>();
    return rect.Owner();
}

host::Node* UITouchTrigger::FindNode(const host::Node& parent)
{
    return Common::FindChild(&parent, UiTouchTipsTriggerName);
}

int64_t UITouchTrigger::Now() { return static_cast<int64_t>(Clock::realtime * 1000); }
int64_t UITouchTrigger::Milliseconds(float seconds) { return toInt(seconds * 1000); }

void UITouchTrigger::Init()
{
    EventTriggerListener& listener = EventTriggerListener::Get(Owner());
    listener.onDown = bind<&UITouchTrigger::OnPointerDown>(this);
    listener.onUp = bind<&UITouchTrigger::OnPointerUp>(this);
    listener.onBeginDrag = bind<&UITouchTrigger::OnBeginDrag>(this);
    listener.onDrag = bind<&UITouchTrigger::OnDrag>(this);
    listener.onEndDrag = bind<&UITouchTrigger::OnEndDrag>(this);
    listener.onEnter = bind<&UITouchTrigger::OnPointerEnter>(this);
    listener.onExit = bind<&UITouchTrigger::OnPointerExit>(this);
    listener.onNoSelect = bind<&UITouchTrigger::OnNoSelect>(this);
    listener.onClick = bind<&UITouchTrigger::OnClick>(this);

    const UIConfig& config = UIConfig::Instance();
    m_doubleClick.Reset();
    m_doubleClick.lockout = Milliseconds(config.SkillButtonBaseDoubleClickInterval);
    SetWaitSeconds(config.SkillButtonBasePressShowTipTime);
    SetCancelTipDistance(config.SkillButtonCanelTipDragDistance);
}

void UITouchTrigger::DeInit()
{
    m_press.Drop();
    m_doubleClick.Reset();
    auto* listener = Owner().Get<EventTriggerListener>();
    if (!listener) return;
    listener->onDown = listener->onUp = listener->onBeginDrag = listener->onDrag = listener->onEndDrag = {};
    listener->onEnter = listener->onExit = listener->onNoSelect = listener->onClick = {};
}

void UITouchTrigger::SetWaitSeconds(float waitTime) { m_press.wait = Milliseconds(waitTime); }

bool UITouchTrigger::IsOwn(const Event& event) const { return IsPrimary(event) && event.id == PointerId; }

void UITouchTrigger::OnPointerDown(Event& event)
{
    if (!IsPrimary(event)) return;
    PointerId = event.id;
    m_press.Press(event.position, Now());
    if (OnCheckWaitTime) guarded("OnCheckWaitTime", [this] { SetWaitSeconds(OnCheckWaitTime()); });
    OnDownAction(event);
}

void UITouchTrigger::OnPointerUp(Event& event)
{
    if (!IsOwn(event)) return;
    if (m_press.Release()) CancelTrigger();
    OnUpAction(event);
}

void UITouchTrigger::OnBeginDrag(Event& event)
{
    if (IsOwn(event)) OnBeginDragAction(event);
}

void UITouchTrigger::OnDrag(Event& event)
{
    if (!IsOwn(event)) return;
    CheckDragCanCancel(event);
    OnDragAction(event);
}

void UITouchTrigger::OnEndDrag(Event& event)
{
    if (IsOwn(event)) OnEndDragAction(event);
}

void UITouchTrigger::CheckDragCanCancel(Event& event)
{
    if (m_press.Drag(event.position)) CancelTrigger();
}

void UITouchTrigger::CancelTrigger()
{
    m_press.MarkCancelled();
    OnCancelTrigger();
}

void UITouchTrigger::OnPointerEnter(host::Node& obj)
{
    m_press.SetOver(true);
    OnEnterAction(obj);
}

void UITouchTrigger::OnPointerExit(host::Node& obj)
{
    m_press.SetOver(false);
    OnExitAction(obj);
}

void UITouchTrigger::OnClick(host::Node& obj)
{
    OnClickAction(obj);
    if (!OnDoubleClickAction || !OnCheckCanDoubleClick || !OnCheckCanDoubleClick()) return;
    if (m_doubleClick.Click(Now())) OnDoubleClickAction(obj);
}

void UITouchTrigger::OnFrame()
{
    if (OnTrigger && m_press.Fires(Now())) OnTrigger();
}

void UITouchItemBtnTrigger::OnPointerDown(Event& event)
{
    UITouchTrigger::OnPointerDown(event);
    m_maySwap = true;
    m_isSwapping = false;
    m_swapWait = Milliseconds(OnCheckWaitTimeSwap ? OnCheckWaitTimeSwap()
                                                  : UIConfig::Instance().SkillButtonBasePressShowTipTime);
}

void UITouchItemBtnTrigger::OnFrame()
{
    UITouchTrigger::OnFrame();
    if (!m_maySwap || !m_press.IsHeld(m_swapWait, Now())) return;
    m_maySwap = false;
    m_isSwapping = true;
    OnTriggerSwap();
}

void UITouchItemBtnTrigger::BeginSwapDrag(Event& event)
{
    if (!m_isSwapping || !OnBeginDragActionSwap) return;
    OnBeginDragActionSwap(event);
    m_hasBegunSwapDrag = true;
}

void UITouchItemBtnTrigger::OnBeginDrag(Event& event)
{
    UITouchTrigger::OnBeginDrag(event);
    BeginSwapDrag(event);
}

void UITouchItemBtnTrigger::OnDrag(Event& event)
{
    UITouchTrigger::OnDrag(event);
    if (!m_hasBegunSwapDrag) BeginSwapDrag(event); // the swap started while the finger was already moving
    if (m_isSwapping) OnDragActionSwap(event);
}

void UITouchItemBtnTrigger::OnEndDrag(Event& event)
{
    UITouchTrigger::OnEndDrag(event);
    if (m_isSwapping && OnEndDragActionSwap) {
        OnEndDragActionSwap(event);
        m_isSwapping = false;
    }
    m_hasBegunSwapDrag = false;
}

void UITouchItemBtnTrigger::OnPointerUp(Event& event)
{
    UITouchTrigger::OnPointerUp(event);
    if (m_isSwapping) OnUpActionSwap(event);
}

void UITouchItemBtnTrigger::CancelSwap()
{
    m_maySwap = false;
    if (!OnCancelSwap) return;
    OnCancelSwap();
    m_isSwapping = false;
}

} // namespace zolt
