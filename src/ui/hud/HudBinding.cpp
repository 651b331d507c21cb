#include "ui/hud/HudBinding.h"

namespace zolt {

void BindHud(LuaMachine&) {}

} // namespace zolt
