#include "hud/status/UIWifiBatteryView.h"

#include "base/text/Format.h"
#include "core/nodes/GameObjectEx.h"
#include "core/resources/GameResource.h"

namespace zolt {

void UIWifiBatteryView::SignalView::SetLevel(int level) const
{
    for (size_t i = 0; i < bars.size(); ++i)
        bars[i]->SetActive(static_cast<int>(i) + 1 == level);
}

void UIWifiBatteryView::SignalView::Show(bool isShown) const
{
    GameObjectEx::SetVisibleWithScale(root.Get(), isShown);
}

UIWifiBatteryView::UIWifiBatteryView(host::Node& viewObj) : m_view(BindView<View>(viewObj))
{
    for (const SignalView* signal : {&m_view.wifi, &m_view.mobile}) {
        signal->Show(false);
        signal->SetLevel(-1);
    }
}

void UIWifiBatteryView::AddListener()
{
    using V = UIWifiBatteryView;
    WifiInfo::Instance().EventNetworkTypeChange.Add(bind<&V::OnNetworkTypeChange>(this));
    WifiInfo::Instance().EventPingValueChange.Add(bind<&V::OnPingValueChange>(this));
    BatteryInfo::Instance().EventBatteryLevelChange.Add(bind<&V::OnBatteryLevelChange>(this));
    BatteryInfo::Instance().EventBatteryStatusChange.Add(bind<&V::OnBatteryStatusChange>(this));
}

void UIWifiBatteryView::RemoveListener()
{
    using V = UIWifiBatteryView;
    WifiInfo::Instance().EventNetworkTypeChange.Remove(bind<&V::OnNetworkTypeChange>(this));
    WifiInfo::Instance().EventPingValueChange.Remove(bind<&V::OnPingValueChange>(this));
    BatteryInfo::Instance().EventBatteryLevelChange.Remove(bind<&V::OnBatteryLevelChange>(this));
    BatteryInfo::Instance().EventBatteryStatusChange.Remove(bind<&V::OnBatteryStatusChange>(this));
}

void UIWifiBatteryView::OnNetworkTypeChange(const WifiInfoArgs& args)
{
    if (args.NetworkType < NetworkType::NoNetwork || args.NetworkType > NetworkType::Wifi) return;
    const bool isWifi = args.NetworkType == NetworkType::Wifi;
    const int level = WifiInfo::GetCurNetworkStrength(args.PingValue);
    m_view.wifi.Show(isWifi);
    m_view.mobile.Show(!isWifi);
    SetWifiLevel(isWifi ? level : -1);
    SetMobileLevel(args.NetworkType == NetworkType::MobileNetwork ? level : -1);
}

void UIWifiBatteryView::OnPingValueChange(const WifiInfoArgs& args)
{
    m_view.wifiText->Owner().SetActive(args.PingValue > 0);
    if (args.PingValue <= 0) {
        m_view.wifi.Show(false);
        m_view.mobile.Show(false);
        return;
    }
    m_view.wifiText->SetText(WifiInfo::GetPingValueText(args.PingValue));
    m_view.wifiText->SetColor(WifiInfo::GetWifiTextColor(args.PingValue));
    OnNetworkTypeChange(args);
}

void UIWifiBatteryView::OnBatteryLevelChange(const BatteryInfoArgs& args)
{
    constexpr std::string_view kFills[] = {"dianliang01", "dianliang02", "dianliang03"};
    constexpr std::string_view kBacks[] = {"dianliang01_back", "dianliang02_back", "dianliang03_back"};
    const auto color = static_cast<size_t>(BatteryInfo::GetBatteryColor(args.BatteryLevel));
    m_view.battery->SetSprite(GameResource::LoadSprite(GameResource::ATLAS_COMMON, kBacks[color]));
    m_view.charge->SetSprite(GameResource::LoadSprite(GameResource::ATLAS_COMMON, kFills[color]));
    m_view.charge->SetFillAmount(args.BatteryLevel);
}

void UIWifiBatteryView::OnBatteryStatusChange(const BatteryInfoArgs& args)
{
    m_view.charging->SetActive(args.BatteryStatus == host::BatteryStatus::Charging);
}

} // namespace zolt
