#include "panels/stage/RewardTiers.h"

#include "base/text/ParseNumber.h"
#include "base/text/Texts.h"
#include "core/log/Q7Debug.h"
#include "panels/kit/Items.h"

namespace zolt {

std::vector<WorldItemConfig> ParseRewardTiers(std::string_view text)
{
    std::vector<WorldItemConfig> tiers;
    for (const std::string_view tierText : Split(text, '|')) {
        const std::vector<std::string_view> fields = Split(tierText, '#');
        if (fields.size() % 3 != 1) {
            Q7Debug::LogErrorFormat("配置格式不对:{0}", tierText);
            continue;
        }
        const auto number = [&](size_t field) { return ParseNumber<int>(fields[field]).value_or(0); };
        WorldItemConfig& tier = tiers.emplace_back();
        tier.mDamage = number(0);
        for (size_t field = 1; field < fields.size(); field += 3)
            tier.mItemList.push_back({IdIn(fields[field]), number(field + 1), number(field + 2)});
    }
    return tiers;
}

int TierOfDamage(const std::vector<WorldItemConfig>& tiers, float damage)
{
    const auto last = std::find_if(tiers.rbegin(), tiers.rend(), [damage](const WorldItemConfig& tier) {
        return static_cast<float>(tier.mDamage) <= damage;
    });
    return static_cast<int>(tiers.rend() - last) - 1;
}

} // namespace zolt
