#include "ui/helpers/UIEffect.h"

#include "base/containers/CommonObjPool.h"
#include "core/log/Q7Debug.h"
#include "core/resources/GameResource.h"
#include "host/scene/Template.h"
#include "ui/helpers/TemplatePool.h"

namespace zolt {

namespace {

using Pooled = Ref<host::Node>;
using Pools = CommonObjPoolMgr<Pooled>;

constexpr std::string_view kFolder = "Effect/Effect_UI";
constexpr const char* kCommonEffects[] = {"UI_Guardian",     "UI_Archer",         "UI_minimap",
                                          "UI_minimap2",     "UI_xiaodituTAFANG", "UI_xiaodituchuansong",
                                          "UI_tabeigongji2", "UI_tabeigongji",    "S020_UI_map_icon"};

void Register(const std::string& id)
{
    RegisterTemplatePool(kFolder, id, [](host::Node& original) -> host::Node& {
        host::Node& copy = original.Clone();
        copy.SetActive(false);
        return copy;
    });
}

} // namespace

void UIEffect::CommonRegistRes()
{
    for (const char* id : kCommonEffects)
        Register(id);
}

host::Node* UIEffect::Load(std::string_view name)
{
    const auto source = GameResource::Load<host::Template>(kFolder, name);
    return source ? &source->Root().Clone() : nullptr;
}

host::Node* UIEffect::CommomLoadGameObject(const std::string& name)
{
    if (!Pools::Instance().HasRegistRes(name)) {
        Register(name);
        Q7Debug::LogWarningFormat("the UI effect {0} was not registered at start-up", name);
    }
    host::Node* effect = Pools::Instance().Get(name).Get();
    if (effect) effect->SetActive(true);
    return effect;
}

void UIEffect::CommonReleaseGameObject(const std::string& name, host::Node& go)
{
    go.SetActive(false);
    Pools::Instance().Release(name, &go);
}

} // namespace zolt
