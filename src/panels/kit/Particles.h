#pragma once

#include <string_view>

/// The effects of Effect/Effect_UI, by their names.
namespace zolt {

namespace host {
class Node;
class ParticleSystem;
} // namespace host

host::ParticleSystem* AddParticleEffect(host::Node* root, std::string_view effect);
/// Adds it to the root unless it is there.
void PlayParticleEffect(host::Node* root, std::string_view effect, float scale);

} // namespace zolt
