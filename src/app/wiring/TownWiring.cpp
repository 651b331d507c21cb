// The town between matches.
#include "app/wiring/Wiring.h"

#include "match/MatchServices.h"
#include "script/CallLuaFunctions.h"
#include "town/TownBinding.h"
#include "town/TownComponents.h"
#include "town/map/TownMgr.h"

namespace zolt {

void WireTown(LuaMachine& lua)
{
    auto& town = MatchServices::Instance().town;
    town.load = [](const MapInfoTable& map) { TownMgr::Instance().LoadTown(map); };
    town.playerPosition = []() -> std::optional<Vector2> {
        const UnitBase* player = CallLuaFunctions::GetMyTownUnit();
        return player ? std::optional(player->Pos()) : std::nullopt;
    };
    RegisterTownComponents();
    BindTown(lua);
}

} // namespace zolt
