#include "hud/skills/UISkillPanel.h"

#include "controls/operates/RaceOperateMgr.h"
#include "core/events/Raise.h"
#include "feed/model/MatchFacts.h"
#include "host/Host.h"
#include "hud/buttons/UIConstID.h"
#include "match/registry/GeUnitMgr.h"
#include "match/registry/MatchUnits.h"
#include "ui/helpers/RenderOrder.h"
#include "ui/touch/UITouchTipsPanel.h"
#include "ui/windows/UIConfig.h"
#include "ui/windows/UIManager.h"

namespace zolt {

namespace {

constexpr float kFarX = 10000;
constexpr const char* kFanBuGuideTarget = "SkillFanBuBtn";

} // namespace

void UISkillPanel::Init()
{
    using P = UISkillPanel;
    m_defaultX = m_rect->AnchoredPosition().x;
    AddEvent();
    IndicatorMgr::Instance().Init();
    InitRaceOperateMgr();
    ClearPreviousSelectUnitId();

    host::Host::Bury(std::exchange(m_view, std::make_unique<UISkillPanelView>(*gameObject)));
    m_view->Attacks.InitUiStyle();
    if (RaceData().IsNewPlayerMap())
        GlobalData().AddGuideTarget(kFanBuGuideTarget, &m_view->Attacks.FanBu->GetRect());
    Points.Init(*m_view);

    UISkillSubPanel& buttons = SubPanel();
    buttons.OnAddDelItemBtnExtend = bind<&P::AddDelItemButtonCallBack>(this);
    buttons.SetSkillButtonJoyStick = bind<&P::SetSkillButtonCallBack>(this);
    buttons.OnAddItem = bind<&P::AddItemCallBack>(this);
    buttons.OnSetBackCityBtnCallback = bind<&P::OnSetBackCityBtnCallback>(this);
    buttons.UpdateSkillBtnCallback = bind<&P::OnUpdateSkillBtnCallback>(this);
}

void UISkillPanel::AddEvent()
{
    using P = UISkillPanel;
    m_events.Clear();
    m_events.Add(events::UI_Skill_Panel_Skill_Point,
                 [this](const UIEvent&) { Points.UpdateSkillPointFunc(); });
    m_events.Add(events::UI_Skill_Panel_Show, bind<&P::ShowPanel>(this));
    m_events.Add(events::UI_New_Player_Map_Skill_Panel_Show, bind<&P::NewPlayerMapShowUIByServer>(this));
    m_events.Add(events::UI_New_Player_Map_Always_Hide_UI, bind<&P::NewPlayerMapHideUI>(this));
    m_events.Add(events::CannotRelive, bind<&P::OnTaoLinMapUnitCanNotRelive>(this));
    m_events.Add(events::SetAttackOperateType, bind<&P::OnSetAttackOperateType>(this));
    m_events.Add(events::SelfHeroDeath, bind<&P::OnSelfHeroDeath>(this));
}

void UISkillPanel::InitRaceOperateMgr()
{
    RaceOperateMgr::Instance().RegisterOperates(RaceData().IsOperatteModeJoyStick(), RaceData().IsWatching());
}

void UISkillPanel::ClearPreviousSelectUnitId()
{
    const int target = RaceData().GetTargetUnitID(false);
    if (GeUnit* unit = FindUnit(target)) unit->TouchUnSelected(UNIT_SELECTED_ALL);
}

void UISkillPanel::OnInitAfter()
{
    Show();
    if (RaceData().IsWatching()) return;
    RefreshUnitInAreaArgs->AreaUnitDistance = UIConfig::Instance().UISkillPanelAreaUnitDistance;
    RefreshUnitInAreaArgs->GetUnit = ControlledUnit;
    RefreshUnitInAreaArgs->Condition = [panel = Ref(this)](const NearbyTargetData& target) {
        return panel && panel->CheckCondition(target);
    };
    RefreshUnitInAreaArgs->OnRefreshInfo = bind<&UISkillPanel::RefreshInfo>(this);
    RefreshUnitInAreaArgs->CanRefresh = true;
    GeUnitMgr::Instance().AddRefreshUnitInAreaArg(RefreshUnitInAreaArgs);
}

void UISkillPanel::DeInit()
{
    RemoveEvent();
    if (m_view && m_view->SubPanel) SubPanel().DeInit();
    RaceOperateMgr::Instance().Reset();
    IndicatorMgr::Instance().DeInit();
    if (RaceData().IsNewPlayerMap()) GlobalData().RemoveGuideTarget(kFanBuGuideTarget);
    Points.DeInit();
    host::Host::Bury(std::move(m_view)); // one of its buttons may still be running
}

void UISkillPanel::OnFinialize()
{
    DeInit();
    RefreshUnitInAreaArgs->Clear();
    GeUnitMgr::Instance().RemoveRefreshUnitInAreaArg(RefreshUnitInAreaArgs);
}

void UISkillPanel::OnUpdate(float deltaTime)
{
    if (!m_view) return;
    m_view->Attacks.OnUpdate(deltaTime);
    SubPanel().OnUpdate(deltaTime);
}

void UISkillPanel::OnShow()
{
    if (m_view) SubPanel().CatchUp();
}

void UISkillPanel::OnFocus(bool isFocus)
{
    if (!m_view) return;
    SubPanel().OnFocus(isFocus);
    if (isFocus) return;
    SubPanel().OnFocusLoseCancel();
    m_view->Attacks.Main->OnFocusLoseCancel();
}

void UISkillPanel::OnSortingOrder(int sortingOrder)
{
    if (m_canvas && m_view) m_view->UpdateSort(EffectOrder(sortingOrder));
}

// Special maps

void UISkillPanel::MoveFar() { m_rect->SetAnchoredPosition({kFarX, m_rect->AnchoredPosition().y}); }
void UISkillPanel::MoveDefault() { m_rect->SetAnchoredPosition({m_defaultX, m_rect->AnchoredPosition().y}); }

void UISkillPanel::OnTaoLinMapUnitCanNotRelive(int seat, bool canNotReLive)
{
    const GeRaceData& race = RaceData();
    if (race.IsPeachForrestMap() && !race.IsWatching() && seat == race.GetLocalPlayerIndex())
        canNotReLive ? MoveFar() : MoveDefault();
}

void UISkillPanel::NewPlayerMapShowUIByServer(bool isActive)
{
    if (!RaceData().IsNewPlayerMap()) return;
    IsNewPlayerMapShowUI = isActive;
    SubPanel().SetAllSkillButtonShow(isActive);
    SubPanel().SetSkillButtonActive(BHSP_TowerDefense, false);
    SubPanel().SetSkillButtonActive(BHSP_SKILL_TP, false);
}

void UISkillPanel::NewPlayerMapHideUI()
{
    if (m_view) m_view->UiAddSkillPointButton->Owner().SetActive(false);
}

// Enemies nearby

bool UISkillPanel::CheckCondition(const NearbyTargetData& target) const
{
    const GeUnit* hero = ControlledUnit();
    const GeUnit* other = FindUnit(target.UnitId);
    return hero && other && other->IsHero() && other->GetCamp() != hero->GetCamp();
}

void UISkillPanel::RefreshInfo() const
{
    Raise(events::UI_Skill_Panel_Is_Have_Unit_In_Area, !RefreshUnitInAreaArgs->AreaUnitList.empty());
}

// The skill and the items that take the hero home, which share a place

void UISkillPanel::OnUpdateSkillBtnCallback(LogicSlot logicIndex)
{
    const GeRaceData& race = RaceData();
    const int slot = logicIndex;
    if (race.IsNewPlayerMap())
        return SubPanel().SetSkillButtonActive(slot,
                                               IsNewPlayerMapShowUI && !HasRole(slot, SkillRole::Teleport));
    if (slot == BHSP_SKILL_TP && HasBackCityItem()) SubPanel().SetSkillButtonActive(slot, false);
    if (race.IsInBaTianMingMap() && HasRole(slot, SkillRole::Hero)) Points.UpdateSkillPointFunc();
}

bool UISkillPanel::HasBackCityItem() const
{
    return SubPanel().FindItemButton(UIConstID::Item_I408) || SubPanel().FindItemButton(UIConstID::Item_I101);
}

void UISkillPanel::OnSetBackCityBtnCallback(UIItemButton& button, uint32_t itemId)
{
    if (!UIConstID::IsBackCityItem(itemId)) return;
    button.Owner().SetParent(&Parts().BackCityCachePosRectTransform->Owner(), false);
    button.GetRect().SetAnchoredPosition({});
}

void UISkillPanel::AddDelItemButtonCallBack(const UIEvent& event)
{
    using namespace UIConstID;
    const auto item = static_cast<uint32_t>(event.IntParam1);
    const bool isAdded = event.BoolParam;
    if (!IsBackCityItem(item)) return;

    if (UIItemButton* other = SubPanel().FindItemButton(item == Item_I408 ? Item_I101 : Item_I408)) {
        other->SetActive(!isAdded);
        if (isAdded) Displace(*other);
    }
    UISkillButton* skill = SubPanel().GetSkillButtonAt(BHSP_SKILL_TP);
    if (!skill) return;
    skill->SetActive(!HasBackCityItem());
    if (!isAdded) return;
    Displace(*skill);
    skill->ResetAddSkillBtnScale();
}

void UISkillPanel::Displace(UISkillButtonBase& button) const
{
    if (IsThisSkillButtonTriggerJoyStick(button)) button.CancelOperating();
    const UITouchTipsPanel* bubble = RaceUI<UITouchTipsPanel>();
    if (bubble && bubble->IsVisible() && bubble->VantorObjectInstanceID() == button.Owner().Id())
        button.CancelTipOnFocus();
    button.SetButtonScaleDefault();
}

bool UISkillPanel::IsThisSkillButtonTriggerJoyStick(const UISkillButtonBase& button) const
{
    return button.HoldsStick();
}

} // namespace zolt
