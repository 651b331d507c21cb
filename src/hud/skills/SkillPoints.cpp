#include "hud/skills/SkillPoints.h"

#include "base/text/ParseNumber.h"
#include "core/log/Q7Debug.h"
#include "feed/link/ClientCommand.h"
#include "feed/model/MatchFacts.h"
#include "hud/buttons/ButtonEffects.h"
#include "hud/skills/UISkillPanelView.h"
#include "tables/rows/SkillTable.h"
#include "ui/windows/UIConfig.h"

#include <algorithm>

namespace zolt {

namespace {

constexpr int kAttributes = BHSP_ATTRIBUTE;
constexpr float kPressAfter = 0.05f, kReleaseAfter = 0.2f; // seconds

int AttributeLevel() { return RaceData().GetSkillLevelAt(kAttributes, -1); }
const SkillTable* AttributeSkill()
{
    return AttributeLevel() >= 0 ? RaceData().GetSkillTable(kAttributes) : nullptr;
}

} // namespace

void SkillPoints::Init(UISkillPanelView& view)
{
    using P = SkillPoints;
    m_view = &view;
    m_openingSeconds = UIConfig::Instance().RaceOpeningAutoAddPointCoolDownTime;

    UIAddAttributeButton& attribute = *view.UiAddAttributeButton;
    attribute.OnDown = bind<&P::AddHeroAttribute_OnDownCallback>(this);
    attribute.OnUp = bind<&P::AddHeroAttribute_OnUpCallback>(this);
    attribute.OnEnter = bind<&P::AddHeroAttribute_OnEnterCallback>(this);
    attribute.OnExit = bind<&P::AddHeroAttribute_OnExitCallback>(this);

    UIAddSkillPointButton& points = *view.UiAddSkillPointButton;
    points.OnUp = bind<&P::AddSkillPointButton_OnUpCallback>(this);
    points.OnEnter = bind<&P::AddSkillPointButton_OnEnterCallback>(this);
    points.OnExit = bind<&P::AddSkillPointButton_OnExitCallback>(this);
    points.OnToggleAction = bind<&P::AddSkillPointButton_OnShowSkillBtnAddPointBtn>(this);
}

void SkillPoints::DeInit()
{
    for (TimerSlot* timer : {&m_openingTimer, &m_pressTimer, &m_releaseTimer})
        timer->Cancel();
    EndLife(); // ends the handlers that the buttons hold
    BeginLife();
}

void SkillPoints::UpdateSkillPointFunc()
{
    const GeRaceData& race = RaceData();
    const int points = race.GetSkillPoint(-1);
    if (points < 1 || race.IsYuanJunLingUsingState()) return Close();
    if (IsInOpening()) m_openingTimer = Timer::Run(bind<&SkillPoints::WaitForOpening>(this));

    if (LearnsByItself()) {
        Close();
        AutoAddSkillPoint(GetWillAddSkillPointSkillLogicIndex());
    } else if (m_view->SubPanel->IsAllSkillMaxLevel()) {
        Close();
        AutoAddAttributePoint();
    } else if (GetWillAddSkillPointSkillLogicIndex() == kAttributes && CanAttributePointLevelUp()) {
        AutoAddAttributePoint();
    } else {
        ManualAddSkillPoint(points);
    }
}

bool SkillPoints::IsInOpening() const
{
    return RaceData().IsRaceMap() && !RaceData().IsNewPlayerMap() && MatchTime() / 1000 <= m_openingSeconds;
}

void SkillPoints::WaitForOpening(float)
{
    if (IsInOpening()) return;
    m_openingTimer.Cancel();
    UpdateSkillPointFunc();
}

bool SkillPoints::LearnsByItself()
{
    const GeRaceData& race = RaceData();
    const GeGlobalData& settings = GlobalData();
    if (race.IsRaceMap() || race.IsZhanChangMap())
        return Plan.TryReadRaceHelpLearnSkillConfig() &&
               (race.IsNewPlayerMap() || (settings.GetSettingIsAutoAddSkillPoint() && !IsInOpening()));
    return race.IsGuanQiaMap() && Plan.TryReadGuanQianRecmmondLearnSkillConfig() &&
           settings.GetSettingIsAutoAddSkillPoint_GuanQia();
}

int SkillPoints::GetWillAddSkillPointSkillLogicIndex() const
{
    const UISkillSubPanel& skills = *m_view->SubPanel;
    const auto canLearn = [&skills](int slot) {
        const UISkillButton* button = skills.GetSkillButtonAt(slot);
        return button && button->CanLevelUp();
    };
    if (canLearn(kUltimatePosition)) return kUltimatePosition;

    const int heroLevel = RaceData().GetControlHeroLevel(-1);
    for (const std::string& entry : Plan.learnSkillList) {
        const int number = ParseNumber<int>(entry).value_or(0);
        if (number < 1) continue;
        const int slot = number - 1;
        if (slot > kAttributes) {
            Q7Debug::LogError("RaceHelp 技能下表大于5了");
            return -1;
        }
        if (slot == kAttributes) return slot;
        if (canLearn(slot) && RaceData().GetSkillLevelAt(slot, -1) < Plan.CountUpTo(entry, heroLevel))
            return slot;
    }
    return -1;
}

void SkillPoints::AutoAddSkillPoint(int willAddLogicIndex)
{
    if (willAddLogicIndex == kAttributes) return AutoAddAttributePoint();
    if (UISkillButton* button = m_view->SubPanel->GetSkillButtonAt(willAddLogicIndex))
        button->AddSkillPointBtn_Auto();
}

// Spending by touches

void SkillPoints::ManualAddSkillPoint(int skillPoint)
{
    UIAddSkillPointButton& button = *m_view->UiAddSkillPointButton;
    button.SetActive(true);
    button.SetSkillPoint(skillPoint);
    button.Toggle ? AddSkillPointButton_OnShowSkillBtnAddPointBtn(true)
                  : AddSkillPointButton_SetPostitionScale(false);
}

void SkillPoints::Close()
{
    m_view->UiAddSkillPointButton->Hide();
    AddSkillPointButton_OnShowSkillBtnAddPointBtn(false);
}

void SkillPoints::AddSkillPointButton_OnUpCallback(host::PointerEvent&)
{
    if (m_isOverPointButton) m_view->UiAddSkillPointButton->OnClick();
}

void SkillPoints::AddSkillPointButton_OnShowSkillBtnAddPointBtn(bool isShow)
{
    AddSkillPointButton_SetPostitionScale(isShow);
    m_view->SubPanel->SetPuYuanSkillBtnActive(!isShow);
    m_view->SubPanel->UpdateSkillPoint(isShow);
    SetAddAttributeBtn(isShow);
}

void SkillPoints::AddSkillPointButton_SetPostitionScale(bool isShow)
{
    UIAddSkillPointButton& button = *m_view->UiAddSkillPointButton;
    if (isShow) return button.SetDefault();
    button.SetScale(PressScale(true));
    button.SetPositon(m_view->UiAddSkillPointButtonPos);
    button.SetShowEffect(true);
}

// Attributes

bool SkillPoints::CanAttributePointLevelUp() const
{
    const SkillTable* row = AttributeSkill();
    const int heroLevel = RaceData().GetControlHeroLevel(-1);
    return row && RaceData().GetSkillPoint(-1) > 0 && heroLevel > 0 &&
           AttributeLevel() < row->iSkillMaxLevel &&
           heroLevel >= row->iLearnLevel.At(AttributeLevel(), std::numeric_limits<int>::max());
}

int SkillPoints::GetAddAttributeBtnCount() const
{
    const SkillTable* row = AttributeSkill();
    if (!row) return 0;
    const int first = row->iLearnLevel.At(0), heroLevel = RaceData().GetControlHeroLevel(-1);
    const auto reached = std::ranges::count_if(
        row->iLearnLevel, [&](int level) { return first <= level && level <= heroLevel; });
    return std::min(RaceData().GetSkillPoint(-1), static_cast<int>(reached) - AttributeLevel());
}

void SkillPoints::SetAddAttributeBtn(bool isShow)
{
    if (!AttributeSkill()) return;
    const bool canRise = CanAttributePointLevelUp();
    m_view->SetAttributeBtn(isShow && canRise);
    m_view->SetAttributeBtnPointCount(canRise ? GetAddAttributeBtnCount() : 0);
}

void SkillPoints::AutoAddAttributePoint()
{
    if (!CanAttributePointLevelUp()) return;
    SetAddAttributeBtn(true);
    m_pressTimer = Timer::Wait(kPressAfter, bind<&SkillPoints::PressAttribute>(this));
    m_releaseTimer = Timer::Wait(kReleaseAfter, [this] {
        m_pressTimer.Cancel(); // after a long frame both timers are due, and this one runs first
        m_isOverAttributeButton = true;
        ReleaseAttribute();
        m_view->SetAttributeBtn(false);
    });
}

void SkillPoints::PressAttribute()
{
    m_isOverAttributeButton = true;
    m_view->UiAddAttributeButton->SetAddButtonScale(PressScale(true));
}

void SkillPoints::ReleaseAttribute()
{
    if (m_isOverAttributeButton)
        ClientCommand::SendUnitLearnSkill(RaceData().GetCurrentControlHero(-1), kAttributes, 0);
    m_view->UiAddAttributeButton->SetAddButtonScale(PressScale(false));
}

} // namespace zolt
