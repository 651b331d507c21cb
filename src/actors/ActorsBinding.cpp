#include "actors/ActorsBinding.h"

namespace zolt {

void BindActors(LuaMachine& lua)
{
    BindMaterials(lua);
    BindFeActorManager(lua);
}

} // namespace zolt
