#include "panels/stage/StagePanels.h"

#include "core/events/Events.h"
#include "panels/kit/Copies.h"
#include "script/CallLuaFunctions.h"

namespace zolt {

void UIGuanQiaEditPanel::OnInit()
{
    m_events.Add(events::RaceStartCountDown, bind<&UIGuanQiaEditPanel::PlayTimeDown>(this));
    m_events.Add(events::GuanQiaShowNoticTitle, bind<&UIGuanQiaEditPanel::GuanQiaShowNoticTitle>(this));
    m_FrameAnim = AddHiddenCopy(kEffectFolder, "UI_zhujiudaoshu", *gameObject);
    mGuanQiaTextTitle = BindView<UIGuanQiaTextTitle>(
        need(AddHiddenCopy(kCommonFolder, "UIGuanQiaTitle", *gameObject), "UIGuanQiaTitle"));
}

void UIGuanQiaEditPanel::PlayTimeDown(int) const
{
    if (!m_FrameAnim) return;
    m_FrameAnim->SetActive(false);
    m_FrameAnim->SetActive(true);
}

void UIGuanQiaEditPanel::GuanQiaShowNoticTitle(bool show, std::string_view str) const
{
    mGuanQiaTextTitle.root->SetActive(show);
    mGuanQiaTextTitle.m_Text->SetText(str);
}

void UIGuanQiaFightPanel::InitUIGuanQiaFightPanel() const
{
    CallLuaFunctions::UIGuanQiaFightPanel_Init(*gameObject);
}

void UIGuanQiaFightPanel::OnFinialize() { CallLuaFunctions::CloseLuaUIbyCSharp("UIGuanQiaFightPanel"); }

} // namespace zolt
