// The command line as scripts see it.

#include "app/scripts/Launch.h"

#include "script/binding/Class.h"

namespace zolt {

namespace {

LaunchWishes Wished() { return Launch::Instance().wishes; }

} // namespace

void BindLaunch(LuaMachine& lua)
{
    using Wishes = LaunchWishes;
    Class<Wishes>(lua, "LaunchWishes")
        .Members<&Wishes::match, &Wishes::hero, &Wishes::isAutomatic, &Wishes::seed, &Wishes::replay,
                 &Wishes::endsWithResult, &Wishes::hasDevTools>();
    Class<Launch>(lua, "Launch").Property<&Wished>("wishes");
}

} // namespace zolt
