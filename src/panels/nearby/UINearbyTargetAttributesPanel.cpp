#include "panels/nearby/UINearbyTargetAttributesPanel.h"

#include "core/events/Events.h"
#include "feed/model/MatchFacts.h"
#include "hud/status/UIWidgetPanel.h"
#include "match/registry/MatchUnits.h"
#include "panels/modes/PeachForest.h"
#include "panels/notices/UIPopUpPanel.h"
#include "panels/notices/UIRaceInfoPanel.h"
#include "script/CallLuaFunctions.h"
#include "tables/texts/TableTexts.h"
#include "ui/windows/UIConfig.h"
#include "ui/windows/UIManager.h"

#include <ClientDLL.h>
#include <algorithm>

namespace zolt {

namespace {

using Panel = UINearbyTargetAttributesPanel;

constexpr float kQuerySeconds = 3;
constexpr float kFeedBelowCard = -387, kFeedAlone = -327;

void SayThatNobodyIsNear() { UIPopUpPanel::AddTip(GetText("LR739")); }

} // namespace

void UINearbyTargetAttributesPanel::OnInit()
{
    Bind(m_view);
    AddEvent();
    m_queryUnitAttrTimer = Timer::RunByTime(kQuerySeconds, bind<&Panel::UpdateBossDataByQuery>(this), true);
}

void UINearbyTargetAttributesPanel::AddEvent()
{
    RemoveEvent();
    m_view.card.switchTarget->onClick.Add(bind<&Panel::OnClickSwitchTargetBtn>(this));
    m_view.card.close->onClick.Add(bind<&Panel::OnClickInfoUIBtn>(this));
    m_events.Add(events::SetNearbyTargetAttributes_Setting_Switch, bind<&Panel::OnGameSettingSwitch>(this));
    m_events.Add(events::UIMinimap_SetMapMode, bind<&Panel::OnSetMapMode>(this));
    m_events.Add(events::CannotRelive, bind<&Panel::OnTaoLinMapUnitCanNotRelive>(this));
    m_events.Add(events::UIWidgetPanel_NearBySwitchBtn_OnClick, bind<&Panel::OnClickSwitchUIBtn>(this));
}

void UINearbyTargetAttributesPanel::RemoveEvent()
{
    m_view.card.switchTarget->onClick.Clear();
    m_view.card.close->onClick.Clear();
    m_events.Clear();
}

void UINearbyTargetAttributesPanel::OnInitAfter()
{
    Show();
    SetOpen(false);
    RefreshUnitInAreaArg& search = *RefreshUnitInAreaArgs;
    search.AreaUnitDistance = UIConfig::Instance().UINearbyTargetAttributesAreaUnitDistance;
    search.GetUnit = ControlledUnit;
    search.Condition = [panel = Ref(this)](const NearbyTargetData& target) {
        return panel && panel->CheckCondition(target);
    };
    search.OnRefreshInfo = bind<&Panel::RefreshInfo>(this);
    GeUnitMgr::Instance().AddRefreshUnitInAreaArg(RefreshUnitInAreaArgs);
    OnGameSettingSwitch(GlobalData().IsNearbyTargetAttributesSettingSwitch);
}

void UINearbyTargetAttributesPanel::OnFinialize()
{
    RefreshUnitInAreaArgs->Clear();
    GeUnitMgr::Instance().RemoveRefreshUnitInAreaArg(RefreshUnitInAreaArgs);
}

// The unit on the card

bool UINearbyTargetAttributesPanel::CheckCondition(const NearbyTargetData& target) const
{
    const GeUnit *self = ControlledUnit(), *unit = FindUnit(target.UnitId);
    if (!self || !unit || unit == self) return false;
    const GeGlobalData& settings = GlobalData();
    if (unit->IsHero())
        return IsOwnCamp(unit->GetCamp()) ? settings.IsNearbyTargetAttributesSettingFriend
                                          : settings.IsNearbyTargetAttributesSettingEnemy;
    if (CountsAsBoss(*unit)) return settings.IsNearbyTargetAttributesSettingBoss;
    return unit->IsBuilding() && settings.IsNearbyTargetAttributesSettingBuilding;
}

void UINearbyTargetAttributesPanel::RefreshInfo()
{
    std::ranges::sort(RefreshUnitInAreaArgs->AreaUnitList, {}, &NearbyTargetData::Distance);
    ShowTargetAt(0);
}

void UINearbyTargetAttributesPanel::OnNextTarget() { ShowTargetAt(CurrentIndex + 1); }

/// Shows the target with this index. An index behind the last target shows the first.
void UINearbyTargetAttributesPanel::ShowTargetAt(int index)
{
    const std::vector<NearbyTargetData>& targets = RefreshUnitInAreaArgs->AreaUnitList;
    CurrentIndex = targets.empty() ? -1 : index >= 0 && index < GetTargetInAreaCount() ? index : 0;
    OnNextTarget(targets.empty() ? -1 : targets[static_cast<size_t>(CurrentIndex)].UnitId);
}

void UINearbyTargetAttributesPanel::OnNextTarget(int unitLogicId)
{
    const bool hasTargets = GetTargetInAreaCount() > 0;
    if (auto* hub = RaceUI<UIWidgetPanel>())
        hub->SetSwitchUIBtnInteractable(IsSwitchUIBtnEnable = hasTargets);
    if (unitLogicId > 0) {
        if (!m_isPlayerCloseUI && hasTargets && !IsOpen()) SetOpen(true);
        CurrentUnitLogicId = unitLogicId;
    }
    if (IsOpen()) RefreshUI(CurrentUnitLogicId);
}

void UINearbyTargetAttributesPanel::RefreshUI(int unitLogicId)
{
    if (unitLogicId < 1) return;
    GeUnit* unit = FindUnit(unitLogicId);
    const bool isKnown = unit && !unit->IsDead() && (IsOwnCamp(unit->GetCamp()) || unit->IsShow(false));
    if (isKnown && m_view.card.Show(*unit)) return;
    SetOpen(false);
    CurrentUnitLogicId = -1;
}

// Open and closed

void UINearbyTargetAttributesPanel::SetOpen(bool isOpen) const
{
    m_view.card.root->SetActive(isOpen);
    SetRaceInfoPanelInfoPosY(isOpen ? kFeedBelowCard : kFeedAlone);
}

void UINearbyTargetAttributesPanel::SetRaceInfoPanelInfoPosY(float y) const
{
    if (auto* feed = RaceUI<UIRaceInfoPanel>()) feed->SetPanelInfoPosY(y);
}

void UINearbyTargetAttributesPanel::OnClickSwitchTargetBtn()
{
    OnNextTarget();
    if (GetTargetInAreaCount() == 0) SayThatNobodyIsNear();
}

void UINearbyTargetAttributesPanel::OnClickSwitchUIBtn()
{
    if (!IsSwitchUIBtnEnable) return SayThatNobodyIsNear();
    m_isPlayerCloseUI = false;
    SetOpen(true);
    RefreshUI(CurrentUnitLogicId);
}

void UINearbyTargetAttributesPanel::OnClickInfoUIBtn()
{
    m_isPlayerCloseUI = true;
    SetOpen(false);
}

void UINearbyTargetAttributesPanel::OnGameSettingSwitch(bool isSet)
{
    RefreshUnitInAreaArgs->CanRefresh = isSet;
    CurrentUnitLogicId = 0;
    m_isPlayerCloseUI = true;
    isSet ? RefreshInfo() : SetOpen(false);
}

void UINearbyTargetAttributesPanel::OnSetMapMode(UIMapMode, UIMapMode curr)
{
    if (curr == UIMM_Small) Show();
    if (curr == UIMM_Big || curr == UIMM_Cast) Hide();
}

void UINearbyTargetAttributesPanel::OnTaoLinMapUnitCanNotRelive(int seat, bool canNotReLive)
{
    if (IsOwnForestSeat(seat)) canNotReLive ? Hide() : Show();
}

// The armour of bosses and buildings

void UINearbyTargetAttributesPanel::UpdateBossDataByQuery() const
{
    const GeUnit* unit = CurrentUnitLogicId >= 1 && IsOpen() ? FindUnit(CurrentUnitLogicId) : nullptr;
    if (!unit || !unit->IsShow(false)) return;
    if (unit->IsBoss() || unit->IsBuilding() || (CountsAsBoss(*unit) && !IsOwnCamp(unit->GetCamp())))
        CallLuaFunctions::SendPlayerOperateUI(CurrentUnitLogicId, BHWD_QueryUnitAtrr, 0);
}

void UINearbyTargetAttributesPanel::SetBossArmorValueByQuery(int unitId, float armor) const
{
    if (unitId > 0 && unitId == CurrentUnitLogicId) SetBossDefine(armor);
}

void UINearbyTargetAttributesPanel::SetBuildingAromrValueByQuery(int unitId, float armor) const
{
    if (unitId > 0 && unitId == CurrentUnitLogicId) SetBuildingDefine(armor);
}

} // namespace zolt
