#pragma once

namespace zolt::host {

/// Makes the components and assets of what moves by itself known.
void RegisterMotion();

} // namespace zolt::host
