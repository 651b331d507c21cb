#include "panels/offers/UIRecommendPanel.h"

#include "base/math/Numbers.h"
#include "base/text/Ids.h"
#include "base/text/Texts.h"
#include "controls/operates/GeUtility.h"
#include "core/events/Raise.h"
#include "core/log/Q7Debug.h"
#include "core/resources/GameResource.h"
#include "match/effects/GeEffectMgr.h"
#include "match/registry/MatchUnits.h"
#include "panels/kit/PanelTexts.h"
#include "panels/notices/UIRaceInfoPanel.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/RacehelpTable.h"
#include "tables/rows/SkillTable.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/UIUtility.h"

namespace zolt {

namespace {

constexpr Vector2 kSelectorAnchoredPosition{70.5f, 0}; // the position in the icon
constexpr int kWishText = 954, kWishEffect = 21125, kEffectTime = 3;
constexpr float kLineSeconds = 5;

int SecondsLeft() { return UIUtility::UIRecommendPanelCoolDownTime - MatchTime() / 1000; }

/// The keyword for the map's mode. Empty on a map without wishes.
std::string_view ModeKeyword()
{
    const GeRaceData& race = RaceData();
    if (race.IsTalentMap()) return "YuLeT";
    if (race.IsPKMap()) return "PKInit";
    if (race.IsDaLuanDouMap()) return "DaLuanDou";
    if (race.IsGuanDuMap()) return "GuanDu";
    return race.IsGuanDuCorpsMap() ? "Corps" : "";
}

std::shared_ptr<host::Sprite> IconOf(const SkillTable& skill)
{
    auto sprite = GameResource::LoadSprite(skill.kAtlas, skill.kManualIcon);
    if (!sprite)
        Q7Debug::LogErrorFormat("找不到图片  | SkillId : {0} | sprite: {1}", ID2String(skill.uiTypeID),
                                std::string_view(skill.kManualIcon));
    return sprite;
}

} // namespace

void UIRecommendPanel::InitUI()
{
    DeInitUI();
    Bind(view);
    for (const Ref<UIRecommendButton>& button : view.ButtonArr)
        if (button) button->Init(this);
    m_opening.Add(events::OpenUIRecommendPanel, bind<&UIRecommendPanel::OnOpenUIRecommendPanel>(this));
    m_events.Add(events::UI_UpdateRecommentEvent, bind<&UIRecommendPanel::UpdateRecommentEvent>(this));
}

void UIRecommendPanel::DeInitUI()
{
    m_opening.Clear();
    m_events.Clear();
    view = {};
}

// The offer

void UIRecommendPanel::OnOpenUIRecommendPanel()
{
    if (!RaceData().IsNewRaceGuide5v5Map()) OpenUIRecommendPanel();
}

void UIRecommendPanel::OpenUIRecommendPanel()
{
    const GeRaceData& race = RaceData();
    if (!race.IsMapInfoConfigCanShowRecommon() || IsVisible() || IsShowOnce || IsHaveTalentSKillId()) return;
    const MatchUnit* hero = race.GetSelfUnit();
    if (!hero) return Q7Debug::LogError("UIRecommendPanel GeDataMgr.Instance.Race.GetSelfUnit() is Null");
    m_raceHelpTable = GetRacehelpTableByMap(hero->GetTypeID(), static_cast<uint32_t>(race.GetRaceMapID()));
    const bool countsDown = !race.IsNewRaceGuide5v5Map();
    if (!m_raceHelpTable || (countsDown && SecondsLeft() < 1)) return;

    SetUIRecommendButtonArrData(*m_raceHelpTable);
    SetSelectPosition(*m_raceHelpTable);
    Show();
    m_isCountDownRun = countsDown;
    m_lastCountDownTime = 0;
}

bool UIRecommendPanel::IsHaveTalentSKillId() const
{
    return RaceData().GetPlayerTalentSkillTypeID(RaceData().GetLocalPlayerIndex()) > 0;
}

void UIRecommendPanel::SetUIRecommendButtonArrData(const RacehelpTable& row)
{
    const std::vector<std::string> ids = SplitStringToList(row.kRecommendSkill);
    if (ids.empty()) return Q7Debug::LogError("RaceHelp 表的许愿id配置错误");
    if (ids.size() != view.ButtonArr.size())
        return Q7Debug::LogError(
            "TableMgr.Instance.ParseRaceTableData 配置的技能ID数目与UI不匹配，配置应该为5个");

    for (size_t i = 0; i < ids.size(); ++i) {
        UIRecommendButton* button = view.ButtonArr[i].Get();
        if (!button) Q7Debug::LogError("UIRecommendPanel UI错误");
        const SkillTable* skill = button ? UIRecommendButton::FindWish(ids[i]) : nullptr;
        if (!skill) continue;
        button->SetIndex(static_cast<int>(i));
        button->SetSkillId(ids[i]);
        button->SetIcon(IconOf(*skill));
        button->SetName(GetText(skill->iName));
        button->OnBtnClickAction = bind<&UIRecommendPanel::OnButtonClickCallback>(this);
    }
}

UIRecommendButton* UIRecommendPanel::RecommendedIn(const RacehelpTable& row) const
{
    for (const Ref<UIRecommendButton>& button : view.ButtonArr)
        if (button && button->SkillIdStr() == ID2String(row.uiRecommend)) return button.Get();
    return nullptr;
}

void UIRecommendPanel::SetSelectPosition(const RacehelpTable& row) const
{
    const UIRecommendButton* button = RecommendedIn(row);
    if (!button) return;
    view.SelectorRectTransform->Owner().SetParent(&button->Icon->Owner(), false);
    view.SelectorRectTransform->SetAnchoredPosition(kSelectorAnchoredPosition);
    button->Owner().SetAsLastSibling();
}

void UIRecommendPanel::OnUpdate(float)
{
    if (!m_isCountDownRun) return;
    const int left = SecondsLeft();
    if (host::Change(m_lastCountDownTime, left)) OnTimerUpdatePerSecond(static_cast<float>(left));
    if (left <= 0) OnCountDownComplete();
}

void UIRecommendPanel::OnTimerUpdatePerSecond(float seconds) const
{
    if (!view.CdText) return; // after DeInitUI
    const int whole = toInt(std::round(seconds));
    view.CdText->SetText(Format(GetText("T0008"), whole == 0 ? "" : std::to_string(whole)));
}

void UIRecommendPanel::OnShow() { Raise(events::UI_Skill_Panel_Show, false); }

void UIRecommendPanel::OnHide()
{
    for (const Ref<UIRecommendButton>& button : view.ButtonArr)
        if (button) button->OnHide();
    if (!RaceData().GetRaceOver()) Raise(events::UI_Skill_Panel_Show, true);
}

// The choice

void UIRecommendPanel::OnButtonClickCallback(UIRecommendButton& button)
{
    const int choice = button.Index() + 1;
    const std::string_view mode = choice <= std::ssize(view.ButtonArr) ? ModeKeyword() : "";
    if (mode.empty())
        Q7Debug::LogError("许愿错误，地图类型与许愿ID不符合");
    else
        GeUtility::UIRecommentButton_OnClick_SelectXuYuan(choice, mode);
    SelectOverCallback();
}

void UIRecommendPanel::SelectOverCallback()
{
    Hide();
    IsShowOnce = true;
    m_isCountDownRun = false;
    m_opening.Clear();
}

UIRecommendButton* UIRecommendPanel::Lua_GetDefaultSelectedBtn() const
{
    return m_raceHelpTable ? RecommendedIn(*m_raceHelpTable) : nullptr;
}

void UIRecommendPanel::Lua_OnButtonClickCallback()
{
    if (UIRecommendButton* button = Lua_GetDefaultSelectedBtn()) OnButtonClickCallback(*button);
}

void UIRecommendPanel::UpdateRecommentEvent(const UIEvent& event)
{
    const GeRaceData& race = RaceData();
    const int seat = event.IntParam;
    if (seat == race.GetLocalPlayerIndex() && IsVisible()) SelectOverCallback(); // the wish was made before
    if (race.IsReLinkEnterRace() || RecordHasPlayDictionary.Contains(seat)) return;
    if (race.GetPlayerCamp(seat) != race.GetPlayerCamp(race.GetLocalPlayerIndex())) return;
    const SkillTable* skill = GetSkillTable(static_cast<uint32_t>(event.IntParam1));
    const GeUnit* hero = FindHero(seat);
    if (!skill || !hero) return;

    const std::string line = Format(GetClientTableText(kWishText), HarmlessName(race.GetPlayerName2(seat)),
                                    hero->GetName(), GetText(skill->iName));
    UIRaceInfoPanel::AddInfo(RaceInfoLineType::Text, line, kLineSeconds);
    GeEffectMgr::Instance().AddClientEffect(kEffectTime, kWishEffect, hero->GetID(), hero->GetX(),
                                            hero->GetY(), hero->GetCamp());
    RecordHasPlayDictionary[seat] = true;
}

} // namespace zolt
