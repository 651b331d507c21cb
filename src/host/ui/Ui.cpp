#include "host/ui/Ui.h"

#include "host/controls/BackButton.h"
#include "host/controls/Button.h"
#include "host/controls/DropDown.h"
#include "host/controls/InputField.h"
#include "host/controls/PressSound.h"
#include "host/controls/RecycledList.h"
#include "host/controls/ScrollBar.h"
#include "host/controls/Slider.h"
#include "host/controls/Toggle.h"
#include "host/text/TextSprites.h"
#include "host/ui/Canvas.h"
#include "host/ui/GraphicRenderer.h"
#include "host/ui/Image.h"
#include "host/ui/LayoutGroups.h"
#include "host/ui/QuickButtons.h"
#include "host/ui/Shadow.h"

namespace zolt::host {

void RegisterUiComponents()
{
    Font::RegisterLoader();
    ComponentType::Register<RectTransform>("RectTransform");
    ComponentType::Register<Canvas>("Canvas");
    ComponentType::Register<CanvasScaler>("CanvasScaler");
    ComponentType::Register<Raycaster>("Raycaster");
    ComponentType::Register<CanvasGroup>("CanvasGroup");
    ComponentType::Register<Mask>("Mask");
    ComponentType::Register<LayoutElement>("LayoutElement");
    ComponentType::Register<SizeFitter>("SizeFitter");
    ComponentType::Register<HorizontalLayoutGroup>("HorizontalLayoutGroup");
    ComponentType::Register<VerticalLayoutGroup>("VerticalLayoutGroup");
    ComponentType::Register<GridLayoutGroup>("GridLayoutGroup");
    ComponentType::Register<Graphic>("Graphic");
    ComponentType::Register<Image>("Image");
    ComponentType::Register<RawImage>("RawImage");
    ComponentType::Register<TouchArea>("TouchArea");
    ComponentType::Register<GraphicRenderer>("GraphicRenderer");
    ComponentType::Register<Text>("Text");
    ComponentType::Register<TextSprites>("TextSprites");
    ComponentType::Register<Shadow>("Shadow");
    ComponentType::Register<Outline>("Outline");
    ComponentType::Register<Selectable>("Selectable");
    ComponentType::Register<Button>("Button");
    ComponentType::Register<BackButton>("BackButton");
    ComponentType::Register<PressSound>("PressSound");
    ComponentType::Register<ToggleGroup>("ToggleGroup");
    ComponentType::Register<Toggle>("Toggle");
    ComponentType::Register<Slider>("Slider");
    ComponentType::Register<DropDown>("DropDown");
    ComponentType::Register<InputField>("InputField");
    ComponentType::Register<ScrollView>("ScrollView");
    ComponentType::Register<RecycledList>("RecycledList");
    ComponentType::Register<ScrollBar>("ScrollBar");
}

void UpdateUi()
{
    QuickButtons::EndFrame();
    Canvas::FitAll();
    RebuildChangedLayouts();
    Graphic::RebuildAll();
    Canvas::ListAll();
}

} // namespace zolt::host
