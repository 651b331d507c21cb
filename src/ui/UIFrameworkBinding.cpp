#include "ui/UIFrameworkBinding.h"

namespace zolt {

void BindUIFramework(LuaMachine& lua)
{
    BindWindows(lua);
    BindTouches(lua);
    BindRichTexts(lua);
    BindWidgets(lua);
    BindUIHelpers(lua);
}

} // namespace zolt
