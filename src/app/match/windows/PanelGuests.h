#pragma once

#include "hud/status/HubGuests.h"

#include <memory>

namespace zolt {

namespace host {
class Node;
}
struct HubLayout;

/// The panels that live in the hub's template.
std::unique_ptr<HubGuests> MakePanelGuests(host::Node& hub, const HubLayout& layout);

} // namespace zolt
