#pragma once

#include <string_view>
#include <vector>

namespace zolt {

struct WorldItem
{
    int id = 0; // the id of a town item
    int num = 0;
    int iLock = 0; // 1 if the item is bound to its owner
    bool operator==(const WorldItem&) const = default;
};

/// The rewards for an amount of damage to a world boss.
struct WorldItemConfig
{
    int mDamage = 0;
    std::vector<WorldItem> mItemList;
    bool operator==(const WorldItemConfig&) const = default;
};

/// Reads "5000#AB01#1#1#AB02#3#0|20000#AB03#1#0": each tier's damage, then item, count and lock of its
/// rewards. A tier with an invalid reward is skipped with a log message. Texts that aren't numbers count as
/// 0.
std::vector<WorldItemConfig> ParseRewardTiers(std::string_view text);

/// The index of the last tier that this damage reaches, or -1.
int TierOfDamage(const std::vector<WorldItemConfig>& tiers, float damage);

} // namespace zolt
