#pragma once

#include <string>
#include <string_view>

namespace zolt {

/// Replaces a file, and makes its folder if it is missing. The old file stays until the new one is complete
/// on the disk. Throws an Error with the file's name and the reason.
void ReplaceFile(const std::string& path, std::string_view bytes);

} // namespace zolt
