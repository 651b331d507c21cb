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

void UIEffect::CommonRegisterRes()
{
    for (const char* id : kCommonEffects)
        Register(id);
}

host::Node* UIEffect::Load(std::string_view kName)
{
    const auto source = GameResource::Load<host::Template>(kFolder, kName);
    return source ? &source->Root().Clone() : nullptr;
}

host::Node* UIEffect::TakePooledEffect(const std::string& kName)
{
    if (!Pools::Instance().HasRegisteredRes(kName)) {
        Register(kName);
        Q7Debug::LogWarningFormat("the UI effect {0} was not registered at start-up", kName);
    }
    host::Node* effect = Pools::Instance().Get(kName).Get();
    if (effect) effect->SetActive(true);
    return effect;
}

void UIEffect::ReturnPooledEffect(const std::string& kName, host::Node& go)
{
    go.SetActive(false);
    Pools::Instance().Release(kName, &go);
}

} // namespace zolt
