#include "panels/talk/UISignalPanel.h"

#include "controls/operates/GeUtility.h"
#include "core/events/Raise.h"
#include "feed/model/MatchFacts.h"
#include "ui/helpers/UITween.h"
#include "ui/touch/EventTriggerListener.h"
#include "ui/windows/UIConfig.h"
#include "ui/windows/UIManager.h"

namespace zolt {

void UISignalPanel::AddTip(const EventPararmsSignalMessage& signalMessage)
{
    if (auto* panel = RaceUI<UISignalPanel>()) panel->m_tip.AddSignalTip(signalMessage);
}

void UISignalPanel::AddTip(int unitId, std::string_view text, int removeTime)
{
    if (auto* panel = RaceUI<UISignalPanel>()) panel->m_tip.AddSystemMessage(unitId, text, removeTime);
}

void UISignalPanel::AddSystemTip(int unitId, std::string_view text)
{
    AddTip(unitId, text, UIConfig::Instance().SignalTipShowDuration);
}

void UISignalPanel::OnInit()
{
    using P = UISignalPanel;
    Bind(m_view);
    m_view.button->InitUI();
    m_defaultScale = m_view.button->Owner().LocalScale();
    m_view.stick->InitUI();
    m_view.stick->InitState();
    m_tip.Init(*m_view.tip);
    CloseWheel();

    EventTriggerListener& touches = EventTriggerListener::Get(m_view.button->Face());
    touches.onDown = bind<&P::OnDown>(this);
    touches.onBeginDrag = bind<&P::OnBeginDrag>(this);
    touches.onDrag = bind<&P::OnDrag>(this);
    touches.onEndDrag = bind<&P::OnEndDrag>(this);
    touches.onUp = bind<&P::OnUp>(this);

    if (RaceData().IsNewPlayerMap())
        m_events.Add(events::UI_New_Player_Map_Always_Hide_UI, [this] { SetSignalBtnActive(false); });
    else
        m_events.Add(events::UI_Skill_Panel_AddSkillBtn_Active, bind<&P::SetSignalBtnActive>(this));
}

void UISignalPanel::OnUpdate(float deltaTime)
{
    if (m_budget.Update(deltaTime))
        m_view.button->StartCD(toInt(UIConfig::Instance().QuickMessagePanelWaitNextTime) * 1000);
    m_view.button->OnUpdate(deltaTime);
    m_tip.OnUpdate(deltaTime);
}

void UISignalPanel::OnDown(host::PointerEvent& event)
{
    m_pointerId = event.id;
    m_isDrag = false;
    m_downPos = event.position;
    SetButtonScale(true);
}

void UISignalPanel::OnBeginDrag(host::PointerEvent& event)
{
    if (IsSamePointerId(event.id)) m_isDrag = true;
}

void UISignalPanel::OnDrag(host::PointerEvent& event)
{
    if (!IsSamePointerId(event.id)) return;
    UIJoyStick& stick = *m_view.stick;
    if (stick.IsShow) {
        stick.OnDrag(event);
        return SetHighlighted(GetJoyStickState(m_view.button->Radius(), stick.Distance(), stick.Radians()));
    }
    const auto trigger = static_cast<float>(UIConfig::Instance().SignalButtonBeginDragTriggerDistance);
    if (Distance(event.position, m_downPos) > trigger) OpenWheel(event);
}

void UISignalPanel::OnEndDrag(host::PointerEvent& event)
{
    if (!IsSamePointerId(event.id)) return;
    const SignalJoyStickState sector = event.isCancelled ? SignalJoyStickState::Middle : m_sector;
    if (m_view.stick->IsShow) m_view.stick->OnEndDrag(event);
    CloseWheel();
    if (sector == SignalJoyStickState::Middle) return;

    if (const MatchUnit* self = RaceData().GetSelfUnit())
        GeUtility::UISignalPanel_SendMapMessage(GPMT_SCENCE, static_cast<SignalMessageType>(sector),
                                                self->GetID(), 0, 0);
    SetSignalBtnCd();
}

void UISignalPanel::OnUp(host::PointerEvent& event)
{
    if (!IsSamePointerId(event.id)) return;
    if (!m_isDrag) {
        CloseWheel();
        if (!event.isCancelled) Raise(events::UI_SwithQuickMessagePanel);
    }
    SetButtonScale(false);
}

void UISignalPanel::OpenWheel(const host::PointerEvent& event)
{
    m_isDrag = true;
    m_view.stick->Show(*m_view.button);
    m_view.stick->OnBeginDrag(event);
    m_view.wheel->SetActive(true);
}

void UISignalPanel::CloseWheel()
{
    if (m_view.stick->IsShow) m_view.stick->Hide();
    m_view.wheel->SetActive(false);
    SetHighlighted(SignalJoyStickState::Middle);
}

void UISignalPanel::SetHighlighted(SignalJoyStickState state)
{
    m_sector = state;
    for (size_t i = 0; i < m_view.highlights.size(); ++i)
        m_view.highlights[i]->SetActive(i == static_cast<size_t>(state));
}

void UISignalPanel::SetButtonScale(bool isPress)
{
    const UIConfig& config = UIConfig::Instance();
    const Vector3 scale = isPress ? Vector3{1, 1, 1} * config.ButtonLocalScaleMultiple_Press : m_defaultScale;
    m_scaling = UITween::Play(host::ScaleTo(m_view.button->Owner(), scale,
                                            config.ButtonLocalScaleMultiple_Duration, host::Ease::OutCirc));
}

void UISignalPanel::SetSignalBtnActive(bool isActive)
{
    m_view.button->Owner().SetActive(isActive);
    if (isActive) return;
    // An inactive button gets the end of its press only later.
    CloseWheel();
    SetButtonScale(false);
}

} // namespace zolt
