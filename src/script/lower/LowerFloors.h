#pragma once

#include "script/binding/LuaMachine.h"

namespace zolt {

// These functions make the classes of the floors below this one known to scripts, because those floors can't
// refer to the scripts' floor. Each floor above has such a function of its own.

void BindBase(LuaMachine& lua); // calls the next three
void BindContainers(LuaMachine& lua);
void BindUtil(LuaMachine& lua);
void BindZoltList(LuaMachine& lua);
void BindHost(LuaMachine& lua); // calls the next four
void BindSystem(LuaMachine& lua);
void BindUi(LuaMachine& lua);
void BindMotion(LuaMachine& lua);
void BindDrawing(LuaMachine& lua);
void BindEngineCore(LuaMachine& lua); // calls the next six
void BindEvents(LuaMachine& lua);
void BindLog(LuaMachine& lua);
void BindNodes(LuaMachine& lua);
void BindProfiler(LuaMachine& lua);
void BindResources(LuaMachine& lua); // calls BindPictures
void BindSettings(LuaMachine& lua);
void BindPictures(LuaMachine& lua);
void BindScripts(LuaMachine& lua);

} // namespace zolt
