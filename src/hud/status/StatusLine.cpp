#include "hud/status/StatusLine.h"

#include "base/flow/Clock.h"
#include "base/probe/FPS.h"
#include "feed/link/NetMgr.h"

namespace zolt {

UiTipPlayerDeathAndSkillCdPanel::UiTipPlayerDeathAndSkillCdPanel(host::Node& rootPanel)
    : m_view(BindView<View>(rootPanel)), m_wifiBatteryView(*m_view.devices)
{
    m_wifiBatteryView.AddListener();
    WifiInfo::Instance().UpdateForce();
    BatteryInfo::Instance().UpdateForce();
}

void UiTipPlayerDeathAndSkillCdPanel::OnUpdate(float deltaTime)
{
    m_unitTime += deltaTime;
    if (m_unitTime < 1000) return;
    m_unitTime = 0;

    m_view.fpsText->SetText(m_text.Clear().Append(FPS::Instance().mFps()).ToString());
    if (host::Change(m_oldSockType, NetMgr::Instance().GetCurSockType()))
        m_view.sockType->SetText(m_text.Reset("(").Append(m_oldSockType).Append(')').ToString());
}

void UITipFpsStatus::OnFrame()
{
    m_unitTime += Clock::deltaSeconds;
    if (m_unitTime < 1) return;
    m_unitTime -= 1;
    if (auto* text = Owner().Get<host::Text>())
        text->SetText(m_text.Reset(" FPS: ").Append(FPS::Instance().mFps()).ToString());
}

} // namespace zolt
