#pragma once

#include "base/Error.h"
#include "devtools/tour/Sight.h"

/// Shorthands to check what the player sees. Paths are those of `sight::Find`.
namespace zolt {

inline bool Sees(std::string_view path) { return sight::Find(path) != nullptr; }
inline const host::Node& Seen(std::string_view path)
{
    return need(sight::Find(path), std::string(path).c_str());
}
inline std::string TextsAt(std::string_view path) { return sight::Texts(Seen(path)); }

inline bool Has(std::string_view text, std::string_view part) { return text.find(part) != text.npos; }

} // namespace zolt
