/*
 * Supplies the standard commands and the work they need in each frame. AddAllCommands registers a
 * table of functions without parameters, and Init installs the console's OnUpdate hook. The two
 * meet in shared state: ShowSelfUnitInfo just flips a flag, and the hook, which runs after the
 * queued commands, reads it and logs the camera while it is set.
 */
#include "devtools/console/UIDebugConsoleAddCommand.h"

#include "core/log/Q7Debug.h"
#include "core/nodes/Common.h"
#include "devtools/console/Q7Console.h"
#include "devtools/inspect/FeMapRaceHideObject.h"
#include "feed/model/MatchFacts.h"
#include "host/draw/Camera.h"
#include "match/camera/CameraManager.h"
#include "match/units/GeUnit.h"
#include "tables/texts/TableTexts.h"

#include <numbers>

namespace zolt {

namespace {

using Commands = UIDebugConsoleAddCommand;

// Carries the flag from the command to the per-frame hook.
struct State : Singleton<State>
{
    bool isShowSelfUnitInfo = false;
};

// Lists whatever is registered at the moment, including commands added by other code. The names
// appear in lower case, as the console stores them.
void CmdHelp()
{
    Q7Console& console = Q7Console::Instance();
    for (const auto& [name, command] : console.Commands())
        console.OutputString(Commands::GetHighLight(name) + Commands::GetHeadSpace(command.Description));
}

void CmdClear() { Q7Console::Instance().Clear(); }

// Turns the layer into a template argument, so that each layer gets a function without parameters
// that fits Command::run.
template<MapLayer Layer>
void ChangeShow()
{
    FeMapRaceHideObject::Instance().ChangeShow(Layer);
}

void ShowSelfUnitInfo() { State::Instance().isShowSelfUnitInfo ^= true; }

struct Command
{
    std::string_view name;
    void (*run)();
    std::string_view description;
};

constexpr Command kCommands[] = {
    {"help", CmdHelp, "罗列所有命令"},
    {"clear", CmdClear, "清屏"},
    {"ChangeShowVision", ChangeShow<MapLayer::Vision>, "无参数 执行一次打开，再执行一次关闭"},
    {"ChangeShowTerrainLayer", ChangeShow<MapLayer::TerrainLayer>, "无参数"},
    {"ChangeShowTerrainGrid", ChangeShow<MapLayer::TerrainGrid>, "无参数"},
    {"ChangeShowVisionOBData", ChangeShow<MapLayer::VisionOBData>, "无参数"},
    {"ChangeShowUnitOBData", ChangeShow<MapLayer::UnitOBData>, "无参数"},
    {"ShowSelfUnitInfo", ShowSelfUnitInfo, "无参数 打印一些单局自己的控制英雄信息"},
};

// Each hint is a translated text with a highlighted part filled in, here the key combination or
// another translated text.
std::string Welcome()
{
    const auto hint = [](std::string_view key, std::string_view highlighted) {
        return FormatText(key, Commands::GetHighLight(highlighted));
    };
    return GetText("LR722") + hint("LR723", "RightControl + F12") + hint("LR724", GetText("LR725")) +
           hint("LR726", GetText("LR727")) + "-------------------------------------\n";
}

/// Logs the camera's view relative to the position of a unit.
void LogCamera(const host::Camera& camera, Vector3 unit)
{
    constexpr float kPi = std::numbers::pi_v<float>;
    const Vector3 eye = camera.Owner().Position(), ahead = camera.Owner().Forward();
    const Vector3 degrees = camera.Owner().Degrees();
    // Follows the view direction to the height of the unit. With the eye at height 10, the unit at
    // 0 and ahead.y at -0.5, the factor is (0 - 10) / -0.5 = 20, so the focus is 20 lengths of
    // ahead from the eye.
    const Vector3 focus = eye + ahead * ((unit.y - eye.y) / ahead.y);
    // Pitch and yaw are logged in radians, the yaw with its direction reversed and shifted by 1.5
    // pi: a pitch of 45 degrees gives pi / 4, and a yaw of 90 degrees gives (-0.5 + 1.5) * pi =
    // pi.
    Q7Debug::LogFormat("GAME_CAMERA_PITCH:{0}GAME_CAMERA_YAW:{1}GAME_CAMERA_FOV:{2}", DLogType::Log,
                       degrees.x / 180 * kPi, (degrees.y / -180 + 1.5f) * kPi, camera.fieldOfView);
    // The focus has the unit's height, so its distance to the unit is purely horizontal.
    Q7Debug::LogFormat(
        "GAME_CAMERA_DIS_CAMERA:{0}GAME_CAMERA_DIS_UNIT:{1}GAME_CAMERA_DIS_DX:{2}GAME_CAMERA_DIS_DZ:{3}",
        DLogType::Log, Distance(focus, eye), Distance(focus, unit), focus.x - unit.x, focus.z - unit.z);
}

void ShowSelfUnitInfo_OnUpdate()
{
    // A reference, so that clearing it below switches off the shared flag.
    bool& isOn = State::Instance().isShowSelfUnitInfo;
    if (!isOn) return;
    MatchUnit* self = RaceData().GetSelfUnit();
    if (!self) {
        // Switching off here makes the message appear once instead of in every frame. The user has
        // to enter the command again when there is a unit.
        isOn = false;
        return Q7Console::Instance().OutputString("ShowSelfUnitInfo_OnUpdate pkSelfUnit is null.");
    }
    const GeUnit& unit = need(self->AsGeUnit(), "view of the own unit");
    // Without a main camera nothing is logged, but the flag stays on for later frames.
    if (const host::Camera* camera = CameraManager::Instance().GetMainCamera())
        LogCamera(*camera, Common::ParseLogic2VantorCoordinate({unit.GetX(), unit.GetY(), unit.GetZ()}));
}

} // namespace

void UIDebugConsoleAddCommand::Init()
{
    // Replaces any earlier hook, as the console holds just one.
    Q7Console::Instance().OnUpdate = [](float) {
        FeMapRaceHideObject::Instance().ShowAllData();
        ShowSelfUnitInfo_OnUpdate();
    };
}

void UIDebugConsoleAddCommand::AddAllCommands()
{
    Q7Console& console = Q7Console::Instance();
    // The lambda may keep a reference to the entry because the table has static storage. The
    // commands get the default tag 0, so RemoveCommandsWithTag(0) removes them too.
    for (const Command& command : kCommands)
        console.AddCommand(
            command.name, [&command](Q7Console::Arguments) { command.run(); }, command.description);
    console.OutputString(Welcome());
}

std::string UIDebugConsoleAddCommand::GetHighLight(std::string_view text)
{
    return Format("<color=#FF00FF>{0}</color>", text);
}

std::string UIDebugConsoleAddCommand::GetHeadSpace(std::string_view text)
{
    return Format("                      {0}", text);
}

} // namespace zolt
