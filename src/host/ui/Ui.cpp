#include "host/ui/Ui.h"

#include "host/ui/Canvas.h"

namespace zolt::host {

void RegisterUiComponents()
{
    ComponentType::Register<RectTransform>("RectTransform");
    ComponentType::Register<Canvas>("Canvas");
    ComponentType::Register<CanvasScaler>("CanvasScaler");
    ComponentType::Register<Raycaster>("Raycaster");
    ComponentType::Register<CanvasGroup>("CanvasGroup");
    ComponentType::Register<Mask>("Mask");
    ComponentType::Register<Graphic>("Graphic");
    ComponentType::Register<TouchArea>("TouchArea");
}

void UpdateUi()
{
    Canvas::FitAll();
    Graphic::RebuildAll();
    Canvas::ListAll();
}

} // namespace zolt::host
