#pragma once

namespace zolt {

class LuaMachine;

/// Makes the actors and their looks known to scripts.
void BindActors(LuaMachine& lua);

void BindMaterials(LuaMachine& lua);
void BindFeActorManager(LuaMachine& lua);

} // namespace zolt
