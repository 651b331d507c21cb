#include "panels/offers/UIRandSkillPanel.h"

#include "core/events/Events.h"
#include "core/events/UIEvent.h"
#include "core/log/Q7Debug.h"
#include "core/resources/GameResource.h"
#include "feed/model/MatchFacts.h"
#include "hud/buttons/SkillTips.h"
#include "panels/kit/TouchTips.h"
#include "panels/notices/UIPopTipUtility.h"
#include "script/CallLuaFunctions.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableExtension.h"
#include "tables/rows/RandomSkillTable.h"
#include "tables/rows/SkillTable.h"
#include "tables/rows/UnitTable.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/AtlasSprites.h"
#include "ui/touch/EventTriggerListener.h"
#include "ui/touch/UITouchTrigger.h"
#include "ui/windows/UIConfig.h"

#include <ClientDLL.h>

namespace zolt {

namespace {

constexpr int kAccept = 1, kDecline = 2;
constexpr int kUltimateSlot = 3;

const RandomSkillTable* FindGrades(uint32_t skill)
{
    const RandomSkillTable* row = RandomSkillTableMgr::Get().GetTable(skill);
    if (!row) Q7Debug::LogErrorFormat("随机技能表取不到：{0}", skill);
    return row;
}

LanguageString::ValueOf ValuesAt(const SkillTable& skill, int level)
{
    return [&skill, level](const std::string& name) {
        return LanguageString::GetSkillTableValueString(
            name, std::max(level, 1) - 1, skill, RaceData().GetPlayerMagicNum(-1), RaceData().GetMapType());
    };
}

} // namespace

void UIRandSkillPanel::Side::Show(const SkillTable& row, uint32_t grade)
{
    skill = &row;
    name->SetText(GetText(row.iName));
    icon->SetSprite(
        GameResource::Load<host::Sprite>("UITex/SkillIcon/" + std::string(row.kAtlas), row.kManualIcon));
    rank->SetSprite(RaceSprite(Format("race_randskill_pinzhi_{0}", grade)));
}

void UIRandSkillPanel::OnInit()
{
    Bind(m_view);
    OnClick(*m_view.accept, {this, [this] { Answer(true); }});
    OnClick(*m_view.decline, {this, [this] { Answer(false); }});
    m_touchOldTrigger = &ExplainOnPress(m_view.own);
    ExplainOnPress(m_view.offered);
}

void UIRandSkillPanel::OnInitAfter()
{
    m_events.Add(events::RandomSkill, bind<&UIRandSkillPanel::OnRandSkill>(this));
}

/// Shows an offer. If that fails, the previous offer is closed too, because its buttons would answer the new
/// one.
void UIRandSkillPanel::OnRandSkill(const UIEvent& event)
{
    const MatchUnit* hero = RaceData().GetSelfUnit();
    if (!hero) return;
    const UnitTable* row = hero->GetUnitTableData();
    if (!row) return Q7Debug::LogError("Self UnitTable取不到");
    const bool isMelee = row->uiAttackType == UNIT_ATTACKTYPE_SHORTRANGE;
    Fill(static_cast<uint32_t>(event.IntParam), event.IntParam1, isMelee) ? Show() : Hide();
}

bool UIRandSkillPanel::Fill(uint32_t offered, int slot, bool isMelee)
{
    const auto own = static_cast<uint32_t>(RaceData().GetSkillIDAt(slot, -1));
    const SkillTable *ownRow = SkillImbaTableMgr::Get().GetTable(own),
                     *offeredRow = SkillImbaTableMgr::Get().GetTable(offered);
    if (!ownRow || !offeredRow) {
        Q7Debug::LogErrorFormat("imba技能表取不到：{0},{1}", offered, own);
        return false;
    }
    const RandomSkillTable* ownGrades = FindGrades(own);
    const RandomSkillTable* offeredGrades = ownGrades ? FindGrades(offered) : nullptr;
    if (!offeredGrades) return false;

    m_skillIndex = slot;
    m_skillLevel = RaceData().GetSkillLevelAt(slot, -1);
    const auto grade = isMelee ? &RandomSkillTable::uiEvaluateS : &RandomSkillTable::uiEvaluateE;
    m_view.own.Show(*ownRow, ownGrades->*grade);
    m_view.offered.Show(*offeredRow, offeredGrades->*grade);
    m_view.offeredHero->SetText(GetText(offeredGrades->iKey));
    return true;
}

void UIRandSkillPanel::Answer(bool accepts)
{
    CallLuaFunctions::SendPlayerOperateUI(accepts ? kAccept : kDecline, BHWD_RandomSkillUI_Report, 0);
    if (accepts) UIPopTipUtility::AddTip(GetText("IMBA6"), 2.5f);
    Hide();
}

UITouchTrigger& UIRandSkillPanel::ExplainOnPress(const Side& side)
{
    auto& trigger = UITouchTrigger::AttachTo<UITouchItemBtnTrigger>(side.icon->GetRect());
    trigger.OnCheckWaitTime = [] { return UIConfig::Instance().SkillButtonBasePressShowTipShortTime; };
    trigger.OnTrigger = {this, [this, &side] { ShowTip(side.skill); }};
    trigger.OnCancelTrigger = HideTouchTip;
    return trigger;
}

void UIRandSkillPanel::ShowTip(const SkillTable* skill) const
{
    if (UITouchTipsPanel* bubble = skill ? FreeTouchTip() : nullptr)
        bubble->Show(GenerateTouchTipData(*skill), m_touchOldTrigger->Position(),
                     m_touchOldTrigger->Owner().Id());
}

std::string UIRandSkillPanel::GenerateTouchTipData(const SkillTable& skill) const
{
    const int level = std::max(m_skillLevel, 1), current = RaceData().GetSkillLevelAt(m_skillIndex, -1);
    const float seconds =
        LanguageString::MathRound(static_cast<float>(skill.iCoolDown.AtLevel(level)) / 1000);
    const bool canRise = m_skillLevel != 0 && level < skill.iSkillMaxLevel;

    std::string text;
    SkillTipWriter tip(skill, text);
    tip.Title(skill.uiOperateType <= SKILL_OPERATETYPE_BEIDONGSHIFA);
    tip.CostLine({seconds, SkillTipWriter::ManaOfOwnHero(skill, level)}, {}, canRise ? 4 : 6);
    tip.ShortDescription(ValuesAt(skill, current));
    tip.Ranges(level);
    for (int shown = 1; shown <= LevelsOf(skill); ++shown) {
        using enum SkillTipWriter::LevelStyle;
        const bool isHighest = m_skillIndex == kUltimateSlot && shown == skill.iSkillMaxLevel;
        tip.LevelLine(shown, shown != current ? Plain : isHighest ? Highest : Marked, ValuesAt(skill, shown));
    }
    return text;
}

} // namespace zolt
