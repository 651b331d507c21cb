#pragma once

#include "host/text/Font.h"

#include <functional>
#include <memory>
#include <string_view>

namespace zolt {

/// The font with which the UI writes.
class Localization
{
public:
    /// At start-up, with the language known.
    static void Init();

    static inline std::shared_ptr<host::Font> kCurrFont; // nothing when it is missing

    /// Makes a font that of the UI in the world, which knows it by a second name as well. That UI puts its
    /// function in.
    static inline std::function<void(std::string_view font, std::string_view secondName)> useInWorld =
        [](std::string_view, std::string_view) {};
};

} // namespace zolt
