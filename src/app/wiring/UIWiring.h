#pragma once

namespace zolt {

/// Reads the scripts' tuning values, and hands the floors below those that are theirs.
void ReadUIConfig();

} // namespace zolt
