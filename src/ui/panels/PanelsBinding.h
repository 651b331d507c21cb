#pragma once

namespace zolt {

class LuaMachine;

void BindPanels(LuaMachine& lua);
void BindModes(LuaMachine& lua);
void BindNotices(LuaMachine& lua);
void BindTalk(LuaMachine& lua);

} // namespace zolt
