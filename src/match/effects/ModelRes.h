#pragma once

#include "actors/table/ActorTypes.h"

/// Look-ups in the table ModelRes, which has the models of units and effects.
namespace zolt {

struct ModelResTable;

/// Null for a model without a row.
const ModelResTable* FindModelRes(int model);
/// The same with a warning in the log, once for each model.
const ModelResTable* ExpectModelRes(int model);
/// The same with the row of a stand-in for a model without one. Null if that is missing too.
const ModelResTable* GetModelRes(int model);
/// The model that replaces this one in a skin. Returns the model itself if the skin is 0 or doesn't replace
/// it.
int ModelInSkin(int model, int skin);

/// The way in which an effect of this model disappears, or the fallback if the model's row doesn't name one.
ActorDeleteType DeleteTypeOf(const ModelResTable& model, ActorDeleteType fallback);
/// A random direction, for models that look the same from all sides.
float RandomFace();

} // namespace zolt
