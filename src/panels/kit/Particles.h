#pragma once

#include <string_view>

/// The effects of Effect/Effect_UI, by their names.
namespace zolt {

namespace host {
class Node;
class ParticleSystem;
} // namespace host

host::ParticleSystem* AddParticleEffect(host::Node* root, std::string_view effect);
/// Plays an effect of the root, and adds it first if it is missing.
void PlayParticleEffect(host::Node* root, std::string_view effect, float scale);

} // namespace zolt
