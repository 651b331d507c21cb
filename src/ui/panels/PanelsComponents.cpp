#include "ui/panels/PanelsComponents.h"

#include "ui/panels/modes/ScriptedWindows.h"
#include "ui/panels/notices/KillEffect.h"
#include "ui/panels/shop/UIRecommendButton.h"
#include "ui/panels/talk/UIQuickMessagePanel.h"
#include "ui/panels/talk/UISignalButton.h"

namespace zolt {

void RegisterPanelComponents()
{
    using host::ComponentType;
    ComponentType::Register<UINewPlayerMap_TwinkleEffect>("UINewPlayerMap_TwinkleEffect");
    ComponentType::Register<DynamicLoopVerticalScrollRect>("DynamicLoopVerticalScrollRect");
    ComponentType::Register<KillEffect>("KillEffect");
    ComponentType::Register<UIRaceChatScrollRect>("UIRaceChatScrollRect");
    ComponentType::Register<UIQuickMessagePanelSettings>("UIQuickMessagePanelSettings");
    ComponentType::Register<UIRecommendButton>("UIRecommendButton");
    ComponentType::Register<UISignalButton>("UISignalButton");
}

} // namespace zolt
