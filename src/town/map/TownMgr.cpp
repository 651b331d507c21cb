#include "town/map/TownMgr.h"

#include "actors/map/FeMap.h"
#include "base/flow/CoroutineMgr.h"
#include "core/events/Raise.h"
#include "core/log/Q7Debug.h"
#include "core/resources/GameResource.h"
#include "feed/link/DllInterfaceMgr.h"
#include "host/draw/Camera.h"
#include "host/scene/Scene.h"
#include "host/scene/Template.h"
#include "match/camera/CameraManager.h"
#include "match/map/GeMapMgr.h"
#include "script/CallLuaFunctions.h"
#include "tables/rows/MapInfoTable.h"

namespace zolt {

namespace {

constexpr Vector3 kPlaceOfRoom{150, 0, 0};

host::Node& MakeRoom()
{
    const auto model = GameResource::Load<host::Template>("UI/UI_3DPrefab", "Room");
    host::Node& room = need(model.get(), "template of the room").Root().Clone();
    room.SetName("Room");
    room.SetPosition(kPlaceOfRoom);
    room.SurviveSceneLoads();
    return room;
}

} // namespace

TownMgr::TownMgr()
    : m_townNpcMgr([this]() -> TownGrid& { return Grid(); }),
      m_townMoveMgr(bind<&TownMgr::OnPlayerMove>(this))
{
    TownSurroundings& surroundings = TownSurroundings::Instance();
    surroundings.navigate = {
        this, [this](UnitBase& unit, Vector2 to) { m_townMoveMgr.NaviMove(unit, to.x, to.y); }};
    surroundings.forget = bind<&TownMgr::Forget>(this);
}

void TownMgr::LoadTown(const MapInfoTable& map)
{
    m_townMoveMgr.Init();
    m_mapInfoTable = &map;
    if (map.fMapSize.At(3) == 0)
        Q7Debug::LogErrorFormat("MapInfo表的{0}没有配置地图尺寸或者配置错误",
                                std::string_view(map.kNameMore_China));
    SetCurMap(&map);
    const TownMapInfo size = GetTownMapInfo();
    m_townGrid = std::make_unique<TownGrid>(Vector2{size.fOffX, size.fOffY} / 100,
                                            Vector2{size.fWidth, size.fHeight} / 100);
    m_nearest.ForgetNearby();
    LoadCamera();
    CallLuaFunctions::OnTownLoadEnd();
}

bool TownMgr::IsLoadReady()
{
    const MapInfoTable* map = GeMapMgr::Instance().kMapInfoTableData();
    return map && map->uiType == 0 && FeMap::Instance().IsSceneReady();
}

void TownMgr::Dispose()
{
    m_townMoveMgr.Dispose();
    m_townNpcMgr.Dispose();
    std::exchange(TownSurroundings::Instance().standing, {}).clear();
    m_nearest.ForgetNearby();
    m_townCamera = m_roomCamera = nullptr;
    m_townGrid = nullptr;
    if (m_roomGo) m_roomGo->Destroy();
    m_mapInfoTable = nullptr;
    CoroutineMgr::Instance().Town.StopAllCoroutines();
}

void TownMgr::SetCurMap(const MapInfoTable* map)
{
    if (map) DllInterfaceMgr::SetGeMapData_CurMap(std::string(map->kMapInfoPath).c_str());
    DllInterfaceMgr::SetGeMapData_NoWarFog(true);
    SetTownMapInfo();
}

void TownMgr::SetTownMapInfo()
{
    const auto measure = [](int key) { return DllInterfaceMgr::GetGeMapDataFloat(key); };
    TownSurroundings::Instance().teMapdata = {measure(UDK_GEMAPDATA_WIDTH), measure(UDK_GEMAPDATA_HEIGHT),
                                              measure(UDK_GEMAPDATA_OFFX), measure(UDK_GEMAPDATA_OFFY)};
}

void TownMgr::LoadCamera()
{
    m_townCamera = CameraManager::Instance().GetMainCamera();
    host::Node* room = host::Scenes::FindActive("Room");
    m_roomGo = room ? room : &MakeRoom();
    m_roomCamera = need(m_roomGo->Find("RoomCamera"), "camera of the room").Get<host::Camera>();
}

void TownMgr::SetTownState(GE_TOWN_STATE last, GE_TOWN_STATE current)
{
    m_townState = current;
    Raise(events::SetTownState, last, current);
}

void TownMgr::LoadNpc()
{
    m_townNpcMgr.Dispose();
    m_townNpcMgr.LoadNpc(need(m_mapInfoTable, "loaded town").uiMapTypeID);
    m_nearest.ForgetNearby();
}

void TownMgr::OnPlayerMove(UnitBase& player)
{
    m_nearest.Check(Grid(), player.Pos(), PlayerVisionGridR, static_cast<float>(PlayerVisonR));
}

void TownMgr::Forget(UnitBase& unit)
{
    m_townMoveMgr.DropTask(unit);
    m_townNpcMgr.Remove(unit);
    m_nearest.Remove(unit);
    if (m_townGrid) m_townGrid->RemoveUnit(unit);
}

} // namespace zolt
