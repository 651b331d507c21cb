#include "match/dispatch/HeroShowDpsManage.h"

#include "core/events/Raise.h"
#include "feed/MatchScene.h"

#include <algorithm>

namespace zolt {

void HeroShowDpsManage::UpdateDamage(int target, float damage)
{
    constexpr float kLongestPause = 10000;
    const auto now = static_cast<float>(MatchScene::Current().GetGameTime());
    const HeroDpsData fresh{.id = target, .mStartTime = now, .mLastTime = now};

    auto entry = std::ranges::find(m_dpsData, target, &HeroDpsData::id);
    if (entry == m_dpsData.end()) entry = m_dpsData.insert(entry, fresh);
    if (now - entry->mLastTime > kLongestPause) *entry = fresh;
    entry->fTotalDamage += damage;
    entry->mLastDamage = damage;
    entry->mLastTime = now;
    Raise(events::ShowHeroDamage, HeroDpsData(*entry));
}

} // namespace zolt
