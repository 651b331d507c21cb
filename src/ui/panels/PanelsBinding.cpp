#include "ui/panels/PanelsBinding.h"

namespace zolt {

void BindPanels(LuaMachine& lua) { BindNotices(lua); }

} // namespace zolt
