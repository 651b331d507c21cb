#pragma once

#include "base/Singleton.h"
#include "ui/windows/UIBase.h"

#include <string_view>

namespace zolt {

class LuaMachine;

/// The cheat commands. Their switches stand in the floors that read them; here are those that have no such
/// floor.
struct GameCheat : Singleton<GameCheat>
{
    /// False for a line that is left to the caller. Throws a FormatError for a number that is none.
    static bool OnCheat(std::string_view cmd);
    /// At the start of a match.
    static void Reset();
    /// Of the scene and the minimap.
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
