// Connects the controls of a match with the windows that they use.
#include "app/wiring/Wiring.h"
#include "match/controls/ControlsBinding.h"

namespace zolt {

void WireControls(LuaMachine& lua)
{
    RegisterControlComponents();
    BindControls(lua);
}

} // namespace zolt
