#pragma once

#include "app/start/GameManage.h"
#include "app/wiring/Wiring.h"
#include "host/Host.h"
#include "host/scene/Scene.h"
#include "host/system/EngineLog.h"
#include "host/system/Input.h"
#include "script/LuaManage.h"
#include "tests/support/LoggedErrors.h"
#include "tests/support/TestFolder.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace zolt {

/// The client as the program runs it, on its real content, without a display. What it writes goes into a
/// folder of the test's, and the run ends with it.
class RunningClient
{
public:
    static constexpr double kFrameSeconds = 1.0 / 30;

    /// Nothing runs before Start, so that a test can put files or settings in place.
    RunningClient()
    {
        namespace fs = std::filesystem;
        host::Files::data = "content";
        fs::create_directories(host::Files::streaming);
        fs::create_directory_symlink(fs::absolute("content/StreamingAssets/FmodBanks"),
                                     host::Files::streaming + "/FmodBanks");
    }

    /// Until the start-up is over; false when it fails.
    bool Start()
    {
        ConnectFloors();
        host::Scenes::Load("Login");
        return RunUntil([] { return GameManage::Instance().GameInitIsOver; });
    }

    void RunFrames(int frames)
    {
        for (int frame = 0; frame < frames; ++frame)
            host::Host::Step(kFrameSeconds);
    }
    /// False when the frames run out first, or the client quits.
    bool RunUntil(const std::function<bool()>& isReached, int frames = 1000)
    {
        for (; frames > 0 && !isReached() && !host::Host::IsQuitting(); --frames)
            RunFrames(1);
        return isReached();
    }
    /// A finger stays on a point for some frames; some more pass after it has lifted.
    void TapAt(Vector2 point, int heldFrames = 1, int laterFrames = 2)
    {
        host::Input::PressPointer(0, point);
        RunFrames(heldFrames);
        host::Input::ReleasePointer(0, point);
        RunFrames(laterFrames);
    }
    void RunScript(std::string_view source) { LuaManage::Instance().mkLuaEnv().Run(source); }

    static std::string Errors() { return LoggedErrors(); }

    host::TestFolder folder;
};

} // namespace zolt
