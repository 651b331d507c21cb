// The list and the dictionary that scripts make.
#include "script/binding/AnyValue.h"
#include "script/binding/Class.h"
#include "script/lower/LowerFloors.h"

namespace zolt {

void BindContainers(LuaMachine& lua)
{
    Class<AnyList>(lua, "List").Constructors<AnyList(), AnyList(AnyList)>();
    Class<AnyMap>(lua, "Dictionary").Constructors<AnyMap(), AnyMap(AnyMap)>();
}

} // namespace zolt
