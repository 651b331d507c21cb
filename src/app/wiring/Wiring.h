#pragma once

namespace zolt {

class LuaMachine;

/// Connects the floors for a run. Call it after Host::Start and before the first scene is loaded.
void ConnectFloors();

// One function for each floor, in a separate file: sets its services, registers its components and binds its
// classes.
void WireBase(LuaMachine& lua);
void WireCore(LuaMachine& lua);
void WireScript(LuaMachine& lua);
void WireTables(LuaMachine& lua);
void WireFeed(LuaMachine& lua);
void WireActors(LuaMachine& lua);
void WireUI(LuaMachine& lua);
void WirePlatform(LuaMachine& lua);
void WireHud(LuaMachine& lua);
void WirePanels(LuaMachine& lua);
void WireMatch(LuaMachine& lua);
void WireItems(LuaMachine& lua);
void WireTown(LuaMachine& lua);
void WireControls(LuaMachine& lua);
void WireDevtools(LuaMachine& lua);
void WireApp(LuaMachine& lua);

} // namespace zolt
