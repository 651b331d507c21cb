#pragma once

#include "base/Singleton.h"
#include "host/text/Font.h"

#include <memory>

namespace zolt {

/// Loads and holds the font of the UI.
class Localization : public Singleton<Localization>
{
public:
    /// Called at start-up, when the language is known.
    void Init();

    std::shared_ptr<host::Font> kCurrFont; // null when it is missing
};

} // namespace zolt
