#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

namespace zolt {

/// What the tables advise the player's hero to learn, level by level. A plan that was read stays as long as
/// the hero or the map does.
class LearningPlan
{
public:
    /// 1 to 4 are the skills and 5 the attributes; what is no number reads as 0, which asks for nothing.
    std::vector<int> learnSkillList;

    // False when there is none.
    bool TryReadRaceHelpLearnSkillConfig();
    bool TryReadGuanQianRecmmondLearnSkillConfig();

    /// How often the plan names an entry up to a level of the hero.
    int CountUpTo(int entry, int heroLevel) const;

private:
    bool Take(std::string_view plan, uint32_t hero, const char* complaint);

    uint32_t m_hero = 0, m_map = 0;
};

} // namespace zolt
