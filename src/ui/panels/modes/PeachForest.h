#pragma once

#include <optional>

namespace zolt {

/// The players of one camp on the peach-forest map; 0 where its row has no camps. Without a row it logs an
/// error and gives nothing.
std::optional<int> PeachForestCampSize();

} // namespace zolt
