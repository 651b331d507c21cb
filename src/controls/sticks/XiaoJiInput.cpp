#include "controls/sticks/XiaoJiInput.h"

#include "core/events/Raise.h"
#include "core/log/Q7Debug.h"
#include "host/system/Gamepad.h"
#include "platform/sdk/ZoltPlugin.h"
#include "tables/rows/AreaconfigTable.h"
#include "tables/texts/LocalizeManage.h"

namespace zolt {

bool XiaoJiInput::IsOffered() { return LocalizeManage::Instance().GetCountry() != AREACONFIG_COUNTRY_TW; }

void XiaoJiInput::Init()
{
    bEnable = true;
    ConnectXiaoJi();
    m_poll = Timer::RunByTime(1, [this] { Update(); }, true);
}

void XiaoJiInput::DeInit()
{
    m_poll.Cancel();
    m_isXiaoJiActive = false;
    host::Gamepad::Instance().isOn = false;
}

void XiaoJiInput::Update()
{
    const bool isConnected = host::Gamepad::Instance().IsConnected();
    if (!IsOffered() || std::exchange(m_isXiaoJiActive, isConnected) == isConnected) return;

    Q7Debug::Log(isConnected ? "Connect xiaoji ok" : "Connect xiaoji failed");
    Raise(isConnected ? events::XiaoJiConnected : events::XiaoJiDisconnected);
    if (!isConnected) ConnectXiaoJi();
}

void XiaoJiInput::ConnectXiaoJi() { host::Gamepad::Instance().isOn = true; }

void XiaoJiInput::RequestPermission()
{
    if (!ZoltPlugin::HasLocationPermission()) Q7Debug::Log("Xiaoji need location permission");
}

} // namespace zolt
