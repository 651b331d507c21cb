#pragma once

namespace zolt {

class LuaMachine;

/// Gives the scripts the HUD's classes, after the UI framework's.
void BindHud(LuaMachine& lua);

} // namespace zolt
