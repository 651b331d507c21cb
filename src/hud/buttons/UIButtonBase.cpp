#include "hud/buttons/UIButtonBase.h"

#include "ui/touch/EventTriggerListener.h"

namespace zolt {

void UIButtonBase::InitState()
{
    OnUpAction = {};
    m_isInArea = false;
    BtnImage = &Owner().GetOrAdd<host::Image>();

    EventTriggerListener& listener = EventTriggerListener::Get(Owner());
    listener.onDown = bind<&UIButtonBase::OnDown>(this);
    listener.onUp = bind<&UIButtonBase::Release>(this);
    listener.onEnter = bind<&UIButtonBase::OnEnter>(this);
    listener.onExit = bind<&UIButtonBase::OnExit>(this);
}

void UIButtonBase::DeInit()
{
    EventTriggerListener& listener = EventTriggerListener::Get(Owner());
    listener.onDown = listener.onUp = {};
    listener.onEnter = listener.onExit = {};
}

void UIButtonBase::OnUp(host::PointerEvent&)
{
    if (m_isInArea) OnUpAction();
}

} // namespace zolt
