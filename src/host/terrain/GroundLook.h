#pragma once

#include "host/terrain/GroundPlan.h"

/// The colours of the ground, in the scene and on the minimap.
namespace zolt::host::ground {

constexpr Color kMeadow{0.36f, 0.57f, 0.3f};
constexpr Color kDryMeadow{0.47f, 0.64f, 0.32f};
constexpr Color kTallGrass{0.16f, 0.55f, 0.36f};
constexpr Color kLane{0.76f, 0.68f, 0.5f};
constexpr Color kPaving{0.62f, 0.63f, 0.64f};
constexpr Color kWater{0.2f, 0.56f, 0.76f};
constexpr Color kCliff{0.47f, 0.5f, 0.57f};
constexpr Color kWoodland{0.19f, 0.38f, 0.25f};
constexpr Color kBlueCamp{0.25f, 0.5f, 0.95f};
constexpr Color kRedCamp{0.92f, 0.3f, 0.26f};

/// Ground below this height is under water.
constexpr float kWaterLine = -0.22f;

/// What covers a place. The values are metres from the edge of the area, positive inside and negative
/// outside.
struct Cover
{
    float lane = 0;
    float paving = 0;
    float camp = 0; // whose paving is nearest: 1 the first camp's, -1 the second's
};
Cover CoverAt(const GroundPlan& plan, Vector2 place);

/// A random number from 0 to 1, which is always the same for the same arguments.
float Chance(int x, int y, int purpose);
/// A random number from 0 to 1, which changes smoothly over about so many metres.
float Noise(Vector2 place, float metres);

} // namespace zolt::host::ground
