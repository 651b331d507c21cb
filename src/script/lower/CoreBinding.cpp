// Calls the bindings of core.
#include "core/frame/CoroutineToy.h"
#include "script/binding/Class.h"
#include "script/lower/LowerFloors.h"

namespace zolt {

void BindEngineCore(LuaMachine& lua)
{
    BindEvents(lua);
    BindLog(lua);
    BindNodes(lua);
    Class<Coroutine_Runner, host::Component>(lua, "Coroutine_Runner");
    BindProfiler(lua);
    BindResources(lua);
    BindSettings(lua);
}

} // namespace zolt
