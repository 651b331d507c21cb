#include "controls/ControlsBinding.h"

#include "controls/sticks/JoyStickPad.h"
#include "controls/sticks/UIDragPos.h"
#include "controls/sticks/UIJoyStick.h"

namespace zolt {

void BindControls(LuaMachine& lua) { BindSticks(lua); }

void RegisterControlComponents()
{
    host::ComponentType::Register<JoyStickPad>("JoyStickPad");
    host::ComponentType::Register<UIDragPos>("UIDragPos");
    host::ComponentType::Register<UIJoyStick>("UIJoyStick");
}

} // namespace zolt
