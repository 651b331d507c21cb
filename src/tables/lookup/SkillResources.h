#pragma once

#include <string_view>
#include <vector>

namespace zolt {

/// Adds the models of a skill and its buffs, each once, and their sounds where there is a list for them.
/// 0 and -1 are no skill.
void GetSkillEffectModelsResID(int skill, std::vector<int>& models, std::vector<int>* sounds);
/// The model that an effect column of a skill names, or 0.
int GetSkillEffectModelResID(int skill, std::string_view column);

} // namespace zolt
