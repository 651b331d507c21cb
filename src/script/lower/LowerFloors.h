#pragma once

#include "script/binding/LuaMachine.h"

namespace zolt {

// The classes of the floors below this one, which can't list themselves for scripts. Those above have
// a function like these of their own.

void BindBase(LuaMachine& lua); // with the next three
void BindContainers(LuaMachine& lua);
void BindUtil(LuaMachine& lua);
void BindZoltList(LuaMachine& lua);
void BindHost(LuaMachine& lua); // with the next four
void BindSystem(LuaMachine& lua);
void BindUi(LuaMachine& lua);
void BindMotion(LuaMachine& lua);
void BindDrawing(LuaMachine& lua);
void BindEngineCore(LuaMachine& lua); // with the next seven
void BindEvents(LuaMachine& lua);
void BindLog(LuaMachine& lua);
void BindNodes(LuaMachine& lua);
void BindProfiler(LuaMachine& lua);
void BindPictures(LuaMachine& lua);
void BindResources(LuaMachine& lua);
void BindSettings(LuaMachine& lua);
void BindScripts(LuaMachine& lua);

} // namespace zolt
