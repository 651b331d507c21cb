#include "ui/UIComponents.h"

#include "ui/helpers/LayoutHelpers.h"
#include "ui/helpers/RTAtlas.h"
#include "ui/helpers/RenderOrder.h"
#include "ui/text/InlineText.h"
#include "ui/text/TextEffects.h"
#include "ui/text/TextHelpers.h"
#include "ui/text/ZQText.h"
#include "ui/text/ZoltText.h"
#include "ui/touch/EventTriggerListener.h"
#include "ui/touch/GuideMask.h"
#include "ui/touch/UITouchTrigger.h"
#include "ui/widgets/CommonMask.h"
#include "ui/widgets/DropdownEx.h"
#include "ui/widgets/MoviePlayer.h"
#include "ui/widgets/RadarChart.h"
#include "ui/widgets/ScaleButton.h"
#include "ui/widgets/Sliders.h"
#include "ui/widgets/Toggles.h"
#include "ui/widgets/UIIcon.h"
#include "ui/widgets/UITiledTextureAnim.h"
#include "ui/widgets/ZoltNoDrawGraphic.h"

namespace zolt {

void RegisterUIComponents()
{
    using host::ComponentType;
    SpriteAsset::RegisterLoader();
    ComponentType::Register<host::VideoPlayer>("VideoPlayer");

    ComponentType::Register<EventTriggerListener>("QEngine.EventTriggerListener");
    ComponentType::Register<PointClickListener>("QEngine.PointClickListener");
    ComponentType::Register<UITouchTrigger>("UITouchTrigger");
    ComponentType::Register<UITouchSkillBtnTrigger>("UITouchSkillBtnTrigger");
    ComponentType::Register<UITouchItemBtnTrigger>("UITouchItemBtnTrigger");
    ComponentType::Register<GuideMask>("GuideMask");
    ComponentType::Register<GuideMaskButton>("GuideMaskButton");
    ComponentType::Register<GuideArrow>("GuideArrow");
    ComponentType::Register<UIGuideMask>("UIGuideMask");

    ComponentType::Register<ZQText>("ZQText");
    ComponentType::Register<ZoltText>("ZoltText");
    ComponentType::Register<InlineText>("InlineText");
    ComponentType::Register<InlineManager>("InlineManager");
    ComponentType::Register<SpriteGraphic>("SpriteGraphic");
    ComponentType::Register<ZoltTextEx>("ZoltTextEx");
    ComponentType::Register<ZoltTextVertical>("ZoltTextVertical");
    ComponentType::Register<TextPro>("TextPro");
    ComponentType::Register<TypewriterEffect>("TypewriterEffect");
    ComponentType::Register<SysTime>("SysTime");
    ComponentType::Register<UIChatInputPlaceholder>("UIChatInputPlaceholder");

    ComponentType::Register<SliderEx>("SliderEx");
    ComponentType::Register<ESlider>("ESlider");
    ComponentType::Register<SliderGroup>("SliderGroup");
    ComponentType::Register<UISilder>("UISilder");
    ComponentType::Register<UIToggle>("UIToggle");
    ComponentType::Register<ToggleEx>("ToggleEx");
    ComponentType::Register<ColorPair>("ColorPair");
    ComponentType::Register<ImagePair>("ImagePair");
    ComponentType::Register<ToggleTextColorEx>("ToggleTextColorEx");
    ComponentType::Register<ScaleButton>("ScaleButton");
    ComponentType::Register<UIIcon>("UIIcon");
    ComponentType::Register<DropdownEx>("DropdownEx");
    ComponentType::Register<RadarChart>("RadarChart");
    ComponentType::Register<SubRadarChart>("SubRadarChart");
    ComponentType::Register<UITiledTextureAnim>("UITiledTextureAnim");
    ComponentType::Register<ZoltNoDrawGraphic>("ZoltNoDrawGraphic");
    ComponentType::Register<CommonMask>("CommonMask");
    ComponentType::Register<MoviePlayer>("MoviePlayer");

    ComponentType::Register<RTImage>("RTImage");
    ComponentType::Register<AutoRebuildLayout>("AutoRebuildLayout");
    ComponentType::Register<UIWidgetContainer>("UIWidgetContainer");
    ComponentType::Register<UIWidgetItem>("UIWidgetItem");
    ComponentType::Register<UIEffectSort>("UIEffectSort");
    ComponentType::Register<UIParticleSystem>("UIParticleSystem");
    ComponentType::Register<UIRenderOrder>("UIRenderOrder");
}

} // namespace zolt
