#pragma once

#include <nlohmann/json.hpp>
#include <string_view>

namespace zolt::host {

using Json = nlohmann::ordered_json;

/// Throws a FormatError for invalid JSON, and for deep nesting, since copying that can overflow the stack.
Json ParseJson(std::string_view text);

} // namespace zolt::host
