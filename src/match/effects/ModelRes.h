#pragma once

#include "actors/table/ActorTypes.h"

/// What the table ModelRes says of the models of units and effects.
namespace zolt {

struct ModelResTable;

/// Null for a model without a row.
const ModelResTable* FindModelRes(int model);
/// With a warning, a stand-in for a model without a row. That may be missing too.
const ModelResTable* GetModelRes(int model);
/// The model itself where the skin is 0 or has none for it.
int ModelInSkin(int model, int skin);

/// How an effect of this model goes; the fallback where its row doesn't say.
ActorDeleteType DeleteTypeOf(const ModelResTable& model, ActorDeleteType fallback);
/// For models that look alike from all sides.
float RandomFace();

} // namespace zolt
