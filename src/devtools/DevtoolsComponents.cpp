#include "devtools/DevtoolsComponents.h"

#include "devtools/console/GConsoleWindow.h"
#include "devtools/console/UIDebugConsolePanel.h"
#include "devtools/console/VantorDebugLog.h"
#include "devtools/showcase/ActorShowcase.h"
#include "devtools/showcase/Showcase.h"

namespace zolt {

void RegisterDevtoolsComponents()
{
    using host::ComponentType;
    ComponentType::Register<UIDebugConsolePanel>("UIDebugConsolePanel");
    ComponentType::Register<UIDebugConsoleEnterButton>("UIDebugConsoleEnterButton");
    ComponentType::Register<UIDebugConsoleScrollRect>("UIDebugConsoleScrollRect");
    ComponentType::Register<GConsoleWindow>("GConsoleWindow");
    ComponentType::Register<FpsDisplay>("FpsDisplay");
    ComponentType::Register<VantorDebugLog>("VantorDebugLog");
    Showcase::Register();
    ActorShowcase::Register();
}

} // namespace zolt
