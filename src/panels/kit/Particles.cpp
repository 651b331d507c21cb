#include "panels/kit/Particles.h"

#include "core/nodes/Common.h"
#include "core/resources/GameResource.h"
#include "host/motion/ParticleSystem.h"
#include "host/scene/Template.h"

namespace zolt {

host::ParticleSystem* AddParticleEffect(host::Node* root, std::string_view effect)
{
    if (!root) return nullptr;
    const auto source = GameResource::Load<host::Template>("Effect/Effect_UI", effect);
    host::Node& node = need(source.get(), "template of an effect").Root().Clone(root);
    node.SetLocalScale({1, 1, 1});
    node.SetLocalPosition({});
    node.SetName(effect);
    auto& particles = node.GetOrAdd<host::ParticleSystem>();
    node.SetActive(false);
    return &particles;
}

void PlayParticleEffect(host::Node* root, std::string_view effect, float scale)
{
    if (!root) return;
    const host::Node* known = Common::FindChild(root, effect);
    auto& particles = need(known ? known->Get<host::ParticleSystem>() : AddParticleEffect(root, effect),
                           "particles of an effect");
    host::Node& node = particles.Owner();
    node.SetLocalScale({scale, scale, scale});
    node.SetActive(true);
    node.SetAsLastSibling();
    particles.playsWhenEnabled = false;
    particles.Play();
}

} // namespace zolt
