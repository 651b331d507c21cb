#pragma once

#include "script/binding/LuaMachine.h"

namespace zolt {

// The classes of the floors below this one, which can't list themselves for scripts. Those above have
// a function like these of their own.

void BindBase(LuaMachine& lua); // with BindUtil and BindZoltList
void BindUtil(LuaMachine& lua);
void BindZoltList(LuaMachine& lua);
void BindHost(LuaMachine& lua); // with BindUi, BindMotion and BindDrawing
void BindUi(LuaMachine& lua);
void BindMotion(LuaMachine& lua);
void BindDrawing(LuaMachine& lua);
void BindEngineCore(LuaMachine& lua); // with the next six
void BindEvents(LuaMachine& lua);
void BindLog(LuaMachine& lua);
void BindNodes(LuaMachine& lua);
void BindProfiler(LuaMachine& lua);
void BindResources(LuaMachine& lua);
void BindSettings(LuaMachine& lua);
void BindScripts(LuaMachine& lua);

} // namespace zolt
