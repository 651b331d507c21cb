#include "core/CoreComponents.h"

#include "core/frame/CoroutineToy.h"
#include "core/nodes/LevelTool.h"
#include "core/nodes/ZBasis.h"
#include "core/settings/NotchinScreenInfo.h"
#include "core/settings/QualityController.h"
#include "core/settings/SetQualitySetting.h"

namespace zolt {

void RegisterCoreComponents()
{
    using host::ComponentType;
    ComponentType::Register<Coroutine_Runner>("Coroutine_Runner");
    ComponentType::Register<CoroutineToy>("CoroutineToy");
    ComponentType::Register<LevelTool>("LevelTool");
    ComponentType::Register<NotchinScreenAdapter>("NotchinScreenAdapter");
    ComponentType::Register<QualityController>("QualityController");
    ComponentType::Register<QualityControllerAnimation>("QualityControllerAnimation");
    ComponentType::Register<SetQualitySetting>("SetQualitySetting");
    ComponentType::Register<ZBasis>("ZBasis");
}

} // namespace zolt
