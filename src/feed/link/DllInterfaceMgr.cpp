#include "feed/link/DllInterfaceMgr.h"

#include "base/probe/ZoltProfiler.h"
#include "core/files/FeFile.h"
#include "core/log/Q7Debug.h"
#include "feed/MatchScene.h"
#include "feed/link/NetMgr.h"
#include "feed/model/GeDataMgr.h"
#include "feed/model/MatchFacts.h"
#include "host/store/Files.h"

#include <cstring>
#include <span>
#include <string_view>

namespace zolt {

namespace {

constexpr int kMaxMessage = 65536;

/// The bytes of a callback's argument. They are valid only during the callback.
std::span<const uint8_t> Lent(const void* data, int32_t length)
{
    if (length < 0 || length > kMaxMessage)
        throw OutOfRange("length", Format("{0} bytes; the most are {1}", length, kMaxMessage));
    if (length > 0 && !data) throw MissingObject(Format("the library's data, of {0} bytes", length));
    return {static_cast<const uint8_t*>(data), static_cast<size_t>(length)};
}

/// Returns a value to the library; after an exception it is the default value.
template<class Work>
auto Answer(const char* callback, Work work)
{
    decltype(work()) answer{};
    guarded(callback, [&] { answer = work(); });
    return answer;
}

// Files and logs

/// Reads a plain file that ships with the client, or a text of the resource store, whose ending is ignored.
std::string ReadGameFile(const std::string& name)
{
    const std::string folder = host::Files::streaming + "/";
    const size_t place = name.find(folder); // of an absolute path or an address too
    if (place != name.npos && host::Files::StaysInside(name.substr(place + folder.size())) &&
        host::Files::Exists(name.substr(place)))
        return host::Files::Read(name.substr(place));
    const auto asset = FeFile::OpenConfigFile(name.substr(0, name.find('.')));
    return asset ? asset->bytes : std::string();
}

void* LoadGameFile(const char* fileName, int32_t nameLength, int32_t* size)
{
    return Answer("LoadGameFile", [&]() -> void* {
        const std::string bytes = ReadGameFile({fileName, Lent(fileName, nameLength).size()});
        if (bytes.empty()) return nullptr;
        void* block = nullptr;
        DllInterfaceMgr::FileDataMalloc(&block, static_cast<int32_t>(bytes.size()), false);
        if (!block) throw MissingObject("memory of the match library");
        std::memcpy(block, bytes.data(), bytes.size());
        *size = static_cast<int32_t>(bytes.size());
        return block;
    });
}

/// Of the library's messages, only errors go into the client's log.
void PrintCxxLog(const char* text, int32_t size)
{
    guarded("PrintCxxLog", [&] {
        constexpr std::string_view kError = "error: ";
        const std::string_view line(text, Lent(text, size).size());
        if (line.starts_with(kError)) Q7Debug::LogError(Format("[Library] {0}", line.substr(kError.size())));
    });
}
void AgentLog(const char*, int32_t) {}

// Links

void OnNetConnected(int32_t link, int32_t route)
{
    guarded("OnNetConnected", [&] { NetMgr::Instance().OnNetConnected(link, route); });
}

void OnNetDisconnected(int32_t link, int32_t route)
{
    guarded("OnNetDisconnected", [&] { NetMgr::Instance().OnNetDisconnected(link, route); });
}

void OnNetTimeOut(int32_t link, int32_t route)
{
    guarded("OnNetTimeOut", [&] { NetMgr::Instance().OnNetTimeOut(link, route); });
}

void OnData(int32_t link, int32_t message, const void* data, int32_t length, int32_t route)
{
    const ProfilerSample sample("DllInterfaceMgr.OnData");
    guarded("OnData", [&] { NetMgr::Instance().OnData(link, message, Lent(data, length), route); });
}

// The match

void OnRecvGameShowData(int32_t kind, const void* data, int32_t length)
{
    guarded(MessageOfKind("OnRecvGameShowData", kind),
            [&] { MatchScene::Current().OnRecvGameShowData(kind, Lent(data, length)); });
}

void OnGameLoad(int32_t map, const void* digest16, int32_t length, const void* seats)
{
    guarded("OnGameLoad",
            [&] { MatchScene::Current().OnGameLoad(map, Lent(digest16, 16), Lent(seats, length)); });
}

void OnGameStart(int32_t parameter)
{
    guarded("OnGameStart", [&] { MatchScene::Current().OnGameStart(parameter); });
}

void OnGameOver(int32_t) {} // the show data reports it

void GeUnitMgr_UpdateSM(int32_t milliseconds)
{
    guarded("GeUnitMgr_UpdateSM", [&] { MatchScene::Current().LogicUpdate(milliseconds); });
}

void GeUnitMgr_AdjustPosition(int32_t frames)
{
    const ProfilerSample sample("GeUnitMgr_AdjustPosition");
    guarded("GeUnitMgr_AdjustPosition", [&] { MatchScene::Current().AdjustPosition(frames); });
}

void GeVisionMgr_SetUnitVision(int32_t unitId, void* vision, Bool32 isMiniMap)
{
    guarded("GeVisionMgr_SetUnitVision", [&] {
        if (isMiniMap) return MatchScene::Current().UpdateVisionCallBack(unitId, vision);
        if (MatchUnit* unit = MatchScene::Current().GetUnitByID(unitId)) unit->SetVision(vision);
    });
}

void GeUnitMgr_SelSimulateMove(float direction)
{
    guarded("GeUnitMgr_SelSimulateMove", [&] {
        if (MatchUnit* unit = RaceData().GetSelfUnit()) unit->SimulateMove(direction);
    });
}

void GeUnitMgr_UpdateSMOnce(int32_t milliseconds)
{
    guarded("GeUnitMgr_UpdateSMOnce", [&] { MatchScene::Current().LogicUpdate_UpdateOnce(milliseconds); });
}

// Values by key

int32_t GetUserDataInt(int32_t key)
{
    return Answer("GetUserDataInt", [&] { return GeDataMgr::Instance().GetUserData(key).iValue; });
}

int32_t GetUserDataInt1(int32_t key, int32_t id)
{
    return Answer("GetUserDataInt1", [&] { return GeDataMgr::Instance().GetUserData(key, id).iValue; });
}

float GetUserDataFloat(int32_t key)
{
    return Answer("GetUserDataFloat", [&] { return GeDataMgr::Instance().GetUserData(key).fValue; });
}

Bool32 GetUserDataBool(int32_t key)
{
    return Answer("GetUserDataBool", [&] { return GeDataMgr::Instance().GetUserData(key).bValue; });
}

int64_t GetUserDataLongLong(int32_t key)
{
    return Answer("GetUserDataLongLong", [&] { return GeDataMgr::Instance().GetUserData(key).ilValue; });
}

void SetUserData(int32_t key, SeUserDataOperate value)
{
    guarded("SetUserData", [&] { GeDataMgr::Instance().SetUserData(key, value); });
}

void SetUserData1(int32_t key, SeUserDataOperate value, int32_t parameter)
{
    guarded("SetUserData1", [&] { GeDataMgr::Instance().SetUserData(key, value, parameter); });
}

void SetUserData2(int32_t key, SeUserDataOperate value, const void* data, int32_t length)
{
    guarded("SetUserData2", [&] {
        if (length < 1) return Q7Debug::LogError(Format("SetUserData2() iLen : {0}", length));
        const std::span<const uint8_t> bytes = Lent(data, length);
        GeDataMgr::Instance().SetUserData(
            key, value, std::string_view(reinterpret_cast<const char*>(bytes.data()), bytes.size()));
    });
}

} // namespace

void DllInterfaceMgr::Init()
{
    InitFileLoadMgr(LoadGameFile, PrintCxxLog, AgentLog, host::Files::streaming.c_str());
    InitDll();
    InitINetManager(OnNetConnected, OnNetDisconnected, OnNetTimeOut, OnData);
    InitIGameManager(OnRecvGameShowData, OnGameLoad, OnGameStart, OnGameOver, GeUnitMgr_UpdateSM,
                     GeUnitMgr_AdjustPosition, GeVisionMgr_SetUnitVision, GeUnitMgr_SelSimulateMove,
                     GeUnitMgr_UpdateSMOnce);
    InitGameDataMgr(GetUserDataInt, GetUserDataInt1, GetUserDataFloat, GetUserDataBool, GetUserDataLongLong,
                    SetUserData, SetUserData1, SetUserData2);
}

void DllInterfaceMgr::Update(float) { UpdateDll(); }

void DllInterfaceMgr::UnInit() { UnInitDll(); }

bool DesEncrpty::DES_InitializeKey(const std::string& key)
{
    return guarded("DES_InitializeKey", [&] { DllInterfaceMgr::DES_InitializeKey(key.c_str()); });
}

std::string DesEncrpty::DES_EncryptData(const std::string& text)
{
    std::string result(512, '\0');
    const bool isDone =
        guarded("DES_EncryptData", [&] { DllInterfaceMgr::DES_EncryptData(text.c_str(), result.data()); });
    return isDone ? result : std::string();
}

std::string DesEncrpty::DES_DecryptData(std::string text)
{
    const bool isDone = guarded("DES_DecryptData", [&] {
        DllInterfaceMgr::DES_DecryptData(text.data(), static_cast<int32_t>(text.size()));
    });
    return isDone ? text : std::string();
}

bool DesEncrpty::InitializeKeyMarvane()
{
    return guarded("InitializeKeyMarvane", [] { DllInterfaceMgr::DES_InitializeKeyMarvane(); });
}

} // namespace zolt
