#include "ui/helpers/UIEffect.h"

#include "base/containers/CommonObjPool.h"
#include "core/log/Q7Debug.h"
#include "core/resources/GameResource.h"
#include "host/scene/Template.h"

namespace zolt {

namespace {

using Pooled = Ref<host::Node>;
using Pools = CommonObjPoolMgr<Pooled>;

constexpr const char* kCommonEffects[] = {"UI_Guardian",     "UI_Archer",         "UI_minimap",
                                          "UI_minimap2",     "UI_xiaodituTAFANG", "UI_xiaodituchuansong",
                                          "UI_tabeigongji2", "UI_tabeigongji",    "S020_UI_map_icon"};

std::shared_ptr<host::Template> LoadTemplate(std::string_view name)
{
    return GameResource::Load<host::Template>("Effect/Effect_UI", name);
}

void Register(const std::string& id)
{
    // The pool only refers to its master, so the template is kept here while the pool has it.
    const auto source = std::make_shared<std::shared_ptr<host::Template>>();
    const auto create = [source](const std::string& name) -> Pooled {
        *source = LoadTemplate(name);
        return *source ? &(*source)->Root() : nullptr;
    };
    const auto clone = [](const Pooled& master) -> Pooled {
        host::Node& copy = master->Clone();
        copy.SetActive(false);
        return &copy;
    };
    const auto destroy = [source](const Pooled& object, bool isMaster) {
        isMaster ? source->reset() : object->Destroy();
    };
    Pools::Instance().RegisterRes(id, create, clone, destroy);
}

} // namespace

void UIEffect::CommonRegisterRes()
{
    for (const char* id : kCommonEffects)
        Register(id);
}

host::Node* UIEffect::Load(std::string_view kName)
{
    const auto source = LoadTemplate(kName);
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
