#pragma once

namespace zolt {

/// Makes the components of this floor known to templates and scripts.
void RegisterCoreComponents();

} // namespace zolt
