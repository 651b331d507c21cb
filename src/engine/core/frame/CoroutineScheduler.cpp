/*
 * Gives access to the one scheduler component, which is found or created again when the remembered
 * one has gone.
 */
#include "engine/core/frame/CoroutineScheduler.h"

#include "engine/core/nodes/SingletonMono.h"

namespace zolt::engine {

CoroutineScheduler& CoroutineScheduler::GetInstance()
{
    static Ref<CoroutineScheduler> s_instance;
    if (!s_instance) s_instance = FindOrCreateComponent<CoroutineScheduler>("", "Cororutine");
    return *s_instance;
}

} // namespace zolt::engine
