// The base library and the host.
#include "app/wiring/Wiring.h"

#include "base/BaseServices.h"
#include "feed/MatchScene.h"
#include "feed/link/NetMgr.h"
#include "feed/model/MatchFacts.h"
#include "script/lower/LowerFloors.h"

namespace zolt {

void WireBase(LuaMachine& lua)
{
    // The function is stored now and reads the match when it is called, so no match has to exist
    // during the wiring.
    BaseServices::Instance().profiledMatch = [] {
        const NetMgr& net = NetMgr::Instance();
        // The game time is divided by 1000: 65000 is passed on as 65.
        return ProfiledMatch{MatchScene::Current().GetGameTime() / 1000, RaceData().GetFrameCount(),
                             net.bIsUsseTwoLink(), net.GetCurSockType()};
    };
    BindBase(lua);
    BindHost(lua);
}

} // namespace zolt
