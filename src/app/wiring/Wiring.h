#pragma once

namespace zolt {

/// Makes the client one thing: every floor gets what it asks of those above it, the scripts get their
/// classes, the scenes their components. Before the first scene is loaded.
void ConnectFloors();

} // namespace zolt
