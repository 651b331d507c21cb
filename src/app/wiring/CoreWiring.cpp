// The engine layer.
#include "app/wiring/Wiring.h"

#include "core/CoreComponents.h"
#include "core/CoreServices.h"
#include "feed/model/MatchFacts.h"
#include "script/lower/LowerFloors.h"
#include "tables/texts/TableTexts.h"

namespace zolt {

void WireCore(LuaMachine& lua)
{
    CoreServices& services = CoreServices::Instance();
    // Asks for the state at each call, so the answer follows the client into a match and out of
    // it.
    services.isInRace = [] { return GlobalData().GetClientState() == GCS_RACE; };
    // Returns a string of its own, so the caller's text doesn't depend on the one behind
    // GetLanuageStr.
    services.language = [] { return std::string(GetLanuageStr()); };
    RegisterCoreComponents();
    BindEngineCore(lua);
}

} // namespace zolt
