#pragma once

#include "script/binding/LuaMachine.h"

namespace zolt {

/// Makes the application known to scripts.
void BindApp(LuaMachine& lua);

} // namespace zolt
