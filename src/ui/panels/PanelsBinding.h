#pragma once

namespace zolt {

class LuaMachine;

void BindPanels(LuaMachine& lua);
void BindNotices(LuaMachine& lua);

} // namespace zolt
