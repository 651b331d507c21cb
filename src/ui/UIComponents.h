#pragma once

namespace zolt {

/// Makes the framework's components known to templates and scripts.
void RegisterUIComponents();

} // namespace zolt
