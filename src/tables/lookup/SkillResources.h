#pragma once

#include <string_view>
#include <vector>

namespace zolt {

/// Adds the models of a skill and its buffs, each once, and their sounds unless `sounds` is null. The ids 0
/// and -1 stand for no skill.
void GetSkillEffectModelsResID(int skill, std::vector<int>& models, std::vector<int>* sounds);
/// Returns the model that a cell of a skill's effect columns names, or 0 when it names none.
int GetSkillEffectModelResID(int skill, std::string_view cell);

} // namespace zolt
