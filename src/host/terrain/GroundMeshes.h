#pragma once

#include "host/art/Mesh.h"
#include "host/terrain/GroundPlan.h"

/// The meshes of a map's ground, a square at a time.
namespace zolt::host::ground {

/// The height of the rock's top.
constexpr float kCliffHeight = 1.25f;

/// Adds the ground that units walk on. The texture coordinates of its vertices have their Cover: uv is lane
/// and paving, uv2.x the camp.
void AddFloor(Mesh& mesh, const GroundPlan& plan, int column, int row);
/// Adds what stands on the ground: the rock with its cliffs, tall grass, flowers.
void AddRelief(Mesh& mesh, const GroundPlan& plan, int column, int row);

} // namespace zolt::host::ground
