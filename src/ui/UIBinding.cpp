#include "ui/UIBinding.h"

namespace zolt {

void BindUI(LuaMachine& lua)
{
    BindWindows(lua);
    BindTouches(lua);
    BindRichTexts(lua);
    BindWidgets(lua);
    BindUIHelpers(lua);
}

} // namespace zolt
