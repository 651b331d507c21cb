// The HUD: its services, its components and its classes for scripts.

#include "app/wiring/Wiring.h"
#include "controls/ControlsServices.h"
#include "hud/HudBinding.h"
#include "hud/HudComponents.h"
#include "hud/bars/HUDHpPackage.h"
#include "hud/bars/WorldHUDPanel.h"
#include "hud/minimap/FeMapFow.h"
#include "hud/minimap/MinimapController.h"
#include "hud/minimap/UIMinimap.h"
#include "hud/pops/PopMessageManager.h"
#include "match/MatchServices.h"
#include "tables/TableServices.h"
#include "ui/UIServices.h"
#include "ui/windows/UIManager.h"

namespace zolt {

namespace {

void ConnectFog()
{
    auto& fog = MatchServices::Instance().fog;
    fog.init = [] { FeMapFow::Instance().InitMapFow(); };
    fog.release = [] { FeMapFow::Instance().Release(); };
    // MatchWiring.cpp also calls this function, in its answer to isUnitInSight, so it has to be
    // connected before the first such question.
    fog.isInSight = [](int camp, const GeUnit& unit) {
        return FeMapFow::Instance().IsInSightClient(camp, unit);
    };
}

/// False when the match has no minimap.
bool SetMinimapMode(UIMapMode mode)
{
    // The window is looked up at each call and not kept, so no pointer to it outlives the call.
    auto* window = RaceUI<UIMinimap>();
    if (window) window->SetMapMode(mode);
    return window != nullptr;
}

void ConnectMinimap()
{
    UIServices& ui = UIServices::Instance();
    ui.readMapIntoMinimap = [] {
        // Without a minimap window the map data is ignored.
        if (auto* window = RaceUI<UIMinimap>()) window->OnMapData();
    };
    ui.initMinimap = [] { MinimapController::Instance().Init(); };
    ui.startMinimap = [](int) {
        // The controller gets the address of the window's own icons, so it can't be started when
        // there is no window.
        if (auto* window = RaceUI<UIMinimap>()) MinimapController::Instance().OnGameStart(&window->Icons);
    };
    ui.updateMinimap = [](float) { MinimapController::Instance().Update(); };
    // Unlike the start, this doesn't test for the window, so OnGameOver is also called in a match
    // whose start was skipped above.
    ui.stopMinimap = [](int) { MinimapController::Instance().OnGameOver(); };
    ui.releaseMinimap = [] { MinimapController::Instance().DeInit(); };

    auto& scene = MatchServices::Instance().minimap;
    // markUnit and markPoint call the same name. The type of the first argument, a unit number or
    // a point, selects the overload.
    scene.markUnit = [](int unit, std::string_view effect, float seconds) {
        UIMinimap::AddMiniMapEffect(unit, effect, seconds);
    };
    scene.markPoint = [](Vector2 point, std::string_view effect, float seconds) {
        UIMinimap::AddMiniMapEffect(point, effect, seconds);
    };
    scene.setVision = [](int unit, void* vision) {
        MinimapController::Instance().UpdateVisionCallBack(unit, vision);
    };
    scene.onBeginReLink = [] { MinimapController::Instance().RelinkBegin(); };
    scene.onEndReLink = [] { MinimapController::Instance().RelinkEnd(); };

    auto& controls = ControlsServices::Instance().minimap;
    // Without a minimap the first test ends the expression, and the answer is that nothing is
    // being cast.
    controls.isCasting = [] { return RaceUI<UIMinimap>() && RaceUI<UIMinimap>()->GetMapMode() == UIMM_Cast; };
    // The result tells the caller whether there was a minimap to cast on.
    controls.beginCast = [] { return SetMinimapMode(UIMM_Cast); };
    // Sets the small map whatever mode was active before the cast, and drops the result, since
    // there is nothing to undo without a window.
    controls.endCast = [] { SetMinimapMode(UIMM_Small); };
}

void ConnectBarsAndPops()
{
    UIServices& ui = UIServices::Instance();
    ui.initWorldHud = [] { WorldHUDPanel::Instance().OnInit(); };
    ui.showWorldHud = [](bool isShown) {
        // Reads the registered component and tests it, so the call does nothing when there are no
        // bars in the scene.
        if (const auto& bars = OnlyComponent<WorldHUDPanel>::Instance().component) bars->SetVisible(isShown);
    };
    ui.releaseWorldHud = [] { WorldHUDPanel::Instance().Release(); };
    ui.releasePopMessages = [] { PopMessageManager::Instance().Release(); };
    MatchServices::Instance().addPop = [](GeUnit& attacker, GeUnit& target, int type, int subType,
                                          std::string_view text, int shareExp) {
        PopMessageManager::Instance().AddPop(attacker, target, type, subType, text, shareExp);
    };
}

} // namespace

void WireHud(LuaMachine& lua)
{
    // These three calls and the font setter below only store functions. The managers and windows
    // named in them are first asked for when a service is called, so the order among them is free.
    ConnectFog();
    ConnectMinimap();
    ConnectBarsAndPops();
    TableServices::Instance().setWorldFont = [](std::string_view font) { WorldFont::Instance().name = font; };
    RegisterHudComponents();
    BindHud(lua);
}

} // namespace zolt
