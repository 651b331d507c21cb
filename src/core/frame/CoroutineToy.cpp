#include "core/frame/CoroutineToy.h"

#include "host/scene/Node.h"

namespace zolt {

CoroutineToy& CoroutineToy::Create(std::string_view name)
{
    return host::Node::Create(name).Add<CoroutineToy>();
}

void CoroutineToy::Destroy(CoroutineToy& toy) { toy.Owner().Destroy(); }

void Coroutine_Runner::OnCreate() { Owner().SurviveSceneLoads(); }

} // namespace zolt
