#pragma once

#include <cstdint>
#include <span>
#include <string_view>

namespace zolt {

/// The handle of no actor.
constexpr int kNoActor = -1;

/// How an actor disappears. All values except the first make it an effect.
enum ActorDeleteType : int32_t
{
    E_DEL_DEFAULT,
    E_DEL_EFFECT_DELETE,             // at once
    E_DEL_EFFECT_DELAY,              // when its particles and clips have ended, after 3 seconds at most
    E_DEL_EFFECT_DELAY_WITHOUT_MESH, // the same, but its meshes are hidden at once
    E_DEL_EFFECT_ALPHA
};

enum ActorShowFlag : int32_t
{
    ASF_SHOWINWAR = 1 // stays visible in the fog of war
};

/// The way in which a model is animated.
enum class AnimationType : int32_t
{
    Animation,
    GPU_Skin,
    GPU_InstanceSkin,
    Animator,
    None
};

std::span<const std::string_view> NamesOf(AnimationType);

} // namespace zolt
