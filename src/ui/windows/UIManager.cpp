#include "ui/windows/UIManager.h"

#include "base/Log.h"
#include "base/flow/Clock.h"
#include "core/events/Raise.h"
#include "core/log/Q7Debug.h"
#include "core/resources/GameResource.h"
#include "feed/MatchScene.h"
#include "feed/model/GeDataMgr.h"
#include "feed/model/MatchFacts.h"
#include "feed/records/ShowRecords.h"
#include "host/Host.h"
#include "host/scene/Scene.h"
#include "host/system/Device.h"
#include "host/ui/EventSystem.h"
#include "ui/UIServices.h"
#include "ui/helpers/RTAtlas.h"

namespace zolt {

namespace {

constexpr const char* kRootPath = "UIBase/Canvas/UIRoot";
constexpr const char* kCanvasPath = "UIBase/Canvas";
constexpr const char* kCameraPath = "UIBase/UICamera";
constexpr float kCameraDepth = 20;

struct AtlasToLoad
{
    const char* name;
    const char* logLine;
};
constexpr AtlasToLoad kAtlases[] = {
    {GameResource::ATLAS_RACE_SKILLICON_BUFF, "load Buff atlas {0}, time {1}"},
    {GameResource::ATLAS_RACE, "load race atlas {0}, time {1}"},
    {GameResource::ATLAS_SHOP_ICON, "load shop icon atlas {0}, time {1}"},
};
constexpr float kLoadSteps = std::size(kAtlases) + 1; // the last step creates the windows

void LogTime(std::string_view line) { Q7Debug::LogFormat(line, DLogType::Log, Clock::realtime); }

const std::shared_ptr<host::Material>& MadeOnce(std::shared_ptr<host::Material>& material,
                                                std::string_view shader)
{
    if (!material) material = std::make_shared<host::Material>(shader);
    return material;
}

} // namespace

void UIManager::Init()
{
    m_uiRootObject = host::Scenes::FindActive(kRootPath);
    if (!m_uiRootObject) return Q7Debug::LogErrorFormat("can not find race ui root, {0}", kRootPath);
    m_uiRootObject->SurviveSceneLoads();

    host::Node* canvas = host::Scenes::FindActive(kCanvasPath);
    if (!canvas) return Q7Debug::LogErrorFormat("can not find race ui root canvas, {0}", kRootPath);
    m_uiCanvas = canvas->Get<host::Canvas>();
    if (!m_uiCanvas) return Q7Debug::LogErrorFormat("can not find ui canvas game object, {0}", kCanvasPath);
    m_canvasScaler = canvas->Get<host::CanvasScaler>();

    host::Node* camera = host::Scenes::FindActive(kCameraPath);
    if (!camera) return Q7Debug::LogErrorFormat("can not find ui camera game object, {0}", kCameraPath);
    m_uiCamera = camera->Get<host::Camera>();
    if (!m_uiCamera) return Q7Debug::LogErrorFormat("can not find ui camera component, {0}", kCameraPath);
    m_uiCamera->depth = kCameraDepth;

    m_fade.Init(*canvas, *m_uiCamera);
}

int UIManager::ScreenWidth() const { return host::thisDevice.screenWidth; }
int UIManager::ScreenHeight() const { return host::thisDevice.screenHeight; }

const std::shared_ptr<host::Material>& UIManager::UIDefaultMaterial() const
{
    return host::Graphic::DefaultMaterial();
}

const std::shared_ptr<host::Material>& UIManager::UISpriteGrayMaterial()
{
    return MadeOnce(m_grayMaterial, "UI/UISpriteGray");
}

const std::shared_ptr<host::Material>& UIManager::UICycleMaterial()
{
    return MadeOnce(m_cycleMaterial, "UI/Cycle");
}

const std::shared_ptr<host::Material>& UIManager::UICycleGrayMaterial()
{
    return MadeOnce(m_cycleGrayMaterial, "UI/CycleGray");
}

void UIManager::DoFade(Color startColor, int allTime, int inTime, int outTime, bool closeUI)
{
    const int64_t remaining = int64_t(allTime) - MatchScene::Current().GetGameTime();
    if (remaining < 1) return;
    const auto seconds = [](int64_t time) { return static_cast<float>(std::max<int64_t>(time, 0)) / 1000; };
    m_fade.Play(startColor, {seconds(inTime), seconds(remaining - inTime - outTime), seconds(outTime)},
                closeUI);
}

void UIManager::RecreateEventSystem() { host::EventSystem::Reset(); }

Routine UIManager::InitGameUIAsync(Handler<float> progressHandler)
{
    DeclareWindows();
    const Ref<UISystem> system = kRaceUI(); // the match may end while it loads

    float step = 0;
    for (const AtlasToLoad& atlas : kAtlases) {
        Q7Debug::LogFormat(atlas.logLine, DLogType::Log, atlas.name, Clock::realtime);
        co_yield GameResource::LoadSpriteAtlasAsync(atlas.name);
        if (!system) co_return;
        progressHandler(++step / kLoadSteps);
    }

    LogTime("load and init all ui, time {0}");
    const Handler<float> onWindowMade = [=](float share) { progressHandler((step + share) / kLoadSteps); };
    co_yield system->InitAllUIAsync(onWindowMade);
    if (!system) co_return;

    guarded("UIManager.InitGameUIAsync", [&] {
        LogTime("inti minimap controller, time {0}");
        UIServices::Instance().initMinimap();
        LogTime("init hud panel, time {0}");
        UIServices::Instance().initWorldHud();
        progressHandler(1);
        LogTime("ui manager init finished {0}");
    });
}

void UIManager::DeclareWindows()
{
    ReleaseWindows();
    m_raceUISystem = std::make_unique<UISystem>();
    m_raceUISystem->Init(*m_uiRootObject, "UI/UIRace");
    m_raceUISystem->goLayerRootTemplate = m_uiCanvas->Owner().Find("LayerRootTemplate");
    RTAtlasManger::Instance().Init();
    UIServices::Instance().declareMatchWindows(*m_raceUISystem);
}

void UIManager::ReleaseWindows()
{
    if (!m_raceUISystem) return;
    m_raceUISystem->Finialize();
    host::Host::Bury(std::move(m_raceUISystem));
}

void UIManager::OnGameLoad(int) { UIServices::Instance().readMapIntoMinimap(); }

void UIManager::OnGameStart(int mapId)
{
    UIServices::Instance().startMinimap(mapId);
    UIServices::Instance().showWinCondition(true);
    GeDataMgr& data = GeDataMgr::Instance();
    if (!data.Race.IsRaceMap()) data.Global.SetStopAttack(false, true);
}

void UIManager::Update(float milliseconds)
{
    if (m_raceUISystem) m_raceUISystem->Update(milliseconds);
    guarded("MinimapController.Update", [&] { UIServices::Instance().updateMinimap(milliseconds); });
}

void UIManager::OnGameOver(int mapId)
{
    const UIServices& services = UIServices::Instance();
    guarded("ScreenFade.Stop", [this] { m_fade.Stop(); });
    guarded("MinimapController.OnGameOver", [&] { services.stopMinimap(mapId); });
    guarded("PopMessageManager.Release", services.releasePopMessages);
    if (RaceData().IsShowHeroMap()) guarded("HeroShowDpsManage.DeInit", services.releaseHeroDamage);
    guarded("WorldHUDPanel.Release", services.releaseWorldHud);
    guarded("MinimapController.DeInit", services.releaseMinimap);
    guarded("UISystem.Finialize", [this] { ReleaseWindows(); });
    guarded("GameResource.UnloadSpriteAtlas",
            [] { GameResource::UnloadSpriteAtlas(GameResource::ATLAS_RACE); });
    guarded("RTAtlasManger.DeInit", [] { RTAtlasManger::Instance().DeInit(); });
}

void UIManager::FinializeGameUI() { UIServices::Instance().releaseMinimap(); }

void UIManager::BeginReLink()
{
    UIServices::Instance().showWinCondition(false);
    if (UIServices::Instance().hasSkillButtons()) Raise(events::UI_SetSkillButtonWhenRelink);
}

void UIManager::OnBeginReLink()
{
    BeginReLink();
    if (m_raceUISystem) m_raceUISystem->OnBeginReLink();
}

void UIManager::OnEndReLink()
{
    if (m_raceUISystem) m_raceUISystem->OnEndReLink();
}

void UIManager::OnFocus(bool isFocus)
{
    if (m_raceUISystem) m_raceUISystem->OnFocus(isFocus);
}

UIBase* UIManager::GetRaceUI(std::string_view typeName) const
{
    return m_raceUISystem ? m_raceUISystem->GetUI(typeName) : nullptr;
}

bool UIManager::AddNewWindowData(BeShareUIWindowData& data)
{
    const GeRaceData& race = RaceData();
    if (data.iShowPlayer != -1 && data.iShowPlayer != race.GetLocalPlayerIndex()) return true;
    if (data.iShowGroup != -1 && data.iShowGroup != race.GetSelfCamp()) return true;
    if (ParseCameraWindow(data)) return true;
    if (data.eWindowType == BWT_SMALLMAP_MESSAGE && data.bRemove && data.iID != 0) return true;
    UIServices::Instance().routeMessage(data);
    return true;
}

bool UIManager::ParseCameraWindow(BeShareUIWindowData& data)
{
    const int type = data.eWindowType;
    const bool isForScene = (type >= BWT_CAMARA_SET && type <= BWT_SKYBOX) || type == BWT_WORLDBOSSMAP_UI ||
                            type == BWT_HERO_SEAT;
    if (isForScene) UIServices::Instance().routeMessage(data);
    return isForScene;
}

} // namespace zolt
