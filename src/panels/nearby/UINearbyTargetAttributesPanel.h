#pragma once

#include "hud/minimap/UIMapMode.h"
#include "match/registry/UnitAreas.h"
#include "panels/nearby/NearbyTargetCard.h"
#include "ui/windows/UIBase.h"

namespace zolt {

/// The nearest first.
struct NearbyTargetDataComparer
{
    static int Compare(const NearbyTargetData& x, const NearbyTargetData& y)
    {
        return (x.Distance > y.Distance) - (x.Distance < y.Distance);
    }
};

/// On a stage, the card of the nearest unit of the kinds that the settings name; a tap goes on to the next.
/// The hub's switch opens it. It closes while it has nobody to show, and for good by its own button.
class UINearbyTargetAttributesPanel : public UIBase
{
public:
    RefreshUnitInAreaArg RefreshUnitInAreaArgs;
    int CurrentIndex = -1;      // in the list of the units nearby
    int CurrentUnitLogicId = 0; // below 1 for nobody
    bool IsSwitchUIBtnEnable = false;

    bool CheckCondition(const NearbyTargetData& target) const;
    int GetTargetInAreaCount() const { return static_cast<int>(RefreshUnitInAreaArgs.AreaUnitList.size()); }
    /// Goes back to the nearest.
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

    /// Asks the match for the armour of the boss or the building on the card.
    void UpdateBossDataByQuery() const;
    void SetBossDefine(float armor) const { m_view.card.SetBossDefine(armor); }
    void SetBuildingDefine(float armor) const { m_view.card.SetBuildingDefine(armor); }
    // These ignore the answer about any other unit.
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
