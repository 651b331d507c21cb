#include "hud/buttons/UIBuffButton.h"

#include "tables/rows/BufferTable.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/RectTransformEx.h"
#include "ui/touch/UITouchTipsPanel.h"
#include "ui/windows/UIManager.h"

namespace zolt {

namespace {

constexpr float kTipWait = 0.1f; // seconds

} // namespace

UIBuffButton::UIBuffButton(host::Node& node)
    : m_view(BindView<View>(node)),
      m_trigger(&UITouchTrigger::AttachTo<UITouchTrigger>(m_view.icon->GetRect()))
{
    CDMask().InitUI();
    CDMask().InitState();
    m_trigger->OnTrigger = bind<&UIBuffButton::OnTrigger>(this);
    m_trigger->OnCancelTrigger = bind<&UIBuffButton::OnCancelTrigger>(this);
    m_trigger->OnCheckWaitTime = [] { return kTipWait; };
    SetIsActive(false);
}

bool UIBuffButton::IsActive() const { return RectTransformEx::UIIsActive(*m_view.rect); }

void UIBuffButton::SetIsActive(bool isActive)
{
    RectTransformEx::UISetActive(m_view.rect.Get(), isActive);
    if (!isActive) OnCancelTrigger();
}

void UIBuffButton::SetCount(int count)
{
    m_view.countGround->SetActive(count >= 2);
    m_view.count->SetText(count >= 2 ? std::to_string(count) : "");
}

void UIBuffButton::StartCD(int cdTime)
{
    CDMask().StartCD(cdTime);
    CDMask().SetMaskActive(false);
}

void UIBuffButton::OnTrigger()
{
    UITouchTipsPanel* bubble = RaceUI<UITouchTipsPanel>();
    if (!Row || Row->iNameID == 0 || Row->iDescID == 0 || !bubble || bubble->IsVisible()) return;
    bubble->Show(GenerateTouchTipData(), m_trigger->Position(), m_view.root->Id());
}

void UIBuffButton::OnCancelTrigger()
{
    UITouchTipsPanel* bubble = RaceUI<UITouchTipsPanel>();
    if (bubble && bubble->VantorObjectInstanceID() == m_view.root->Id()) bubble->Hide();
}

std::string UIBuffButton::GenerateTouchTipData() const
{
    const BufferTable& row = need(Row, "row of a buff");
    return Format(GetText("T0109"), GetText(row.iNameID)) + "\n" +
           Format(GetText("T0110"), GetText(row.iDescID)) + "\n";
}

} // namespace zolt
