#include "app/wiring/Wiring.h"

#include "app/start/AppStartupProgress.h"
#include "app/start/EngineInit.h"
#include "app/start/MainApp.h"
#include "app/start/MainArtist.h"
#include "app/start/MainPreInit.h"
#include "app/start/StartBinding.h"
#include "base/helpers/Network.h"
#include "base/probe/ZoltProfiler.h"
#include "devtools/showcase/Showcase.h"
#include "engine/actors/ActorsComponents.h"
#include "engine/core/CoreComponents.h"
#include "engine/core/CoreServices.h"
#include "engine/core/files/DownHandler.h"
#include "engine/core/files/FeFile.h"
#include "host/store/Files.h"
#include "host/system/Ping.h"
#include "host/system/WebRequest.h"
#include "match/feed/FeedBinding.h"
#include "match/feed/FeedServices.h"
#include "match/feed/MatchScene.h"
#include "match/feed/link/NetMgr.h"
#include "match/feed/model/GeDataMgr.h"
#include "script/LuaManage.h"
#include "script/lower/LowerFloors.h"
#include "tables/TablesBinding.h"
#include "tables/texts/TableTexts.h"

namespace zolt {

namespace {

void ConnectCore()
{
    CoreServices::isInRace = [] { return GeDataMgr::Instance().Global.GetClientState() == GCS_RACE; };
    CoreServices::language = [] { return std::string(GetLanuageStr()); };
    ZoltProfiler::match = [] {
        const NetMgr& net = NetMgr::Instance();
        return ProfiledMatch{MatchScene::Current().GetGameTime() / 1000,
                             GeDataMgr::Instance().Race.GetFrameCount(), net.bIsUsseTwoLink(),
                             net.GetCurSockType()};
    };
}

class EnginePing : public HostPing
{
public:
    explicit EnginePing(const std::string& ip) : m_ping(std::make_unique<host::Ping>(ip)) {}
    bool IsDone() const override { return m_ping->IsDone(); }
    int Milliseconds() const override { return m_ping->Milliseconds(); }

private:
    std::unique_ptr<host::Ping> m_ping;
};

void ConnectNetwork()
{
    FeedServices::Current().startPing = [](const std::string& ip) {
        std::unique_ptr<HostPing> ping;
        guarded("ping", [&] { ping = std::make_unique<EnginePing>(ip); });
        return ping;
    };
    SetHttpPost(&host::WebRequest::PostNow);
    DownHandler::get = &host::WebRequest::GetNow;
}

ScriptSources::File ReadAsset(const std::shared_ptr<host::TextAsset>& asset)
{
    return asset ? ScriptSources::File{true, asset->bytes} : ScriptSources::File();
}

void ConnectScripts()
{
    LuaManage& scripts = LuaManage::Instance();
    scripts.sources.external = [](const std::string& path) {
        return ReadAsset(FeFile::OpenExternalFile(path));
    };
    scripts.sources.streaming = [](const std::string& path) {
        const std::string file = host::Files::streaming + "/" + path;
        return host::Files::Exists(file) ? ScriptSources::File{true, host::Files::Read(file)}
                                         : ScriptSources::File();
    };
    scripts.sources.assets = [](const std::string& path) { return ReadAsset(FeFile::OpenConfigFile(path)); };
    scripts.gameTime = [] { return MatchScene::Current().GetGameTime(); };

    for (const auto bind : {BindBase, BindHost, BindEngineCore, BindScripts, BindTables, BindTableMgr,
                            BindTexts, BindFeed, BindApp})
        bind(scripts.mkLuaEnv());
}

} // namespace

void ConnectFloors()
{
    RegisterCoreComponents();
    RegisterActorsComponents();
    host::ComponentType::Register<AppStartupProgress>("AppStartupProgress");
    host::ComponentType::Register<EngineInit>("QEngine.Init");
    host::ComponentType::Register<MainApp>("MainApp");
    host::ComponentType::Register<MainArtist>("MainArtist");
    host::ComponentType::Register<MainPreInit>("MainPreInit");
    Showcase::Register();
    ConnectCore();
    ConnectNetwork();
    ConnectScripts();
}

} // namespace zolt
