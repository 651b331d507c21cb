#include "panels/kit/Particles.h"

#include "core/nodes/Common.h"
#include "host/motion/ParticleSystem.h"
#include "panels/kit/Copies.h"

namespace zolt {

host::ParticleSystem* AddParticleEffect(host::Node* root, std::string_view effect)
{
    if (!root) return nullptr;
    host::Node& node = need(AddHiddenCopy(kEffectFolder, effect, *root), "template of an effect");
    node.SetLocalScale({1, 1, 1});
    node.SetLocalPosition({});
    return &node.GetOrAdd<host::ParticleSystem>();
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
