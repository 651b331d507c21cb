#include "core/nodes/ZBasis.h"

#include "base/math/Random.h"
#include "host/scene/Node.h"

namespace zolt {

void ZBasis::Describe(host::ComponentType& type)
{
    type.Add<&ZBasis::minBasis>("minBasis").Add<&ZBasis::maxBasis>("maxBasis");
}

Routine ZBasis::Lift(Ref<ZBasis> basis)
{
    co_yield Wait::EndOfFrame();
    host::Node& node = basis->Owner();
    node.SetPosition(node.Position() + Vector3{0, Random::Range(basis->minBasis, basis->maxBasis), 0});
}

} // namespace zolt
