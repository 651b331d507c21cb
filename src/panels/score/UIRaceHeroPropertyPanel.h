#pragma once

#include "host/controls/Toggle.h"
#include "panels/score/ScoreTab.h"
#include "ui/windows/UIBase.h"

namespace zolt {

/// The scoreboard. While it is hidden, it ignores most changes; opening it updates everything.
class UIRaceHeroPropertyPanel : public UIBase
{
public:
    void Open() { Show(); }
    void Close() { Hide(); }
    void UpdatePanelItemInfo();

    void OnInit() override;
    void OnShow() override;
    void OnUpdate(float deltaTime) override;

private:
    struct View : UIView
    {
        Ref<host::Node> mask = Child("Btn_Mask");
        Ref<host::Node> close = Child("Btn_Close");
        Ref<host::Node> sort = Child("SortBtn");
        Ref<host::Text> sortText = Child("SortBtn/Text");
        Ref<host::Toggle> propertyToggle = Child("TglGroup/Tgl_FightInfo");
        Ref<host::Toggle> heroToggle = Child("TglGroup/Tgl_HeroInfo");
        Ref<host::Node> propertyPanel = Child("PropertyPanel");
        Ref<host::Node> heroPanel = Child("HeroPanel");
        Ref<host::Node> propertyRow = Child("PropertyItemBase").Hidden();
        Ref<host::Node> heroRow = Child("HeroItemBase").Hidden();
    };

    void InitTabs();
    void AddValueEvents();
    void AddHeroEvents();
    template<class Work>
    void ForRowsOf(int seat, Work work) const;

    void FillRows(int seat);
    void ShowValues(int seat) const;
    void ShowItem(int seat, int slot) const;
    void ShowUnitInfo() const;
    void ShowPlayerDetailInfoCallback(int index);
    void SetOrdering(SortBtnStateType ordering);
    void SwitchOrdering();
    void SortAllScrollViewList() const;

    View m_view;
    ScoreTab m_propertyTab, m_heroTab;
    SortBtnStateType m_ordering = SortBtnStateType::Index;
    std::string m_orderingKey; // the player's own setting, even while the player watches others
};

} // namespace zolt
