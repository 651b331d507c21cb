#include "hud/status/StatusLine.h"

#include "base/flow/Clock.h"
#include "base/probe/FPS.h"
#include "feed/link/NetMgr.h"

namespace zolt {

UiTipPlayerDeathAndSkillCdPanel::UiTipPlayerDeathAndSkillCdPanel(host::Node& rootPanel)
    : m_view(BindView<View>(rootPanel)), _uiWifiBatteryView(*m_view.devices)
{
    _uiWifiBatteryView.AddListener();
    WifiInfo::Instance().UpdateForce();
    BatteryInfo::Instance().UpdateForce();
}

void UiTipPlayerDeathAndSkillCdPanel::OnUpdate(float fDeltaTime)
{
    m_fUnitTime += fDeltaTime;
    if (m_fUnitTime < 1000) return;
    m_fUnitTime = 0;

    m_view.m_FpsText->SetText(m_text.Clear().Append(FPS::Instance().mFps()).ToString());
    if (host::Change(m_iOldSockType, NetMgr::Instance().GetCurSockType()))
        m_view.m_SockType->SetText(m_text.Reset("(").Append(m_iOldSockType).Append(')').ToString());
}

void UITipFpsStatus::OnFrame()
{
    mfUnitTime += Clock::deltaSeconds;
    if (mfUnitTime < 1) return;
    mfUnitTime -= 1;
    if (auto* text = Owner().Get<host::Text>())
        text->SetText(m_text.Reset(" FPS: ").Append(FPS::Instance().mFps()).ToString());
}

} // namespace zolt
