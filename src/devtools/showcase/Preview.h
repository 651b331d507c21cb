#pragma once

#include <string_view>

namespace zolt {

/// Shows a template of the UI on a plain background, with nothing else running. Throws when it can't be
/// loaded.
void ShowTemplate(std::string_view path);

} // namespace zolt
