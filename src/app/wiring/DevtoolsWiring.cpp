// The developers' tools.
#include "app/wiring/Wiring.h"

#include "devtools/showcase/ActorShowcase.h"
#include "devtools/showcase/Showcase.h"

namespace zolt {

void WireDevtools(LuaMachine&)
{
    Showcase::Register();
    ActorShowcase::Register();
}

} // namespace zolt
