// The developers' tools.
#include "app/wiring/Wiring.h"

#include "devtools/DevtoolsComponents.h"
#include "devtools/console/GameCheat.h"
#include "feed/FeedServices.h"
#include "match/MatchServices.h"

namespace zolt {

void WireDevtools(LuaMachine& lua)
{
    // The argument is fixed to true, so this service can close the fog but not open it again.
    FeedServices::Instance().closeFog = [] { GameCheat::SetFogClosed(true); };
    MatchServices::Instance().cheats.reset = GameCheat::Reset;
    RegisterDevtoolsComponents();
    BindGameCheat(lua);
}

} // namespace zolt
