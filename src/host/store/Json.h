#pragma once

#include <nlohmann/json.hpp>
#include <string_view>

namespace zolt::host {

using Json = nlohmann::ordered_json;

/// Throws FormatError for what is no JSON, and for nesting so deep that copying it would overflow the stack.
Json ParseJson(std::string_view text);

} // namespace zolt::host
