#include "hud/skills/SlotChanges.h"

#include "feed/model/MatchFacts.h"
#include "hud/HudServices.h"
#include "hud/buttons/UIConstID.h"
#include "hud/buttons/UIItemButton.h"
#include "hud/buttons/UISkillButton.h"
#include "match/registry/MatchUnits.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableExtension.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/UIUtility.h"

#include <algorithm>

namespace zolt {

namespace {

constexpr uint32_t kStepsWithOwnTip[] = {String2ID("SX29"), String2ID("SX30"), String2ID("SX31")};
constexpr uint32_t kAnnouncedItems[] = {String2ID("I729"), String2ID("I730"), String2ID("I731"),
                                        String2ID("I732")};
constexpr int kHurryingBuff = String2ID("B052");

// Milliseconds
constexpr float kDefaultStepTime = 2000, kDefaultStepDelay = 1000;
constexpr int kStepMargin = 150, kHurry = 1000;

SePureUnitItemInfo ItemOf(const UIItemButton& button)
{
    return RaceData().GetItemInfo(RaceData().GetLocalPlayerIndex(), button.Id.LogicIndex);
}

} // namespace

void ShowForbid(UISkillButton& button)
{
    if (button.IsBeiDong() || button.IsTpButton() || button.IsLightButton()) return;
    const bool isForbidden = RaceData().IsSkillForbid(button.UiIndex, -1);
    button.UpdateForbid(isForbidden);
    if (isForbidden) button.SetButtonScaleDefault();
}

int TimeForStep(const SkillTable& step, int level, bool isHurried)
{
    int time = toInt(step.fValueF.AtLevel(level, kDefaultStepTime)) - kStepMargin;
    if (time <= 0) time = toInt(step.fValueF.At(0, kDefaultStepTime)) - kStepMargin;
    if (GetOriginTypeID(&step) == UIConstID::Skill_SX10) time -= toInt(step.fValueE.At(0, kDefaultStepDelay));
    return isHurried ? time - kHurry : time;
}

void ShowNextStep(UISkillButton& button, const SkillTable& step)
{
    const GeUnit* hero = ControlledUnit();
    button.UpdateOperateType(step);
    button.SetIconSprite(step);
    button.UpdateMultiStepCdTime(TimeForStep(step, RaceData().GetSkillLevelAt(button.UiIndex, -1),
                                             hero && hero->Buffs.HasBuffer(kHurryingBuff)));
    button.Tip.SetSkillTableTipUse(std::ranges::count(kStepsWithOwnTip, step.uiTypeID) ? &step : nullptr);
}

void ShowItemCD(UIItemButton& button, const UIEvent& event)
{
    if (event.IntParam1 == RaceData().GetLocalPlayerIndex())
        UIUtility::SetItemCD(event.IntParam1, event.IntParam, button.View.CdMask.Get());
}

void ShowItemCount(UIItemButton& button, const UIEvent&)
{
    const SePureUnitItemInfo item = ItemOf(button);
    const int uses = item.iUseCount == -1 ? 0 : item.iPileCount * item.iUseCount;
    const int count = item.iSpecialNums >= 1 ? item.iSpecialNums : uses;
    button.View.count->SetActive(count > 0);
    if (count > 0) button.UpdatePileCount(count);
}

void ShowItemLevelUpNums(UIItemButton& button, const UIEvent&)
{
    button.UpdateLevelUpNum(ItemOf(button).iLevelUpNums);
}

void ShowItemRecycleTime(UIItemButton& button, const UIEvent&)
{
    const int left = TimeUntil(static_cast<int>(ItemOf(button).uiRecycleTime));
    if (left < 1 || !button.Item) return;
    const int total = button.Item->iSystemRecoveryInterval;
    if (total > left || button.IsCDMaskRun()) button.UpdateRecycleTime(total - left, total);
}

void ShowItemValidTime(UIItemButton& button, const UIEvent&)
{
    const int left = TimeUntil(ItemOf(button).iValidTime);
    if (left > 0 && button.GetCurrentCdTime() < static_cast<float>(left)) button.UpdateValidTime(left);
}

void UpdateItemRaceInfo(const UIEvent& event)
{
    if (!event.BoolParam) return;
    GeRaceData& race = RaceData();
    const int seat = event.IntParam;
    const auto type = static_cast<uint32_t>(race.GetItemTypeId(event.IntParam1, seat));
    if (!std::ranges::count(kAnnouncedItems, type)) return;

    const ItemTable* item = ItemTableMgr::Get().GetTable(type);
    const std::string name = item ? GetText(item->iNameKey) : "";
    const GeRacePlayerData* player = race.GetRacePlayerData(seat);
    const GeUnit* hero = FindHero(seat);
    if (name.empty() || !player || !hero) return;
    HudServices::Instance().addPickItemRaceInfo(hero->GetCamp() == race.GetSelfCamp(), player->kName,
                                                hero->GetUnitNameBeforeMorph(), name);
}

} // namespace zolt
