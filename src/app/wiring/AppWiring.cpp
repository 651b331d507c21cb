// The start-up behaviours.
#include "app/wiring/Wiring.h"

#include "app/start/AppStartupProgress.h"
#include "app/start/EngineInit.h"
#include "app/start/MainApp.h"
#include "app/start/MainArtist.h"
#include "app/start/MainPreInit.h"
#include "app/start/ScriptPage.h"
#include "app/start/StartBinding.h"

namespace zolt {

// The registered names are separate strings, so renaming a class doesn't change them.
void WireApp(LuaMachine& lua)
{
    host::ComponentType::Register<AppStartupProgress>("AppStartupProgress");
    // The only name here that differs from its class. Whatever refers to the component by name has
    // to use this string and not EngineInit.
    host::ComponentType::Register<EngineInit>("QEngine.Init");
    host::ComponentType::Register<MainApp>("MainApp");
    host::ComponentType::Register<MainArtist>("MainArtist");
    host::ComponentType::Register<MainPreInit>("MainPreInit");
    host::ComponentType::Register<ScriptPage>("ScriptPage");
    BindApp(lua);
}

} // namespace zolt
