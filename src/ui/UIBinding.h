#pragma once

namespace zolt {

class LuaMachine;

/// Gives the scripts the framework's classes, after the host's.
void BindUI(LuaMachine& lua);

// A room each.
void BindWindows(LuaMachine& lua);
void BindTouches(LuaMachine& lua);
void BindRichTexts(LuaMachine& lua);
void BindWidgets(LuaMachine& lua);
void BindUIHelpers(LuaMachine& lua);

} // namespace zolt
