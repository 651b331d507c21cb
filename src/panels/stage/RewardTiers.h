#pragma once

#include <string_view>
#include <vector>

namespace zolt {

struct WorldItem
{
    int id = 0; // of a town item
    int num = 0;
    int lock = 0; // 1 for one that is bound to its owner
    bool operator==(const WorldItem&) const = default;
};

/// What so much damage to a world boss earns.
struct WorldItemConfig
{
    int damage = 0;
    std::vector<WorldItem> itemList;
    bool operator==(const WorldItemConfig&) const = default;
};

/// Reads "5000#AB01#1#1#AB02#3#0|20000#AB03#1#0": each tier's damage, then item, count and lock of its
/// rewards. A tier with a broken reward is logged and left out; what is no number counts as 0.
std::vector<WorldItemConfig> ParseRewardTiers(std::string_view text);

/// The index of the last tier that this damage reaches, or -1.
int TierOfDamage(const std::vector<WorldItemConfig>& tiers, float damage);

} // namespace zolt
