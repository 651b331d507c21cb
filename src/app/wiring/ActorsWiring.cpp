// The actors and the map.
#include "app/wiring/Wiring.h"

#include "actors/ActorsBinding.h"
#include "actors/ActorsComponents.h"

namespace zolt {

void WireActors(LuaMachine& lua)
{
    RegisterActorsComponents();
    BindActors(lua);
}

} // namespace zolt
