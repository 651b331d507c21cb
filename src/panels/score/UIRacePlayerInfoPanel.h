#pragma once

#include "panels/kit/Pictures.h"
#include "panels/kit/ValueBar.h"
#include "ui/windows/UIBase.h"

#include <vector>

namespace zolt {

struct GeRacePlayerData;
struct UnitTable;

/// The details of a seat's hero. They are not updated while the window is open.
class UIRacePlayerInfoPanel : public UIBase
{
public:
    using UIBase::Show;
    /// The callback is called when the window closes, unless the match is over or the hero's equipment opens.
    void Show(int seat, Handler<> onHideCallback);

    void OnInit() override;
    void OnShow() override { OnSetReportBtn(); }
    void OnHide() override;

private:
    struct AttributeView : UIView
    {
        Ref<host::RectTransform> rect = Own();
        Ref<host::Text> title = Child("Text");
        /// The text's node has the same name as the attribute's.
        Ref<host::Text> value = Child(root ? root->Name() : "");
    };

    struct View : UIView
    {
        Ref<host::Node> life = Child("HPProgress");
        Ref<host::Node> mana = Child("MPProgress");
        Ref<host::Node> level = Child("LevelProgress");
        Ref<host::Text> heroName = Child("LevelProgress/Name");
        Ref<host::Image> face = Child("Head/Icon");
        std::array<ItemSlotView, 6> items = Children("Items/Item_{0}");
        Ref<host::Image> primary = Child("BasicInfo/Primary");
        Ref<host::Text> attack = Child("BasicInfo/Attack/Attack");
        Ref<host::Text> armor = Child("BasicInfo/Defend/Defend");
        Ref<host::Text> attackSpeed = Child("BasicInfo/AttackSpeed/AttackSpeed");
        Ref<host::Text> speed = Child("BasicInfo/Speed/Speed");
        AttributeView power = Child("BasicInfo/Power");
        AttributeView agile = Child("BasicInfo/Agile");
        AttributeView intelligence = Child("BasicInfo/Intelligence");
        Ref<host::Text> skillAddition = Child("SeniorInfo/SkillAddition/Text");
        Ref<host::Text> physicalDefend = Child("SeniorInfo/PhysicalDefend/Text");
        Ref<host::Text> hpRecovery = Child("SeniorInfo/HpRecovery/Text");
        Ref<host::Text> armorBreak = Child("SeniorInfo/ArmorBreak/Text");
        Ref<host::Text> magicCritical = Child("SeniorInfo/MagicCritical/Text");
        Ref<host::Text> coolingReduce = Child("SeniorInfo/CoolingReduce/Text");
        Ref<host::Text> magicDefend = Child("SeniorInfo/MagicDefend/Text");
        Ref<host::Text> mpRecovery = Child("SeniorInfo/MpRecovery/Text");
        Ref<host::Text> magicBreak = Child("SeniorInfo/MagicBreak/Text");
        Ref<host::Text> mpReduce = Child("SeniorInfo/MpReduce/Text");
        Ref<host::Node> lookEquip = Child("LookEquipButton");
        Ref<host::Node> report = Child("ReportButton");
        Ref<host::Node> mask = Child("Btn_Mask");
        Ref<host::Node> close = SpareChild("Close");
    };

    /// Returns false for a seat without a hero.
    bool SetData(int seat);
    void ShowBars(GeUnit& hero);
    void ShowBasics(const GeUnit& hero, const GeRacePlayerData& player) const;
    void ShowAttributes(const GeUnit& hero, const UnitTable& row) const;
    void ShowAdvanced(const GeUnit& hero, const GeRacePlayerData& player) const;

    bool CanReport() const;
    void OnSetReportBtn() const { m_view.report->SetActive(CanReport()); }
    void Report();
    void LookAtEquipment();

    View m_view;
    ValueBar m_hpProgressBar, m_mpProgressBar, m_levelProgressBar;
    int m_seat = 0;
    Handler<> m_onHideCallback;
    std::vector<int64_t> m_reportedPlayerIds;
};

} // namespace zolt
