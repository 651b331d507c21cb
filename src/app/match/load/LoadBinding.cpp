// The load of a match as scripts see it.

#include "app/match/load/RaceLoadMgr.h"
#include "script/binding/Class.h"

namespace zolt {

void BindRaceLoadMgr(LuaMachine& lua)
{
    using Mgr = RaceLoadMgr;
    Class<Mgr>(lua, "RaceLoadMgr")
        .Members<&Mgr::StartLoad, &Mgr::StartLoadForEditor, &Mgr::Clear, &Mgr::CurrLoadMapID,
                 &Mgr::CurrLoadMapName, &Mgr::IsPreloadStart, &Mgr::UseNewPreloadMethod>()
        .Property<&Mgr::IsPreloadFinished, &Mgr::SetPreloadFinished>();
}

} // namespace zolt
