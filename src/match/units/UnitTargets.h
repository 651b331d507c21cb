#pragma once

#include "base/helpers/BeUtility.h"

#include <cstdint>

/// Decides which unit may be the target of another, and on which units an effect shows. A null unit is never
/// a target.
namespace zolt {

class GeUnit;
struct ColorEffectInfo;
struct ModelResTable;
struct SkillTable;
struct TargetSelectionTable;

bool CanBeAttack(const GeUnit& candidate, const GeUnit* attacker, bool canAttackSameGroup);
/// Whether all properties of the candidate, as the acting unit sees it, are among the allowed ones.
bool IsTargetUnit(const GeUnit& self, const GeUnit* candidate, TargetProperties allowed);
bool IsTargetUnit(const GeUnit& self, const SkillTable* skill, const GeUnit* candidate);
bool IsAutoTargetUnit(const GeUnit& self, const TargetSelectionTable* rule, const GeUnit* candidate);
/// The exceptions of single skills, beyond their target type.
bool CheckValidTarget(const SkillTable* skill, const GeUnit* candidate);
/// Whether automatic targeting ignores the unit.
bool IsLowTargetedPriority(const GeUnit& unit);

/// Whether an effect shows on the unit. The flags are the M_MODELRESTABLE_ISHOWTYPE of its model.
bool IsEffectTarget(const GeUnit& unit, uint32_t showFlags);
/// The colour that an effect with this model gives to the unit, or null.
const ColorEffectInfo* ColorEffectOn(const GeUnit& unit, uint32_t model);
/// Applies the colour of a model that is attached to the unit, and returns whether the model itself shows.
bool AcceptEffect(GeUnit& unit, const ModelResTable& model);

} // namespace zolt
