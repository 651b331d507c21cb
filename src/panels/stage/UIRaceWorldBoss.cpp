#include "panels/stage/UIRaceWorldBoss.h"

#include "base/helpers/BeUtility.h"
#include "core/events/Events.h"
#include "feed/model/MatchFacts.h"
#include "feed/records/ShowRecords.h"
#include "hud/status/TimeText.h"
#include "panels/kit/Copies.h"
#include "panels/kit/MatchCountdown.h"
#include "tables/NamedTables.h"
#include "tables/rows/TownItemTable.h"
#include "tables/rows/WorldBossTable.h"

namespace zolt {

namespace {

constexpr float kSlotStep = 42;

std::vector<WorldItemConfig> TiersOfTheMap()
{
    const WorldBossTable* last = nullptr;
    for (const WorldBossTable* boss : WorldBossTableMgr::Get().GetTableVec())
        if (boss->uiMapID == static_cast<uint32_t>(RaceData().GetRaceMapID())) last = boss;
    return last ? ParseRewardTiers(last->kDamageReward) : std::vector<WorldItemConfig>();
}

} // namespace

void UIRaceWorldBoss::WorldItemUI::Show(const WorldItem& reward) const
{
    const TownItemTable* item = TownItemTableMgr::Get().GetTable(static_cast<uint32_t>(reward.id));
    if (!item) return;
    mBg->SetSprite(GameResource::LoadSprite(GameResource::ATLAS_COMMON, GetQualitySprite(item->uiLevel)));
    mIcon->SetSprite(GameResource::LoadSprite("TownItem", item->kIcon));
    mLock->Owner().SetActive(reward.iLock == 1);
    root->SetActive(true);
}

void UIRaceWorldBoss::OnInit()
{
    Bind(m_view);
    m_view.m_Time->Owner().SetActive(false);
    m_view.m_Complete->SetActive(false);
    m_view.mUiSilder->SetValue(0);
    worldItemConfigs = TiersOfTheMap();
    _mCurrItemUi = MakeRow(*m_view.m_CurrNode);
    _mNextItemUi = MakeRow(*m_view.m_NextNode);
    m_events.Add(events::UpdataWorldBoss, bind<&UIRaceWorldBoss::UpdataWorldBoss>(this));
}

UIRaceWorldBoss::Row UIRaceWorldBoss::MakeRow(host::Node& parent)
{
    Row row;
    for (size_t i = 0; i < row.size(); ++i) {
        row[i] = BindView<WorldItemUI>(
            need(AddHiddenCopy(kCommonFolder, "WorldBossItem", parent), "WorldBossItem"));
        row[i].mBg->GetRect().SetAnchoredPosition({kSlotStep * static_cast<float>(i), 0});
    }
    return row;
}

void UIRaceWorldBoss::FillRow(const Row& row, int tier) const
{
    std::span<const WorldItem> rewards;
    if (tier >= 0) rewards = worldItemConfigs[static_cast<size_t>(tier)].mItemList;
    for (size_t i = 0; i < row.size(); ++i)
        i < rewards.size() ? row[i].Show(rewards[i]) : row[i].root->SetActive(false);
}

void UIRaceWorldBoss::UpdataWorldBoss(const BeShareUIWindowData& data)
{
    if (data.iRemoveTime >= 1) ShowTime(data.iRemoveTime);
    if (data.iSkillID >= 0) ShowItem(static_cast<float>(data.iSkillID));
    if (data.iValue1 != 0) ShowNextItem(static_cast<float>(data.iValue1));
    m_view.m_DamageValue->SetText(
        mDamageNextStr.Clear().Append(std::max(mNextHit - mCurrHit, 0.0f)).ToString());
    m_view.mUiSilder->SetValue(ratio(mCurrHit, mNextHit));
}

void UIRaceWorldBoss::ShowItem(float damage)
{
    mCurrHit = damage;
    if (iLevle >= 0 && !HasLastTier() &&
        damage < static_cast<float>(worldItemConfigs[static_cast<size_t>(iLevle) + 1].mDamage))
        return;
    const int tier = TierOfDamage(worldItemConfigs, damage);
    if (tier > iLevle) SetLevel(tier);
    FillRow(_mCurrItemUi, tier);
}

void UIRaceWorldBoss::ShowNextItem(float threshold)
{
    mNextHit = threshold;
    const int tier = TierOfDamage(worldItemConfigs, threshold);
    if (!HasLastTier() && tier >= 0) FillRow(_mNextItemUi, tier);
}

void UIRaceWorldBoss::SetLevel(int n)
{
    iLevle = n;
    m_view.m_NoComplete->SetActive(false);
    if (!HasLastTier()) return;
    FillRow(_mNextItemUi, -1);
    m_view.m_Complete->SetActive(true);
}

void UIRaceWorldBoss::ShowTime(int end)
{
    m_view.m_Time->Owner().SetActive(true);
    iTime = end;
    mTimerID = Timer::RunFrame(bind<&UIRaceWorldBoss::TickTime>(this));
}

void UIRaceWorldBoss::TickTime(float)
{
    const float seconds = MatchCountdown::SecondsUntil(iTime);
    zolt::ShowTime(*m_view.m_Time, std::max(seconds, 0.0f), m_TimeStr);
    if (seconds <= 0) mTimerID.Cancel();
}

} // namespace zolt
