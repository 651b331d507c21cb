#pragma once

#include "host/text/Font.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace zolt {

/// The font with which the UI writes.
class Localization
{
public:
    /// What setting it up needs of the resources and of the UI, which put their functions in at start-up.
    struct Services
    {
        /// An asset of the store, in the player's language where there is one.
        std::function<std::shared_ptr<host::Asset>(const std::string& path)> load;
        /// The UI in the world writes with this font, and knows it by a second name as well.
        std::function<void(std::string_view font, std::string_view secondName)> useInWorld;
    };
    static Services& CurrentServices();

    /// At start-up, with the language known.
    static void Init();

    static inline std::shared_ptr<host::Font> kCurrFont; // nothing when it is missing
};

} // namespace zolt
