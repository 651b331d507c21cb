#pragma once

#include "host/scene/Node.h"

namespace zolt {

/// Shows the decorations whose indexes, from 0, are keys of the scripts' table TownArtConfig, or the default
/// ones if there is no such table.
class TownArtSwitcher : public host::Component
{
public:
    static void Describe(host::ComponentType& type);
    void OnStart() override;

private:
    std::vector<Ref<host::Node>> m_artList, m_defaultArtList;
};

} // namespace zolt
