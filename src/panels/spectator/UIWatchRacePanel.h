#pragma once

#include "panels/spectator/RacePlayersInfoPanel.h"
#include "panels/spectator/UIWatchMiddleAllPanel.h"
#include "panels/spectator/UIWatchMiddleSimpleView.h"
#include "panels/spectator/UIWatchRaceInfo.h"
#include "ui/windows/UIBase.h"

namespace zolt {

/// The window of a spectator: the players at both sides, the watched hero or only the replay's buttons in the
/// middle, scores and clock at the top. It opens when it gets the data of the first player.
class UIWatchRacePanel : public UIBase
{
public:
    UIWatchMiddleAllPanel MiddleAll;

    void OpenAllUI();
    void CloseAllUI();
    /// Watches a seat. For the seat that is watched already, only the camera returns to its hero.
    void SelectHeroCallback(int seat);

    void OnInit() override;
    void OnInitAfter() override;
    void OnShow() override;
    void OnHide() override;
    void OnUpdate(float deltaTime) override;
    void OnSortingOrder(int sortingOrder) override;
    void OnFinialize() override;

private:
    struct View : UIView
    {
        Ref<host::Node> left = Child("RacePlayersInfoPanel_Left"),
                        right = Child("RacePlayersInfoPanel_Right");
        Ref<host::RectTransform> full = Child("Middle_All"), folded = Child("Middle_Simple");
        Ref<host::Node> fullControls = Child("Middle_All/MiddleSimple");
        Ref<host::Node> fold = Child("Middle_All/SwitchBtn"), unfold = Child("Middle_Simple/SwitchBtn");
        Ref<host::Node> info = Child("UIWatchRaceInfo");
        Ref<host::Node> settings = Child("SetPanel/BtnSet");
        Ref<host::Image> openAll = Child("SetPanel/Btn1_close");
        Ref<host::Image> closeAll = Child("SetPanel/Btn1_close/btn1_open");
        Ref<host::Node> fightInfo = Child("SetPanel/FightInfo");
        Ref<host::Node> top = Child("TopMiddleInfo");
        Ref<host::Text> scoreA = Child("TopMiddleInfo/Text_SelfScore");
        Ref<host::Text> scoreB = Child("TopMiddleInfo/Text_EnemyScore");
        Ref<host::Text> clock = Child("TopMiddleInfo/Text_GameTime");
    };

    void InitButtons();
    void InitScores();
    void AddSeatEvents();
    template<class Work>
    void ForRowOf(int seat, Work work) const;

    void UpdatePlayerInfo(int seat);
    void SetDefaultSelectHero();
    void UpdateData(int seat) const;
    void ShowUnitInfo();
    void UpdateUnitDeathCDInfo(int seat) const;
    void UpdateHeroReliveEvent(int unitId) const;
    void PlayerLink(int seat) const;

    void SwitchAllUI(bool isOpen) const;
    void ShowMiddle(bool isFull);
    void ColorScores() const;
    void UpdateGameTime();

    View m_view;
    RacePlayersInfoPanel m_leftPlayersInfoPanel, m_rightPlayersInfoPanel;
    UIWatchRaceInfo m_watchRaceInfo;
    ReplaySpeed m_speed;
    UIWatchMiddleSimpleView m_fullControls, m_foldedControls;
    host::TweenSlot m_fullSlide, m_foldedSlide;
    ZString m_clockText{10};
    int m_shownSecond = -1;
    bool m_hasSelectedHero = false;
};

} // namespace zolt
