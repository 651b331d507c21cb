#pragma once

namespace zolt {

class LuaMachine;

/// Makes the item and task rules known to scripts.
void BindItems(LuaMachine& lua);

void BindItemRecords(LuaMachine& lua);
void BindItemFaces(LuaMachine& lua);
void BindTasks(LuaMachine& lua);

} // namespace zolt
