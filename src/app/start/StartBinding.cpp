/*
 * Declares the start-up classes to scripts. What a script finds on a class isn't always stored
 * there: the facts of StartFacts appear as statics of MainPreInit and MainApp, and
 * GetFontTextureSize, a free function of this file, appears as a member of ZoltProfiler.
 */
#include "app/start/StartBinding.h"

#include "app/start/GameManage.h"
#include "app/start/MainApp.h"
#include "app/start/MainPreInit.h"
#include "app/start/StartFacts.h"
#include "base/probe/ZoltProfiler.h"
#include "script/binding/Class.h"
#include "tables/texts/Localization.h"

namespace zolt {

namespace {

/// How large the texture is that texts are drawn from: height and width.
Vector2 GetFontTextureSize()
{
    // The height comes first: a texture 1024 wide and 512 high gives {512, 1024}. A script that
    // reads the first component as the width would mix up the two.
    const auto& texture = need(Localization::Instance().kCurrFont.get(), "font of the UI").GetTexture();
    return {static_cast<float>(texture->Height()), static_cast<float>(texture->Width())};
}

/// The clocks that scripts read are always up to date.
void GameUpdate(const GameManage&) {}

} // namespace

void BindApp(LuaMachine& lua)
{
    Class<ZoltProfiler>(lua, "ZoltProfiler").Members<&GetFontTextureSize>();
    // Only the two facts that MainPreInit::OnCreate fills are listed here. The third,
    // s_bDebugLoginUI, is filled by MainApp and so is listed there.
    Class<MainPreInit>(lua, "MainPreInit")
        .Statics<&StartFacts::bEnableProductionLog, &StartFacts::screenSize>();
    Class<MainApp>(lua, "MainApp")
        .Statics<&StartFacts::s_bDebugLoginUI>()
        .Members<&MainApp::Instance, &MainApp::QuitGame, &MainApp::TestThrowException, &MainApp::SaveHeapDump,
                 &MainApp::SaveWriteLog, &MainApp::DeleteLog, &MainApp::SaveGameAppConfig,
                 &MainApp::OutputLuaCallCSharpTypes, &MainApp::OutputFmodLoadedBanks>();
    Class<PublishType>(lua, "PublishType")
        .Members<PublishType::DEBUG, PublishType::RELEASE, PublishType::PRODUCTION, PublishType::PROFILER>();
    // GameUpdate is a free function that takes the object as its parameter, which lets it stand
    // among the members. The three clock functions are bound as properties and compute their value
    // from Clock when they are read.
    Class<GameManage>(lua, "GameManage")
        .Members<&GameManage::PUBLISH_TYPE, &GameManage::IsInited, &GameManage::GameInitIsOver,
                 &GameManage::fGameLogicUpdateFramerate, &GameManage::GameInit, &GameManage::InitStep2Async,
                 &GameManage::RegistForObjPoolMgr, &GameManage::GameEnd, &GameManage::GameFocus,
                 &GameManage::GamePause, &GameUpdate>()
        .Properties<&GameManage::CurTimeSec, &GameManage::CurTimeMS, &GameManage::RealtimeSinceStartupSec>();
}

} // namespace zolt
