// The links to the servers for scripts, and the stream in which they read and write messages.
#include "feed/FeedBinding.h"

#include "feed/link/DllInterfaceMgr.h"
#include "feed/link/NetMgr.h"
#include "feed/link/SeNetStream.h"
#include "feed/records/ByteReader.h"
#include "script/binding/Class.h"
#include "script/binding/ScriptBytes.h"

namespace zolt {

namespace {

using Count = std::optional<int>; // of the bytes that are meant; without it, all

ScriptBytes Meant(const ScriptBytes& bytes, Count count) { return count ? bytes.First(*count) : bytes; }

bool Attach(SeNetStream& stream, const ScriptBytes& bytes, Count count)
{
    return stream.AttachCopy(Meant(bytes, count).bytes);
}
bool Write(SeNetStream& stream, const ScriptBytes& bytes, Count count)
{
    return stream.Write(Meant(bytes, count).bytes);
}
bool WriteString(SeNetStream& stream, const ScriptBytes& bytes) { return stream.WriteString(bytes.bytes); }

// Bytes that are read come as a string, unless the script passes an array for them.

constexpr int kArray = 2;

SeNetStream& StreamAt(lua_State* lua) { return ScriptObject::Get<SeNetStream>(lua, 1); }

int PushBytes(lua_State* lua, std::string_view bytes)
{
    ScriptValue<std::string_view>::Push(lua, bytes);
    return 1;
}

void StoreBytes(lua_State* lua, std::string_view bytes)
{
    const auto* first = reinterpret_cast<const uint8_t*>(bytes.data());
    WriteInto(lua, kArray, std::vector<int>(first, first + bytes.size()));
}

/// Read(count), or Read(array, count), which says whether there were that many.
int Read(lua_State* lua)
{
    const bool hasArray = lua_gettop(lua) > kArray;
    const std::string bytes = StreamAt(lua).Read(ScriptValue<int>::Get(lua, kArray + hasArray));
    if (!hasArray) return PushBytes(lua, bytes);
    StoreBytes(lua, bytes);
    lua_pushboolean(lua, !bytes.empty());
    return 1;
}

/// The results are true and the count.
int ReadCounted(lua_State* lua, int count)
{
    StoreBytes(lua, StreamAt(lua).Read(count));
    lua_pushboolean(lua, true);
    lua_pushinteger(lua, count);
    return 2;
}

int ReadString(lua_State* lua)
{
    if (lua_isnoneornil(lua, kArray)) return PushBytes(lua, StreamAt(lua).ReadString());
    const size_t count = StreamAt(lua).ReadUShort();
    return ReadCounted(lua, count > ByteReader::kMaxTextLength ? 0 : static_cast<int>(count));
}

int ReadStringB(lua_State* lua)
{
    if (lua_isnoneornil(lua, kArray)) return PushBytes(lua, StreamAt(lua).ReadStringB());
    return ReadCounted(lua, StreamAt(lua).ReadByte());
}

void OnData(NetMgr& net, int link, int message, const ScriptBytes& bytes, Count count, int route)
{
    net.OnData(link, message, Meant(bytes, count), route);
}
void ProcessLoginMsg(NetMgr& net, int message, const ScriptBytes& bytes, Count count)
{
    OnData(net, NET_LOGINSERVER, message, bytes, count, GNET_SOCK_NULL);
}
void ProcessTownMsg(NetMgr& net, int message, const ScriptBytes& bytes, Count count)
{
    OnData(net, NET_TOWNSERVER, message, bytes, count, GNET_SOCK_NULL);
}
void ProcessRaceMsg(NetMgr& net, int message, const ScriptBytes& bytes, Count count, int route)
{
    guarded("ProcessRaceMsg", [&] { OnData(net, NET_RACESERVER, message, bytes, count, route); });
}

} // namespace

void BindFeedLinks(LuaMachine& lua)
{
    Class<SeNetStream>(lua, "SeNetStream")
        .Constructors<SeNetStream()>()
        .Members<
            &SeNetStream::DATA_MAX_LEN, &SeNetStream::InitData, &SeNetStream::IsEnd, &SeNetStream::GetCurPos,
            &SeNetStream::SetCurPos, &SeNetStream::ReadByte, &SeNetStream::ReadChar, &SeNetStream::ReadBool,
            &SeNetStream::ReadShort, &SeNetStream::ReadUShort, &SeNetStream::ReadInt, &SeNetStream::ReadDword,
            &SeNetStream::ReadDword64, &SeNetStream::ReadFloat, &SeNetStream::ReadInt3Byte, &ReadString,
            &ReadStringB, &Read, &SeNetStream::WriteByte, &SeNetStream::WriteChar, &SeNetStream::WriteBool,
            &SeNetStream::WriteShort, &SeNetStream::WriteUShort, &SeNetStream::WriteInt,
            &SeNetStream::WriteDword, &SeNetStream::WriteDword64, &SeNetStream::WriteFloat, &Attach, &Write>()
        .Member<&WriteString>()
        .Member<&SeNetStream::Bytes>("GetData");

    Class<NetMgr>(lua, "NetMgr")
        .Properties<&NetMgr::bIsUsseTwoLink>()
        .Members<&NetMgr::Connect, &NetMgr::ConnectToRS, &NetMgr::Disconnect, &NetMgr::DisconnectRS,
                 &NetMgr::SwitchRSLink, &NetMgr::IsCurRSLinkSock, &NetMgr::IsRSConnected,
                 &NetMgr::SetUseTwoLink, &NetMgr::SetCurSockType, &NetMgr::GetCurSockType,
                 &NetMgr::SendDataFromLua, &NetMgr::OnNetConnected, &NetMgr::OnNetDisconnected,
                 &NetMgr::OnNetTimeOut, &NetMgr::Update, &NetMgr::StopQuickReconRace>()
        .Members<&OnData, &ProcessLoginMsg, &ProcessTownMsg, &ProcessRaceMsg>();

    Class<DesEncrpty>(lua, "DesEncrpty")
        .Members<&DesEncrpty::DES_InitializeKey, &DesEncrpty::DES_EncryptData,
                 &DesEncrpty::InitializeKeyMarvane>()
        .MemberWith<&DesEncrpty::DES_DecryptData, OrEmpty<std::string>>();
}

} // namespace zolt
