#pragma once

namespace zolt {

class LuaMachine;

/// Calls all below.
void BindPlatform(LuaMachine& lua);

void BindAudio(LuaMachine& lua);
void BindSdk(LuaMachine& lua);
void BindReports(LuaMachine& lua);
void BindVoice(LuaMachine& lua);
void BindStatus(LuaMachine& lua);

} // namespace zolt
