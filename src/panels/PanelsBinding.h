#pragma once

namespace zolt {

class LuaMachine;

void BindPanels(LuaMachine& lua);
void BindModes(LuaMachine& lua);
void BindNotices(LuaMachine& lua);
void BindTalk(LuaMachine& lua);
void BindShop(LuaMachine& lua);

} // namespace zolt
