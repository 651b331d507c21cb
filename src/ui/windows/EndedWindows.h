#pragma once

#include "base/Singleton.h"
#include "ui/windows/UIBase.h"

#include <memory>
#include <vector>

namespace zolt {

/// Windows whose match is over. A click on one may have ended it, and still returns into that window; so they
/// are kept until nothing runs on them, and go before their timers could ring.
struct EndedWindows : Singleton<EndedWindows>
{
    std::vector<std::unique_ptr<UIBase>> windows;

    void Free() { windows.clear(); }
};

} // namespace zolt
