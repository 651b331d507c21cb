#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace zolt {

/// The order in which the tables recommend learning the hero's skills. A plan is read again only when both
/// the hero and the map have changed.
class LearningPlan
{
public:
    /// "1" to "4" are the skills, "5" is the attributes. A higher number ends the plan with an error, and all
    /// else is skipped.
    std::vector<std::string> learnSkillList;

    // Both return false when there is no plan.
    bool TryReadRaceHelpLearnSkillConfig();
    bool TryReadGuanQianRecmmondLearnSkillConfig();

    /// How often an entry occurs in the plan up to a level of the hero.
    int CountUpTo(std::string_view entry, int heroLevel) const;

private:
    bool Take(std::string_view plan, uint32_t hero, const char* complaint);

    uint32_t m_hero = 0, m_map = 0;
};

} // namespace zolt
