#pragma once

#include "host/art/Mesh.h"
#include "host/terrain/GroundPlan.h"

/// The shapes of a map's ground, a square at a time.
namespace zolt::host::ground {

/// How high the top of the rock is.
constexpr float kCliffHeight = 1.25f;

/// What units walk on. The texture coordinates of its vertices carry their Cover: the first set lane and
/// paving, the second the camp.
void AddFloor(Mesh& mesh, const GroundPlan& plan, int column, int row);
/// What stands on the floor: the rock with its cliffs, tall grass, flowers.
void AddRelief(Mesh& mesh, const GroundPlan& plan, int column, int row);

} // namespace zolt::host::ground
