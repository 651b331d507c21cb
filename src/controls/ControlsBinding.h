#pragma once

namespace zolt {

class LuaMachine;

/// Makes the controls known to scripts.
void BindControls(LuaMachine& lua);
/// Makes their components known to templates and scripts.
void RegisterControlComponents();

void BindSticks(LuaMachine& lua);

} // namespace zolt
