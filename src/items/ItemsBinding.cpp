#include "items/ItemsBinding.h"

namespace zolt {

void BindItems(LuaMachine& lua)
{
    BindItemRecords(lua);
    BindItemFaces(lua);
    BindTasks(lua);
}

} // namespace zolt
