#include "app/AppScripts.h"

#include "app/GameManage.h"
#include "app/MainApp.h"
#include "app/MainPreInit.h"
#include "script/Class.h"

namespace zolt {

void BindApp(LuaMachine& lua)
{
    Class<MainPreInit>(lua, "MainPreInit")
        .Members<&MainPreInit::bEnableProductionLog, &MainPreInit::screenSize>();
    Class<MainApp>(lua, "MainApp")
        .Members<&MainApp::Instance, &MainApp::s_bDebugLoginUI, &MainApp::QuitGame,
                 &MainApp::TestThrowException, &MainApp::SaveWriteLog, &MainApp::DeleteLog,
                 &MainApp::SaveGameAppConfig>();
    Class<GameManage>(lua, "GameManage")
        .Members<&GameManage::IsInited, &GameManage::GameInitIsOver, &GameManage::fGameLogicUpdateFramerate,
                 &GameManage::GameInit, &GameManage::InitStep2Async, &GameManage::GameEnd,
                 &GameManage::GameFocus, &GameManage::GamePause>()
        .Properties<&GameManage::Instance, &GameManage::CurTimeSec, &GameManage::CurTimeMS,
                    &GameManage::RealtimeSinceStartupSec>();
}

} // namespace zolt
