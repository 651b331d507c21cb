#include "core/nodes/ZBasis.h"

#include "base/math/Random.h"
#include "host/scene/Node.h"

namespace zolt {

void ZBasis::Describe(host::ComponentType& type)
{
    type.Add<&ZBasis::minBasis>("minBasis").Add<&ZBasis::maxBasis>("maxBasis");
}

Routine ZBasis::Lift()
{
    co_yield Wait::EndOfFrame();
    Owner().SetPosition(Owner().Position() + Vector3{0, Random::Range(minBasis, maxBasis), 0});
}

} // namespace zolt
