#include "ui/windows/UIBase.h"

#include "base/Log.h"
#include "ui/windows/UISystem.h"

namespace zolt {

void UIBase::Init(host::Node& ui)
{
    gameObject = &ui;
    m_canvas = ui.Get<host::Canvas>();
    m_graphicRaycaster = ui.Get<host::Raycaster>();
    m_rect = ui.GetRect();
    m_name = ui.Name();
    OnInit();
    SetVisible_Impl(false);
    OnHide();
    OnInitAfter();
}

void UIBase::Finialize()
{
    guarded(m_name.c_str(), [this] { OnFinialize(); });
    m_events.Clear();
    if (gameObject) gameObject->Destroy();
    EndLife();
}

void UIBase::Show()
{
    if (IsVisible()) return;
    ChangeVisible(true);
    if (IsVisible()) OnShow(); // a listener may have hidden it again
}

void UIBase::Hide()
{
    if (!IsVisible()) return;
    ChangeVisible(false);
    OnHide();
}

void UIBase::ChangeVisible(bool isVisible)
{
    SetVisible_Impl(isVisible);
    if (m_system) m_system->OnVisibleChange(*this);
    guarded("onVisibleChange", [this] { onVisibleChange(*this, IsVisible()); });
}

void UIBase::SetVisible(bool setting)
{
    if (setting != IsVisible()) SetVisible_Impl(setting);
}

void UIBase::SetVisible_Impl(bool setting)
{
    m_isVisible = setting;
    if (gameObject) gameObject->SetActive(setting);
}

void UIBase::SetSortingOrder(int sortingOrder)
{
    SetCanvasSortingOrder(sortingOrder);
    OnSortingOrder(sortingOrder);
}

void UIBase::SetCanvasSortingOrder(int sortingOrder)
{
    if (!m_canvas) return;
    m_canvas->overridesSorting = true;
    m_canvas->sortingOrder = sortingOrder;
}

void UIBase::Update(float deltaTime)
{
    guarded(m_name.c_str(), [&] { OnUpdate(deltaTime); });
}

} // namespace zolt
