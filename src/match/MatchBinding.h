#pragma once

namespace zolt {

class LuaMachine;

/// Makes the scene of a match known to scripts. After the feed, the actors and the platform.
void BindMatch(LuaMachine& lua);
/// Makes its components known to templates and scripts.
void RegisterSceneComponents();

void BindGeMain(LuaMachine& lua);
void BindMaps(LuaMachine& lua);
void BindCamera(LuaMachine& lua);
void BindMatchSounds(LuaMachine& lua);

} // namespace zolt
