#include "ui/panels/PanelsComponents.h"

#include "ui/panels/talk/UIQuickMessagePanel.h"
#include "ui/panels/talk/UISignalButton.h"

namespace zolt {

void RegisterPanelComponents()
{
    using host::ComponentType;
    ComponentType::Register<DynamicLoopVerticalScrollRect>("DynamicLoopVerticalScrollRect");
    ComponentType::Register<UIRaceChatScrollRect>("UIRaceChatScrollRect");
    ComponentType::Register<UIQuickMessagePanelSettings>("UIQuickMessagePanelSettings");
    ComponentType::Register<UISignalButton>("UISignalButton");
}

} // namespace zolt
