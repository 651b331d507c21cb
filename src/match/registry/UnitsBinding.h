#pragma once

namespace zolt {

class LuaMachine;

/// The units of a match, their registry and the components of their models.
void BindUnits(LuaMachine& lua);

void BindGeUnit(LuaMachine& lua);
void BindUnitComponents(LuaMachine& lua);

} // namespace zolt
