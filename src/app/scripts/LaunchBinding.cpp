// The command line and the client's own folder as scripts see them.

#include "app/scripts/Launch.h"

#include "host/store/Files.h"
#include "script/binding/Class.h"

namespace zolt {

namespace {

LaunchWishes Wished() { return Launch::Instance().wishes; }
const std::string& PersistentFolder() { return host::Files::persistent; }

} // namespace

void BindLaunch(LuaMachine& lua)
{
    using Wishes = LaunchWishes;
    Class<Wishes>(lua, "LaunchWishes")
        .Members<&Wishes::match, &Wishes::hero, &Wishes::isAutomatic, &Wishes::seed, &Wishes::replay,
                 &Wishes::endsWithResult, &Wishes::hasDevTools>();
    Class<Launch>(lua, "Launch").Property<&Wished>("wishes");
    Class<host::Files>(lua, "Files")
        .Property<&PersistentFolder>("persistent")
        .Members<&host::Files::Exists>();
}

} // namespace zolt
