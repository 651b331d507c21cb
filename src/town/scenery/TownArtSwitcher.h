#pragma once

#include "host/scene/Node.h"

namespace zolt {

/// Shows the decorations whose numbers, from 0, are keys of the scripts' table TownArtConfig; without that
/// table, the usual ones.
class TownArtSwitcher : public host::Component
{
public:
    static void Describe(host::ComponentType& type);
    void OnStart() override;

private:
    std::vector<Ref<host::Node>> m_artList, m_defaultArtList;
};

} // namespace zolt
