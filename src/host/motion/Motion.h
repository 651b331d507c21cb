#pragma once

namespace zolt::host {

/// Registers the components and assets of animations and particles.
void RegisterMotion();

} // namespace zolt::host
