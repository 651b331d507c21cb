#include "ui/helpers/TemplatePool.h"

#include "base/containers/CommonObjPool.h"
#include "core/resources/GameResource.h"
#include "host/scene/Template.h"

namespace zolt {

void RegisterTemplatePool(std::string_view folder, const std::string& name,
                          std::function<host::Node&(host::Node& original)> copy)
{
    using Pooled = Ref<host::Node>;
    // The pool has only a reference to the original, so this keeps the template as long as the pool exists.
    const auto source = std::make_shared<std::shared_ptr<host::Template>>();
    const auto create = [source, folder = std::string(folder)](const std::string& file) -> Pooled {
        *source = GameResource::Load<host::Template>(folder, file);
        return *source ? &(*source)->Root() : nullptr;
    };
    const auto clone = [copy = std::move(copy)](const Pooled& original) -> Pooled {
        return &copy(*original);
    };
    const auto destroy = [source](const Pooled& object, bool isOriginal) {
        isOriginal ? source->reset() : object->Destroy();
    };
    CommonObjPoolMgr<Pooled>::Instance().RegistRes(name, create, clone, destroy);
}

} // namespace zolt
