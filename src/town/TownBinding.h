#pragma once

namespace zolt {

class LuaMachine;

/// Makes the town known to scripts.
void BindTown(LuaMachine& lua);

void BindTownUnits(LuaMachine& lua);
void BindTownMovement(LuaMachine& lua);
void BindTownMgr(LuaMachine& lua);

} // namespace zolt
