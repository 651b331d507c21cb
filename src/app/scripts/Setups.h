#pragma once

#include <string>
#include <string_view>

namespace zolt::app {

/// Finds a match setup of the content by its name, in upper or lower case. If there is none, returns the name
/// as it is for a match library of one's own, or else throws an Error that lists all setups.
std::string FindSetup(std::string_view name);

} // namespace zolt::app
