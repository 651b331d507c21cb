#include "core/frame/CoroutineScheduler.h"

#include "core/nodes/SingletonMono.h"

namespace zolt::engine {

CoroutineScheduler& CoroutineScheduler::GetInstance()
{
    return OnlyComponent<CoroutineScheduler>::FindOrCreate([] { return std::string("Cororutine"); });
}

} // namespace zolt::engine
