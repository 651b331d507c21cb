#include "core/nodes/Common.h"

#include "host/scene/Scene.h"
#include "host/scene/Template.h"
#include "host/system/Device.h"

namespace zolt {

void Common::CheckAnimationInstanceCapacity()
{
    Abilities::Instance().s_bIsSupportAnimationInstance =
        host::thisDevice.hasInstancing && host::thisDevice.hasHalfFloatTextures;
}

host::Node* Common::FindChild(const host::Node* parent, std::string_view name)
{
    if (!parent) return nullptr;
    if (host::Node* found = parent->Find(name)) return found;
    for (const auto& child : parent->Children())
        if (host::Node* found = FindChild(child, name)) return found;
    return nullptr;
}

host::Node* Common::FindGameObject(std::string_view name) { return host::Scenes::Active().FindRoot(name); }

host::Node* Common::CloneTemplate(std::string_view path, host::Node* parent)
{
    const auto loaded = ResourceLoad<host::Template>(path);
    return loaded ? &loaded->Root().Clone(parent) : nullptr;
}

void Common::CopyMaterial(host::Material& target, const host::Material& source)
{
    target.SetMainTexture(source.GetMainTexture());
    target.SetTextureArea(source.TextureScale(), source.TextureOffset());
    const auto bumps = source.Get<std::shared_ptr<host::Texture>>("_BumpMap");
    if (bumps && target.HasProperty("_BumpMap")) target.Set("_BumpMap", bumps);
    target.SetColor(source.GetColor());
}

} // namespace zolt
