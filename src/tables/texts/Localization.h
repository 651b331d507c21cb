#pragma once

#include "base/Singleton.h"
#include "host/text/Font.h"

#include <memory>

namespace zolt {

/// The font with which the UI writes.
class Localization : public Singleton<Localization>
{
public:
    /// At start-up, with the language known.
    void Init();

    std::shared_ptr<host::Font> kCurrFont; // null when it is missing
};

} // namespace zolt
