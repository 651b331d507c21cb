#pragma once

#include "base/helpers/BeUtility.h"

#include <cstdint>

/// Which unit may be the target of another, and on which units an effect shows. Null is never a target.
namespace zolt {

class GeUnit;
struct ColorEffectInfo;
struct ModelResTable;
struct SkillTable;
struct TargetSelectionTable;

bool CanBeAttack(const GeUnit& candidate, const GeUnit* attacker, bool canAttackSameGroup);
/// Every property that the candidate has, as the acting unit sees it, is allowed.
bool IsTargetUnit(const GeUnit& self, const GeUnit* candidate, TargetProperties allowed);
bool IsTargetUnit(const GeUnit& self, const SkillTable* skill, const GeUnit* candidate);
bool IsAutoTargetUnit(const GeUnit& self, const TargetSelectionTable* rule, const GeUnit* candidate);
/// What single skills exclude beyond their target type.
bool CheckValidTarget(const SkillTable* skill, const GeUnit* candidate);
/// Automatic targeting passes it over.
bool IsLowTargetedPriority(const GeUnit& unit);

/// For the M_MODELRESTABLE_ISHOWTYPE of a model.
bool IsEffectTarget(const GeUnit& unit, uint32_t showFlags);
/// The colour that a model gives to this unit, or null.
const ColorEffectInfo* ColorEffectOn(const GeUnit& unit, uint32_t model);
/// Gives the unit the colour of a model that is put on it, and says whether the model itself shows.
bool AcceptEffect(GeUnit& unit, const ModelResTable& model);

} // namespace zolt
