#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace zolt::native {

std::string ToHex(std::span<const uint8_t> bytes);
/// Throws a FormatError if the text doesn't consist of pairs of hexadecimal digits.
std::vector<uint8_t> FromHex(std::string_view text);

} // namespace zolt::native
