#pragma once

#include "base/Singleton.h"
#include "base/text/Ids.h"

#include <vector>

namespace zolt {

/// The damage that a target has taken since the last pause of more than ten seconds. Times are match times.
struct HeroDpsData
{
    int id = 0;
    float fTotalDamage = 0;
    float mStartTime = 0;
    float mLastTime = 0;
    float mLastDamage = 0;
};

/// The damage meter of the maps where a hero is tried out.
class HeroShowDpsManage : public Singleton<HeroShowDpsManage>
{
public:
    // The keys of its labels
    static constexpr uint64_t kTotalLanguage = String2ULongId("TS001");
    static constexpr uint64_t kDpsLanguage = String2ULongId("TS002");
    static constexpr uint64_t kLastLanguage = String2ULongId("TS003");

    /// Counts a hit, and raises ShowHeroDamage.
    void UpdateDamage(int target, float damage);
    void DeInit() { m_dpsData.clear(); }

private:
    std::vector<HeroDpsData> m_dpsData;
};

} // namespace zolt
