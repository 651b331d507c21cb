#pragma once

#include "script/LuaMachine.h"

namespace zolt {

/// Makes the application known to scripts.
void BindApp(LuaMachine& lua);

} // namespace zolt
