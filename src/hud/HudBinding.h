#pragma once

namespace zolt {

class LuaMachine;

/// Gives the scripts the HUD's classes, after the UI framework's.
void BindHud(LuaMachine& lua);

// A room each.
void BindSkillButtons(LuaMachine& lua); // with BindButtonView
void BindButtonView(LuaMachine& lua);
void BindSkillPanels(LuaMachine& lua);
void BindMinimap(LuaMachine& lua);
void BindHub(LuaMachine& lua);

} // namespace zolt
