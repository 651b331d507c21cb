#include "engine/core/CoreComponents.h"

#include "engine/core/CoroutineToy.h"
#include "engine/core/LevelTool.h"
#include "engine/core/NotchinScreenInfo.h"
#include "engine/core/QualityController.h"
#include "engine/core/SetQualitySetting.h"
#include "engine/core/ZBasis.h"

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
