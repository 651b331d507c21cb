#pragma once

namespace zolt::host {

/// How much the painter may spend on looks, from 0 to 5. The settings change it.
inline int renderQuality = 2;

} // namespace zolt::host
