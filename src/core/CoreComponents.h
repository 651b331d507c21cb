#pragma once

namespace zolt {

/// Registers the components of this floor, for templates and scripts.
void RegisterCoreComponents();

} // namespace zolt
