#pragma once

#include "native/match/MessageWriter.h"
#include "native/world/World.h"

namespace zolt::native {

/// The global record that ends the match for the client, with each seat's result in the setup's layout. The
/// match lasted `seconds`.
Bytes EndRecord(const World& world, const Setup& setup, std::string_view raceId, int seconds);

} // namespace zolt::native
