#pragma once

#include <string>
#include <string_view>

namespace zolt::app {

/// The match setup of the content that a player means, in whatever letters. Throws an Error that lists all
/// when there is none.
std::string FindSetup(std::string_view name);

} // namespace zolt::app
