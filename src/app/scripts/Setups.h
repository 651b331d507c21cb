#pragma once

#include <string>
#include <string_view>

namespace zolt::app {

/// The match setup of the content that a player means, in whatever letters. When there is none, an own match
/// library gets the name as it is; without one this throws an Error that lists all.
std::string FindSetup(std::string_view name);

} // namespace zolt::app
