#include "ui/framework/UIComponents.h"

#include "ui/framework/helpers/RTAtlas.h"
#include "ui/framework/text/ZQText.h"
#include "ui/framework/touch/EventTriggerListener.h"
#include "ui/framework/touch/UITouchTrigger.h"
#include "ui/framework/widgets/ZoltNoDrawGraphic.h"

namespace zolt {

void RegisterUIFrameworkComponents()
{
    using host::ComponentType;
    ComponentType::Register<EventTriggerListener>("QEngine.EventTriggerListener");
    ComponentType::Register<PointClickListener>("QEngine.PointClickListener");
    ComponentType::Register<UITouchTrigger>("UITouchTrigger");
    ComponentType::Register<UITouchSkillBtnTrigger>("UITouchSkillBtnTrigger");
    ComponentType::Register<UITouchItemBtnTrigger>("UITouchItemBtnTrigger");

    ComponentType::Register<ZQText>("ZQText");

    ComponentType::Register<ZoltNoDrawGraphic>("ZoltNoDrawGraphic");

    ComponentType::Register<RTImage>("RTImage");
}

} // namespace zolt
