// The functions that the library exports.
#include "native/Library.h"
#include <ClientDLL.h>

#include "base/math/Numbers.h"

#include <algorithm>
#include <cstdlib>
#include <cstring>

using namespace zolt;
using namespace zolt::native;

namespace {

constexpr int kReplayRace = 6; // the client starts such a match by itself
constexpr int kLiveRace = 1;
constexpr size_t kMostCipher = 512;

std::unique_ptr<Library> s_library;

/// Runs the work of an entry. An exception is logged, and the entry returns 0.
template<class Work>
auto Run(const char* entry, Work work) -> decltype(work(*s_library))
{
    using Result = decltype(work(*s_library));
    try {
        if (s_library) return work(*s_library);
    } catch (const std::exception& error) {
        s_library->client.Exception(entry, error);
    }
    return Result();
}

std::string Text(const char* text) { return text ? text : ""; }

void* HandleOf(int source) { return reinterpret_cast<void*>(static_cast<intptr_t>(source)); }
int SourceOf(void* handle) { return static_cast<int>(reinterpret_cast<intptr_t>(handle)); }

} // namespace

// Start and end

void InitFileLoadMgr(LoadGameFileCallback loadGameFile, PrintCxxLogCallback printLog,
                     AgentLogCallback agentLog, const char*)
{
    s_library = std::make_unique<Library>();
    Client& client = s_library->client;
    client.LoadGameFile = loadGameFile;
    client.PrintCxxLog = printLog;
    client.AgentLog = agentLog;
    Log::SetLogger(&client);
}

void InitDll() {}

void InitINetManager(OnNetConnectedCallback connected, OnNetDisconnectedCallback disconnected,
                     OnNetTimeOutCallback timeOut, OnDataCallback data)
{
    Run("InitINetManager", [&](Library& library) {
        library.client.OnNetConnected = connected;
        library.client.OnNetDisconnected = disconnected;
        library.client.OnNetTimeOut = timeOut;
        library.client.OnData = data;
    });
}

void InitIGameManager(OnRecvGameShowDataCallback showData, OnGameLoadCallback load, OnGameStartCallback start,
                      OnGameOverCallback over, GeUnitMgr_UpdateSMCallback update,
                      GeUnitMgr_AdjustPositionCallback adjustPosition,
                      GeVisionMgr_SetUnitVisionCallback setVision,
                      GeUnitMgr_SelSimulateMoveCallback simulateMove,
                      GeUnitMgr_UpdateSMOnceCallback updateOnce)
{
    Run("InitIGameManager", [&](Library& library) {
        library.client.OnRecvGameShowData = showData;
        library.client.OnGameLoad = load;
        library.client.OnGameStart = start;
        library.client.OnGameOver = over;
        library.client.GeUnitMgr_UpdateSM = update;
        library.client.GeUnitMgr_AdjustPosition = adjustPosition;
        library.client.GeVisionMgr_SetUnitVision = setVision;
        library.client.GeUnitMgr_SelSimulateMove = simulateMove;
        library.client.GeUnitMgr_UpdateSMOnce = updateOnce;
    });
}

void InitGameDataMgr(GetUserDataIntCallback getInt, GetUserDataInt1Callback getInt1,
                     GetUserDataFloatCallback getFloat, GetUserDataBoolCallback getBool,
                     GetUserDataLongLongCallback getLong, SetUserDataCallback set, SetUserData1Callback set1,
                     SetUserData2Callback set2)
{
    Run("InitGameDataMgr", [&](Library& library) {
        library.client.GetUserDataInt = getInt;
        library.client.GetUserDataInt1 = getInt1;
        library.client.GetUserDataFloat = getFloat;
        library.client.GetUserDataBool = getBool;
        library.client.GetUserDataLongLong = getLong;
        library.client.SetUserData = set;
        library.client.SetUserData1 = set1;
        library.client.SetUserData2 = set2;
    });
}

void UpdateDll()
{
    Run("UpdateDll", [](Library& library) { library.Update(); });
}

void UnInitDll()
{
    Run("UnInitDll", [](Library& library) {
        if (library.match) library.match->Keep();
    });
    Log::SetLogger(nullptr);
    s_library = nullptr;
}

void QuitGame() { UnInitDll(); }

void MakeCrash() { std::abort(); }

// Links

Bool32 Connect(int32_t link, const char* address, int32_t port, Bool32)
{
    return Run("Connect",
               [=](Library& library) { return library.Connect(link, Text(address), port, GNET_SOCK_NULL); });
}

Bool32 Disconnect(int32_t link)
{
    return Run("Disconnect", [=](Library& library) { return library.links.Close(link); });
}

/// Not supported: the library only answers messages with an id.
Bool32 SendData(int32_t, const void*, int32_t, int32_t) { return false; }

Bool32 SendDataFromLua(int32_t link, int32_t message, const void* data, int32_t length, int32_t)
{
    return Run("SendDataFromLua", [=](Library& library) {
        if (!library.links.Send(link, message, data, length)) return false;
        const std::shared_ptr<Match> match = library.match;
        if (link == NET_RACESERVER && message == CMD_CR_RACECMD && match)
            match->Command({static_cast<const uint8_t*>(data), static_cast<size_t>(length)});
        return true;
    });
}

Bool32 ConnectToRS(const char* address, int32_t port, Bool32, int32_t route)
{
    return Run("ConnectToRS",
               [=](Library& library) { return library.Connect(NET_RACESERVER, Text(address), port, route); });
}

Bool32 DisconnectRS(int32_t route)
{
    return Run("DisconnectRS", [=](Library& library) { return library.links.CloseRoute(route); });
}

/// Does nothing, because both routes are always available.
void SetUseTwoLink(Bool32) {}

Bool32 SwitchRSLink(int32_t route)
{
    return Run("SwitchRSLink", [=](Library& library) { return library.links.Use(route); });
}

Bool32 IsCurRSLinkSock(int32_t route)
{
    return Run("IsCurRSLinkSock", [=](Library& library) { return library.links.CurrentRoute() == route; });
}

Bool32 IsRSConnected(int32_t route)
{
    return Run("IsRSConnected", [=](Library& library) { return library.links.IsRouteOpen(route); });
}

// The match

float FinilizeRace()
{
    return Run("FinilizeRace", [](Library& library) {
        const std::shared_ptr<Match> match = std::exchange(library.match, nullptr);
        if (!match) return 0.0f;
        match->GiveUp();
        match->IsAway() ? match->Keep() : match->DropKept(); // who has lost the link may want to return
        return 0.0f;
    });
}

float GeServerModle_GetRemainTime()
{
    return Run("GeServerModle_GetRemainTime",
               [](Library& library) { return library.match ? library.match->PassedTime() : 0.0f; });
}

int32_t GetServerModle_GetCurFrameCount()
{
    return Run("GetServerModle_GetCurFrameCount",
               [](Library& library) { return library.match ? library.match->Frame() : 0; });
}

int32_t GetServerModle_GetLastFrameCount()
{
    return Run("GetServerModle_GetLastFrameCount",
               [](Library& library) { return library.match ? library.match->LastFrame() : 0; });
}

Bool32 GeServerModle_IsReLink()
{
    return Run("GeServerModle_IsReLink",
               [](Library& library) { return library.match && library.match->IsRejoining(); });
}

int32_t GeServerModle_GetRaceType()
{
    return Run("GeServerModle_GetRaceType", [](Library& library) {
        return library.match && library.match->IsReplay() ? kReplayRace : kLiveRace;
    });
}

/// The client calls this at the end of a match, when the recording is complete.
void GeServerModle_GameStatistic()
{
    Run("GeServerModle_GameStatistic", [](Library& library) {
        if (library.match) library.match->SaveRecording();
    });
}

void GeServerModle_OnViewReplay(const char* fileName)
{
    Run("GeServerModle_OnViewReplay", [=](Library& library) { library.ViewReplay(Text(fileName)); });
}

void GeServerModle_SetViewReplaySpeed(float speed)
{
    Run("GeServerModle_SetViewReplaySpeed",
        [=](Library& library) { library.replaySpeed = speed > 0 ? speed : 0; });
}

void GeServerModle_OnResetRecordBuff() {}

void GeServerModle_SetMaxFrameCountForUpdate(int32_t frames)
{
    Run("GeServerModle_SetMaxFrameCountForUpdate",
        [=](Library& library) { library.mostFrames = std::max(frames, 1); });
}

// Memory

void FileDataMalloc(void** data, int32_t size, Bool32 clear)
{
    if (!data) return;
    const size_t bytes = static_cast<size_t>(std::max(size, 1));
    *data = clear ? std::calloc(bytes, 1) : std::malloc(bytes);
}

void FileDataFree(void** data)
{
    if (!data) return;
    std::free(*data);
    *data = nullptr;
}

// The map

void SetGeMapData_CurMap(const char* mapPath)
{
    const std::string path = Text(mapPath); // an error names the file
    Run(path.c_str(), [&](Library& library) { library.map.Load(library.client, path); });
}

int32_t SetGeMapData_NoWarFog(Bool32 noWarFog)
{
    return Run("SetGeMapData_NoWarFog", [=](Library& library) {
        library.map.SetFog(!noWarFog);
        library.vision.SetFog(!noWarFog);
        return 1;
    });
}

float GetGeMapDataFloat(int32_t key)
{
    return Run("GetGeMapDataFloat", [=](Library& library) { return library.map.Number(key); });
}

int32_t GetGeMapDataInt(int32_t key) { return toInt(GetGeMapDataFloat(key)); }

Bool32 IsInMapArea(float x, float y)
{
    return Run("IsInMapArea", [=](Library& library) { return library.map.GetGround().Contains({x, y}); });
}

float GetMapPointHeight(float x, float y)
{
    return Run("GetMapPointHeight",
               [=](Library& library) { return library.map.GetGround().HeightAt({x, y}); });
}

int32_t GetMapPointLayer(int32_t x, int32_t y)
{
    constexpr float kCell = 128;
    return Run("GetMapPointLayer", [=](Library& library) {
        return library.map.GetGround().LayerAt(
            {(static_cast<float>(x) + 0.5f) * kCell, (static_cast<float>(y) + 0.5f) * kCell});
    });
}

int32_t GetMapNavGridNumWidth()
{
    return Run("GetMapNavGridNumWidth",
               [](Library& library) { return library.map.GetGround().CellsAcross(); });
}

int32_t GetMapNavGridNumHeight()
{
    return Run("GetMapNavGridNumHeight", [](Library& library) { return library.map.GetGround().CellsUp(); });
}

/// The sample maps have grass in place of trees.
Bool32 GetMapPointHasTree(float x, float y)
{
    return Run("GetMapPointHasTree",
               [=](Library& library) { return library.map.GetGround().IsGrass({x, y}); });
}

Bool32 GetMapGridData(void** data, int32_t range)
{
    return Run("GetMapGridData", [=](Library& library) {
        const std::vector<uint8_t>& terrain = library.map.Terrain();
        if (!data || terrain.empty() || range < 0 || static_cast<size_t>(range) > terrain.size())
            return false;
        *data = const_cast<uint8_t*>(terrain.data());
        return true;
    });
}

int32_t GetMapPathFindOBData(float x, float y) { return GetMapPointIsObstacle(x, y, 1, 1); }

/// A unit of size 1 is as wide as one of the smallest cells.
Bool32 GetMapPointIsObstacle(float x, float y, int32_t, int32_t size)
{
    return Run("GetMapPointIsObstacle", [=](Library& library) {
        const float side = static_cast<float>(std::clamp(size, 1, 32) - 1) * Ground::kTerrainCell / 2;
        for (const Vector2 corner : {Vector2{-side, -side}, {side, -side}, {-side, side}, {side, side}})
            if (!library.map.GetGround().IsFree(Vector2{x, y} + corner)) return true;
        return false;
    });
}

Bool32 ExecutePathFinderCmd(const char* command)
{
    return Run("ExecutePathFinderCmd", [=](Library& library) {
        if (Text(command) != "Direct") return false;
        library.map.LookStraight();
        return true;
    });
}

void* FindPath(int32_t* count, int32_t* result, float sourceX, float sourceY, float targetX, float targetY,
               int32_t, float distance, int32_t)
{
    *count = *result = 0;
    return Run("FindPath", [=](Library& library) {
        std::vector<BePos2> points;
        *result = library.map.FindPath({sourceX, sourceY}, {targetX, targetY}, distance, points);
        *count = static_cast<int32_t>(points.size());
        void* path = nullptr;
        FileDataMalloc(&path, static_cast<int32_t>(points.size() * sizeof(BePos2)), false);
        std::copy(points.begin(), points.end(), static_cast<BePos2*>(path));
        return path;
    });
}

void FreePathResultMemery(void* path) { FileDataFree(&path); }

int32_t GetMapFistCanStay(float sourceX, float sourceY, int32_t, float targetX, float targetY, float* walkX,
                          float* walkY, float, int32_t)
{
    *walkX = sourceX;
    *walkY = sourceY;
    return Run("GetMapFistCanStay", [=](Library& library) {
        const Ground& ground = library.map.GetGround();
        const Vector2 place = ground.Reach(ground.NearestFree({sourceX, sourceY}), {targetX, targetY});
        *walkX = place.x;
        *walkY = place.y;
        return ground.IsFree(place) ? 1 : 0;
    });
}

// Vision

void GeVisionMgr_Initialize(const char*)
{
    Run("GeVisionMgr_Initialize", [](Library& library) { library.vision.Start(library.map.GetGround()); });
}

void GeVisionMgr_Update()
{
    Run("GeVisionMgr_Update", [](Library& library) { library.vision.Update(); });
}

void GeVisionMgr_Finalize()
{
    Run("GeVisionMgr_Finalize", [](Library& library) { library.vision.Stop(); });
}

Bool32 GeVisionMgr_IsInSight1(int32_t sourceCamp, int32_t targetCamp, float x, float y)
{
    return sourceCamp == targetCamp || GeVisionMgr_IsInSight2(sourceCamp, x, y);
}

Bool32 GeVisionMgr_IsInSight2(int32_t camp, float x, float y)
{
    return Run("GeVisionMgr_IsInSight2", [=](Library& library) { return library.vision.Sees(camp, {x, y}); });
}

Bool32 GeVisionMgr_IsInSight3(int32_t x, int32_t y, int32_t camp)
{
    return Run("GeVisionMgr_IsInSight3",
               [=](Library& library) { return library.vision.SeesCell(camp, x, y); });
}

Bool32 GeVisionMgr_IsInOB(int32_t x, int32_t y, int32_t camp) { return GeVisionMgr_IsInSight3(x, y, camp); }

int32_t GeVisionMgr_GetLayer(int32_t x, int32_t y)
{
    return Run("GeVisionMgr_GetLayer", [=](Library& library) { return library.vision.LayerOf(x, y); });
}

Bool32 GeVisionMgr_UpdateUnitVision(int32_t unit, float x, float y, int32_t camp, void* vision,
                                    int32_t radius, Bool32 isMiniMap)
{
    return Run("GeVisionMgr_UpdateUnitVision", [=](Library& library) {
        if (!library.vision.IsRunning()) return false;
        const int source = vision ? SourceOf(vision) : library.vision.Add();
        if (!library.vision.Place(source, camp, {x, y}, static_cast<float>(radius))) return false;
        if (!vision) library.client.GeVisionMgr_SetUnitVision(unit, HandleOf(source), isMiniMap);
        return true;
    });
}

Bool32 GeVisionMgr_ReleaseUnitVision(int32_t, int32_t, void* vision)
{
    return Run("GeVisionMgr_ReleaseUnitVision",
               [=](Library& library) { return library.vision.Remove(SourceOf(vision)); });
}

Bool32 GeVisionMgr_GetVision(void** data, int32_t camp, int32_t range)
{
    return Run("GeVisionMgr_GetVision", [=](Library& library) {
        const std::span<const uint8_t> grid = library.vision.Grid(camp);
        if (!data || grid.empty() || range < 0 || static_cast<size_t>(range) > grid.size()) return false;
        *data = const_cast<uint8_t*>(grid.data());
        return true;
    });
}

/// The client colours and blends its fog itself, so these functions aren't supported.
Bool32 GeVisionMgr_GetVisionColor32Bytes(void*, int32_t, int32_t, int32_t, int32_t, int32_t, int32_t, float,
                                         Bool32)
{
    return false;
}

Bool32 GeVisionMgr_VisionBlur(void*, void*, void*, int32_t, int32_t, int32_t, int32_t, int32_t, float)
{
    return false;
}

// DES

void DES_InitializeKey(const char* key)
{
    Run("DES_InitializeKey", [=](Library& library) { library.des.SetKey(Text(key)); });
}

void DES_EncryptData(const char* text, char* result512)
{
    Run("DES_EncryptData", [=](Library& library) {
        const std::string cipher = library.des.Encrypt(Text(text));
        if (cipher.size() > kMostCipher) throw OutOfRange("text", "too long to be encrypted");
        std::copy(cipher.begin(), cipher.end(), result512);
    });
}

void DES_DecryptData(char* text, int32_t length)
{
    Run("DES_DecryptData", [=](Library& library) {
        if (!text || length <= 0) return;
        const std::string_view cipher(text, strnlen(text, static_cast<size_t>(length)));
        const std::string plain = library.des.Decrypt(cipher);
        std::fill_n(text, length, '\0');
        std::copy(plain.begin(), plain.end(), text);
    });
}

/// Reads the key for the login server from a file of the content.
void DES_InitializeKeyMarvane()
{
    Run("DES_InitializeKeyMarvane", [](Library& library) {
        const std::string text = library.client.ReadFile("Match/MarvaneKey");
        library.des.SetKey(LineReader(text).RawLine());
    });
}
