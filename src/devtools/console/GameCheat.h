#pragma once

#include "base/Singleton.h"
#include "ui/windows/UIBase.h"

#include <string_view>

namespace zolt {

class LuaMachine;

/// The cheat commands. Their switches are in the floors that read them; this class has only the remaining
/// ones.
struct GameCheat : Singleton<GameCheat>
{
    /// Runs a line. Returns false when the caller must handle it. Throws a FormatError for an invalid number.
    static bool OnCheat(std::string_view cmd);
    /// Called at the start of a match.
    static void Reset();
    /// Switches the fog of the scene and of the minimap.
    static void SetFogClosed(bool isClosed);

    bool ClosePostFog = false;
    bool OpenTestLog = false;
    int RaceStopFrame = -1;
    bool OpenRecordMode = false;
};

/// The window on which the scripts build the controls of the cheats.
class UICheat : public UIBase
{
public:
    void OnInit() override;
    void OnInitAfter() override { Show(); }
};

void BindGameCheat(LuaMachine& lua);

} // namespace zolt
