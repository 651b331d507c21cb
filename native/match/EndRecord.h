#pragma once

#include "native/MessageWriter.h"
#include "native/world/World.h"

namespace zolt::native {

int ScoreOf(const World& world, const Player& player);

/// Writes the global record that ends the match for the client, with the result of each seat in the setup's
/// layout. `seconds` is the length of the match.
Bytes EndRecord(const World& world, const Setup& setup, std::string_view raceId, int seconds);

} // namespace zolt::native
