#pragma once

namespace zolt {

/// Reads the scripts' tuning values, and passes some of them to the floors below.
void ReadUIConfig();

} // namespace zolt
