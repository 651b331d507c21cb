#include "panels/PanelsBinding.h"

namespace zolt {

void BindPanels(LuaMachine& lua)
{
    BindModes(lua);
    BindNotices(lua);
    BindShop(lua);
    BindTalk(lua);
}

} // namespace zolt
