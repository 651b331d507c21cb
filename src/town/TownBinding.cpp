#include "town/TownBinding.h"

namespace zolt {

void BindTown(LuaMachine& lua)
{
    BindTownUnits(lua);
    BindTownMovement(lua);
    BindTownMgr(lua);
}

} // namespace zolt
