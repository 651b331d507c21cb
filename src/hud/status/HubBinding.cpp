// The hub and the views of the device's state, for scripts.

#include "feed/records/ShowRecords.h"
#include "hud/HudBinding.h"
#include "hud/status/UIWidgetPanel.h"
#include "script/binding/Class.h"

namespace zolt {

namespace {

std::shared_ptr<UIWifiBatteryView> NewWifiBatteryView(host::Node& viewObj)
{
    return std::make_shared<UIWifiBatteryView>(viewObj);
}

// The hub has no icons of heroes.
void SetHeroSkillFullIconStatus(UIWidgetPanel&, int, bool) {}
int SetHeroIconInDeathStatus(UIWidgetPanel&, int, int&) { return 0; }

} // namespace

void BindHub(LuaMachine& lua)
{
    using W = UIWidgetPanel;
    Class<W, UIBase>(lua, "UIWidgetPanel")
        .Members<&W::SetAScore, &W::SetBScore, &W::SelfCampChange, &W::SetHeroKillNum, &W::SetHeroDeathNum,
                 &W::SetHeroAssistNum, &W::AddKillEffect, &W::SetPlayerSelfGold,
                 &W::NewPlayerMapShowUIByServer, &W::OnTaoLinUnitCanNotRelive, &W::SetSwitchUIBtnActive,
                 &W::SetSwitchUIBtnInteractable, &W::OnClickSwitchUIBtn, &W::OnSetAttackingUnitID,
                 &W::ShowRaceShopUI, &W::OpenRaceHeroFightPropertyUI, &W::UpdateMapMechinismInfo,
                 &W::ShowMapMechinismInfoUI, &W::SetMapMechanismTimeCount, &W::CloseMapMechanismInfo,
                 &W::UpdateRaceMissionInfo, &W::RemoveTask, &W::HandleTask, &W::ShowLevelRespawnUI,
                 &W::HideLevelRespawnUI, &W::Lua_NewPlayerGuide5V5GameStartInit,
                 &W::Lua_NewPlayerGuide5V5GameStart, &SetHeroSkillFullIconStatus>()
        .MemberWith<&W::SetMapMechanismInfo, int, OrEmpty<std::string_view>>()
        .MemberWith<&SetHeroIconInDeathStatus, UIWidgetPanel&, int, InOut<int>>()
        .Properties<&W::BtnShop, &W::UnitInterface>();
    // Of the hub's guests, scripts reach the bars of interactions.
    Class<HubGuests>(lua, "UIUnitInterface").Members<&HubGuests::RecvShareData>();

    using V = UIWifiBatteryView;
    Class<V>(lua, "UIWifiBatteryView")
        .MadeBy<&NewWifiBatteryView>()
        .Members<&V::AddListener, &V::RemoveListener, &V::SetWifiLevel, &V::SetMobileLevel,
                 &V::OnNetworkTypeChange, &V::OnPingValueChange, &V::OnBatteryLevelChange,
                 &V::OnBatteryStatusChange>()
        .Properties<&V::WifiObj, &V::MobileObj>();

    Class<UITipFpsStatus, host::Component>(lua, "UITipFpsStatus");
}

} // namespace zolt
