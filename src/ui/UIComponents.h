#pragma once

namespace zolt {

/// Registers the framework's components for templates and scripts.
void RegisterUIComponents();

} // namespace zolt
