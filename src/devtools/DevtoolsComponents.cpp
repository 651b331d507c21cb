#include "devtools/DevtoolsComponents.h"

#include "devtools/console/GConsoleWindow.h"
#include "devtools/console/UIDebugConsolePanel.h"
#include "devtools/console/VantorDebugLog.h"
#include "devtools/inspect/EditorTools.h"
#include "devtools/inspect/TreeView.h"
#include "devtools/profiler/UIProfiler.h"
#include "devtools/showcase/ActorShowcase.h"
#include "devtools/showcase/Showcase.h"
#include "devtools/trials/GameObjectDebugComponent.h"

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
    ComponentType::Register<UIProfiler>("UIProfiler");
    ComponentType::Register<TreeViewControl>("TreeViewControl");
    ComponentType::Register<TreeViewItem>("TreeViewItem");
    ComponentType::Register<Tools>("Tools");
    ComponentType::Register<AutoStopPlay>("AutoStopPlay");
    ComponentType::Register<GameObjectDebugComponent>("GameObjectDebugComponent");
    Showcase::Register();
    ActorShowcase::Register();
}

} // namespace zolt
