#include "panels/PanelsComponents.h"

#include "panels/modes/ScriptedWindows.h"
#include "panels/notices/KillEffect.h"
#include "panels/offers/UIRecommendButton.h"
#include "panels/talk/UIQuickMessagePanel.h"
#include "panels/talk/UISignalButton.h"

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
