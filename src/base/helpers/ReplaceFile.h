#pragma once

#include <string>
#include <string_view>

namespace zolt {

/// Replaces a file, whose folder it makes when that is missing. The old file goes only when the new one is
/// complete on the disk. What fails throws an Error with the file's name and the reason.
void ReplaceFile(const std::string& path, std::string_view bytes);

} // namespace zolt
