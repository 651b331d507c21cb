#pragma once

#include "hud/minimap/UIMapMode.h"
#include "match/registry/UnitAreas.h"
#include "panels/nearby/NearbyTargetCard.h"
#include "ui/windows/UIBase.h"

namespace zolt {

/// Sorts targets by distance, the nearest first.
struct NearbyTargetDataComparer
{
    static int Compare(const NearbyTargetData& x, const NearbyTargetData& y)
    {
        return (x.Distance > y.Distance) - (x.Distance < y.Distance);
    }
};

/// Shows the card of the nearest unit on a stage, of the kinds that the settings name. A tap switches to the
/// next unit. The hub's button opens the card. It closes when its unit dies or disappears, until a unit of
/// these kinds is near, and stays closed after a tap on its own close button.
class UINearbyTargetAttributesPanel : public UIBase
{
public:
    const std::shared_ptr<RefreshUnitInAreaArg> RefreshUnitInAreaArgs =
        std::make_shared<RefreshUnitInAreaArg>();
    int CurrentIndex = -1;      // the index in the list of nearby units
    int CurrentUnitLogicId = 0; // below 1 for none
    bool IsSwitchUIBtnEnable = false;

    bool CheckCondition(const NearbyTargetData& target) const;
    int GetTargetInAreaCount() const { return static_cast<int>(RefreshUnitInAreaArgs->AreaUnitList.size()); }
    /// Shows the nearest unit.
    void RefreshInfo();
    void OnNextTarget();
    void OnNextTarget(int unitLogicId);
    void RefreshUI(int unitLogicId);

    void OnClickSwitchTargetBtn();
    void OnClickSwitchUIBtn();
    void OnClickInfoUIBtn();
    void OnGameSettingSwitch(bool isSet);
    void OnSetMapMode(UIMapMode last, UIMapMode curr);
    void OnTaoLinMapUnitCanNotRelive(int seat, bool canNotReLive);
    void SetRaceInfoPanelInfoPosY(float y) const;

    /// Requests the armour of the boss or building on the card from the match.
    void UpdateBossDataByQuery() const;
    void SetBossDefine(float armor) const { m_view.card.SetBossDefine(armor); }
    void SetBuildingDefine(float armor) const { m_view.card.SetBuildingDefine(armor); }
    // These ignore values of other units.
    void SetBossArmorValueByQuery(int unitId, float armor) const;
    void SetBuildingAromrValueByQuery(int unitId, float armor) const;

    void AddEvent();
    void RemoveEvent();

    void OnInit() override;
    void OnInitAfter() override;
    void OnFinialize() override;

private:
    struct View : UIView
    {
        NearbyTargetCard card = Child("BG/Info");
    };

    bool IsOpen() const { return m_view.card.root->IsActive(); }
    void SetOpen(bool isOpen) const;
    void ShowTargetAt(int index);

    View m_view;
    bool m_isPlayerCloseUI = true;
    TimerSlot m_queryUnitAttrTimer;
};

} // namespace zolt
