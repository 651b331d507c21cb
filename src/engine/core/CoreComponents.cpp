/*
 * Registers the components of the core with the host, each under a string name.
 */
#include "engine/core/CoreComponents.h"

#include "engine/core/frame/CoroutineToy.h"
#include "engine/core/nodes/LevelTool.h"
#include "engine/core/nodes/ZBasis.h"
#include "engine/core/settings/NotchinScreenInfo.h"
#include "engine/core/settings/QualityController.h"
#include "engine/core/settings/SetQualitySetting.h"

namespace zolt {

void RegisterCoreComponents()
{
    using host::ComponentType;
    // The string isn't tied to the class by the compiler: renaming the class leaves it as it is,
    // and changing it changes the name by which the type is known to the host.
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
