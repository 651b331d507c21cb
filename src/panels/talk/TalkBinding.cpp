// The chat's lists and the card of a target nearby, for scripts.

#include "panels/PanelsBinding.h"
#include "panels/nearby/UINearbyTargetAttributesPanel.h"
#include "panels/talk/ScrollRects.h"
#include "script/binding/Class.h"

namespace zolt {

namespace {

void BindLists(LuaMachine& lua)
{
    Class<UIRaceChatScrollRect, host::ScrollView>(lua, "UIRaceChatScrollRect")
        .Members<&UIRaceChatScrollRect::OnBeginDrag>();

    using L = DynamicLoopVerticalScrollRect;
    Class<L, host::RecycledList>(lua, "DynamicLoopVerticalScrollRect")
        .Members<&L::RealTotalCount, &L::ItemUpAnimationDuration, &L::OnNewMessageTip, &L::IsStopAddState,
                 &L::IsEndDrag, &L::IsDragUp, &L::IsDragDown, &L::ScrollToBottom, &L::OnBeginDrag, &L::OnDrag,
                 &L::OnEndDrag>()
        .Properties<&L::IsInBottom, &L::LastRefreshTotalCount>();
}

void SetBar(UINearbyTargetAttributesPanel&, host::Image& bar, host::Text& text, float value, float most)
{
    NearbyTargetCard::SetBar(bar.Owner(), text, value, most);
}

void BindNearbyTargets(LuaMachine& lua)
{
    using C = NearbyTargetDataComparer;
    Class<C>(lua, "NearbyTargetDataComparer").Property<&GetInstance<C>>("Comparer").Methods<&C::Compare>();

    using P = UINearbyTargetAttributesPanel;
    Class<P, UIBase>(lua, "UINearbyTargetAttributesPanel")
        .Members<&P::RefreshUnitInAreaArgs>()
        .Members<&P::CurrentIndex, &P::CurrentUnitLogicId, &P::IsSwitchUIBtnEnable, &P::CheckCondition,
                 &P::GetTargetInAreaCount, &P::RefreshInfo, &P::RefreshUI, &P::OnClickSwitchTargetBtn,
                 &P::OnClickSwitchUIBtn, &P::OnClickInfoUIBtn, &P::OnGameSettingSwitch, &P::OnSetMapMode,
                 &P::OnTaoLinMapUnitCanNotRelive, &P::SetRaceInfoPanelInfoPosY, &P::UpdateBossDataByQuery,
                 &P::SetBossDefine, &P::SetBuildingDefine, &P::SetBossArmorValueByQuery,
                 &P::SetBuildingAromrValueByQuery, &P::AddEvent, &P::RemoveEvent, &SetBar>()
        .Overloads<overload<>(&P::OnNextTarget), overload<int>(&P::OnNextTarget)>("OnNextTarget");
}

} // namespace

void BindTalk(LuaMachine& lua)
{
    BindLists(lua);
    BindNearbyTargets(lua);
}

} // namespace zolt
