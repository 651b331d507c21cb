#pragma once

#include <nlohmann/json.hpp>
#include <string_view>

namespace zolt::host {

using Json = nlohmann::ordered_json;

/// Throws a FormatError for invalid JSON, and for nesting so deep that copying it would overflow the stack.
Json ParseJson(std::string_view text);

} // namespace zolt::host
