#pragma once

namespace zolt {

/// Registers this floor's components for templates, and its asset types for the resource store.
void RegisterActorsComponents();

} // namespace zolt
