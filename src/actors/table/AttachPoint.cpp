#include "actors/table/AttachPoint.h"

#include "core/nodes/Common.h"

#include <algorithm>

namespace zolt {

void AttachPoint::Describe(host::ComponentType& type)
{
    type.Add<&AttachPoint::attachPointSpecify>("attachPointSpecify");
}

host::Node* AttachPoint::GetLocator(std::string_view name)
{
    if (name.empty()) return nullptr;
    if (const Ref<host::Node>* known = m_locators.Find(name)) return known->Get();
    host::Node* found = Common::FindChild(&Owner(), name);
    m_locators.Add(name, found);
    return found;
}

bool AttachPoint::TryGetAttachPoint(std::string_view name, Vector3& point)
{
    if (const host::Node* locator = GetLocator(name)) {
        point = locator->Position();
        return true;
    }
    const auto fixed = std::ranges::find(attachPointSpecify, name, &AttachPointData::skeletonName);
    const bool isKnown = fixed != attachPointSpecify.end();
    point = isKnown ? fixed->point : Vector3();
    return isKnown;
}

} // namespace zolt
