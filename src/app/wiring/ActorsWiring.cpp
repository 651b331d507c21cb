// The actors and the map.
#include "app/wiring/Wiring.h"

#include "engine/actors/ActorsBinding.h"
#include "engine/actors/ActorsComponents.h"

namespace zolt {

void WireActors(LuaMachine& lua)
{
    RegisterActorsComponents();
    BindActors(lua);
}

} // namespace zolt
