#include "panels/stage/UIRaceWorldBoss.h"

#include "base/helpers/BeUtility.h"
#include "core/events/Events.h"
#include "feed/model/MatchFacts.h"
#include "feed/records/ShowRecords.h"
#include "hud/status/MatchCountdown.h"
#include "hud/status/TimeText.h"
#include "panels/kit/Copies.h"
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
    bg->SetSprite(GameResource::LoadSprite(GameResource::ATLAS_COMMON, GetQualitySprite(item->uiLevel)));
    icon->SetSprite(GameResource::LoadSprite("TownItem", item->kIcon));
    lock->SetSprite(GameResource::LoadSprite(GameResource::ATLAS_COMMON, "jiaobiao_suo"));
    lock->Owner().SetActive(reward.iLock == 1);
    root->SetActive(true);
}

void UIRaceWorldBoss::OnInit()
{
    Bind(m_view);
    m_view.time->Owner().SetActive(false);
    m_view.complete->SetActive(false);
    m_view.slider->SetValue(0);
    m_worldItemConfigs = TiersOfTheMap();
    m_currItemUi = MakeRow(*m_view.currNode);
    m_nextItemUi = MakeRow(*m_view.nextNode);
    m_events.Add(events::UpdataWorldBoss, bind<&UIRaceWorldBoss::UpdateWorldBoss>(this));
}

UIRaceWorldBoss::Row UIRaceWorldBoss::MakeRow(host::Node& parent)
{
    Row row;
    for (size_t i = 0; i < row.size(); ++i) {
        row[i] = BindView<WorldItemUI>(
            need(AddHiddenCopy(kCommonFolder, "WorldBossItem", parent), "WorldBossItem"));
        row[i].bg->GetRect().SetAnchoredPosition({kSlotStep * static_cast<float>(i), 0});
    }
    return row;
}

void UIRaceWorldBoss::FillRow(const Row& row, int tier) const
{
    std::span<const WorldItem> rewards;
    if (tier >= 0) rewards = m_worldItemConfigs[static_cast<size_t>(tier)].mItemList;
    for (size_t i = 0; i < row.size(); ++i)
        i < rewards.size() ? row[i].Show(rewards[i]) : row[i].root->SetActive(false);
}

void UIRaceWorldBoss::UpdateWorldBoss(const BeShareUIWindowData& data)
{
    if (data.iRemoveTime >= 1) ShowTime(data.iRemoveTime);
    if (data.iSkillID >= 0) ShowItem(static_cast<float>(data.iSkillID));
    if (data.iValue1 != 0) ShowNextItem(static_cast<float>(data.iValue1));
    m_view.damageValue->SetText(
        m_damageNextStr.Clear().Append(std::max(m_nextHit - m_currHit, 0.0f)).ToString());
    m_view.slider->SetValue(ratio(m_currHit, m_nextHit));
}

void UIRaceWorldBoss::ShowItem(float damage)
{
    m_currHit = damage;
    if (m_level >= 0 && !HasLastTier() &&
        damage < static_cast<float>(m_worldItemConfigs[static_cast<size_t>(m_level) + 1].mDamage))
        return;
    const int tier = TierOfDamage(m_worldItemConfigs, damage);
    if (tier > m_level) SetLevel(tier);
    FillRow(m_currItemUi, tier);
}

void UIRaceWorldBoss::ShowNextItem(float threshold)
{
    m_nextHit = threshold;
    const int tier = TierOfDamage(m_worldItemConfigs, threshold);
    if (!HasLastTier() && tier >= 0) FillRow(m_nextItemUi, tier);
}

void UIRaceWorldBoss::SetLevel(int n)
{
    m_level = n;
    m_view.noComplete->SetActive(false);
    if (!HasLastTier()) return;
    FillRow(m_nextItemUi, -1);
    m_view.complete->SetActive(true);
}

void UIRaceWorldBoss::ShowTime(int end)
{
    m_view.time->Owner().SetActive(true);
    m_time = end;
    m_timerID = Timer::RunFrame(bind<&UIRaceWorldBoss::TickTime>(this));
}

void UIRaceWorldBoss::TickTime(float)
{
    const float seconds = MatchCountdown::SecondsUntil(m_time);
    zolt::ShowTime(*m_view.time, std::max(seconds, 0.0f), m_timeStr);
    if (seconds <= 0) m_timerID.Cancel();
}

} // namespace zolt
