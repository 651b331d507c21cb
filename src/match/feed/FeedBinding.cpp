#include "match/feed/FeedBinding.h"

#include "host/scene/Node.h"
#include "match/feed/link/DllInterfaceMgr.h"
#include "match/feed/link/NetMgr.h"
#include "match/feed/link/SeNetStream.h"
#include "match/feed/model/GeDataMgr.h"
#include "script/binding/Class.h"
#include "tables/format/RowBinding.h"
#include "tables/rows/MapInfoTable.h"
#include "tables/rows/PrepareTable.h"

namespace zolt {

namespace {

/// What was written so far, as a text of bytes.
std::string DataOf(const SeNetStream& stream)
{
    const auto data = stream.GetData();
    return {data.begin(), data.end()};
}

bool Attach(SeNetStream& stream, std::string_view bytes, int size)
{
    return stream.AttachCopy(bytes.substr(0, static_cast<size_t>(size)));
}

void SetPlayerEquipItem(GeTownData& town, int seat, const std::vector<SePtlEquipItem>& items)
{
    town.SetPlayerEquipItem(seat, items);
}

void BindLinks(LuaMachine& lua)
{
    Class<SeNetStream>(lua, "SeNetStream")
        .Constructors<SeNetStream()>()
        .Members<&SeNetStream::DATA_MAX_LEN, &SeNetStream::InitData, &SeNetStream::IsEnd,
                 &SeNetStream::GetCurPos, &SeNetStream::SetCurPos, &SeNetStream::ReadByte,
                 &SeNetStream::ReadChar, &SeNetStream::ReadBool, &SeNetStream::ReadShort,
                 &SeNetStream::ReadUShort, &SeNetStream::ReadInt, &SeNetStream::ReadDword,
                 &SeNetStream::ReadDword64, &SeNetStream::ReadFloat, &SeNetStream::ReadInt3Byte,
                 &SeNetStream::ReadString, &SeNetStream::ReadStringB, &SeNetStream::Read,
                 &SeNetStream::WriteByte, &SeNetStream::WriteChar, &SeNetStream::WriteBool,
                 &SeNetStream::WriteShort, &SeNetStream::WriteUShort, &SeNetStream::WriteInt,
                 &SeNetStream::WriteDword, &SeNetStream::WriteDword64, &SeNetStream::WriteFloat,
                 &SeNetStream::WriteString, &SeNetStream::Write>()
        .Member<&DataOf>("GetData")
        .Member<&Attach>();

    Class<NetMgr>(lua, "NetMgr")
        .Property<&NetMgr::Instance>()
        .Properties<&NetMgr::bIsUsseTwoLink>()
        .Members<&NetMgr::Connect, &NetMgr::ConnectToRS, &NetMgr::Disconnect, &NetMgr::DisconnectRS,
                 &NetMgr::SwitchRSLink, &NetMgr::IsCurRSLinkSock, &NetMgr::IsRSConnected,
                 &NetMgr::SetUseTwoLink, &NetMgr::SetCurSockType, &NetMgr::GetCurSockType,
                 &NetMgr::SendDataFromLua, &NetMgr::OnNetConnected, &NetMgr::OnNetDisconnected,
                 &NetMgr::OnNetTimeOut, &NetMgr::Update, &NetMgr::StopQuickReconRace>();

    Class<DesEncrpty>(lua, "DesEncrpty")
        .Members<&DesEncrpty::DES_InitializeKey, &DesEncrpty::DES_EncryptData, &DesEncrpty::DES_DecryptData,
                 &DesEncrpty::InitializeKeyMarvane>();
}

void BindGlobalData(LuaMachine& lua)
{
    using Data = GeGlobalData;
    Class<Data> global(lua, "GeGlobalData");
#define GLOBAL_VALUE(Type, Setter, Getter, Field, Initial) global.Members<&Data::Setter, &Data::Getter>();
    GLOBAL_VALUES(GLOBAL_VALUE)
    global.Properties<&Data::bIsLoggedIn>()
        .Property<&Data::GetZQAccountID, &Data::SetZQAccountID>("strZQAccountID")
        .Members<
            &Data::Initialize, &Data::Reset, &Data::Finialize, &Data::GetClientState, &Data::SetClientState,
            &Data::SetPlayerID, &Data::GetPlayerID, &Data::GetRegionID, &Data::GetFPS,
            &Data::SetISeatWithPlayerID, &Data::GetISeatByPlayerID, &Data::SetSettingSetJoyStic,
            &Data::GetSettingSetJoyStic, &Data::SetAttackLock, &Data::GetAttackLockSet,
            &Data::SetAttackOperateType, &Data::GetAttackOperateType, &Data::SetSettingIsAutoAddSkillPoint,
            &Data::GetSettingIsAutoAddSkillPoint, &Data::SetSettingIsAutoAddSkillPoint_GuanQia,
            &Data::GetSettingIsAutoAddSkillPoint_GuanQia, &Data::SetRaceNewGuidePanelState,
            &Data::CanRaceNewGuidePanelShow, &Data::IsNearbyTargetAttributesSettingSwitch,
            &Data::SetNearbyTargetAttributes_Setting_Switch, &Data::IsNearbyTargetAttributesSettingFriend,
            &Data::SetNearbyTargetAttributes_Setting_Friend, &Data::IsNearbyTargetAttributesSettingEnemy,
            &Data::SetNearbyTargetAttributes_Setting_Enemy, &Data::IsNearbyTargetAttributesSettingBoss,
            &Data::SetNearbyTargetAttributes_Setting_Boss, &Data::IsNearbyTargetAttributesSettingBuilding,
            &Data::SetNearbyTargetAttributes_Setting_Building, &Data::GetStopAttack, &Data::SetStopAttack,
            &Data::GetMessageStruct, &Data::SetSingleMessageToList, &Data::ClearQuickMsgList,
            &Data::AddQuickMsg, &Data::GetQuickMsgList, &Data::AddGuideTarget, &Data::RemoveGuideTarget,
            &Data::GetGuideTargetTransform, &Data::TryGetGuideTargetTransform,
            &Data::ShowRacePlayerInfoPanel>();
}

void BindTownData(LuaMachine& lua)
{
    using Data = GeTownData;
    Class<Data> town(lua, "GeTownData");
#define TOWN_END_RECORD(Kind, Whom, Record, Statistics)                                                      \
    town.Members<&Data::Set##Kind##Info, &Data::Get##Kind##Info, &Data::Set##Kind##ExtraInfo,                \
                 &Data::Get##Kind##ExtraInfo>();
    TOWN_END_RECORDS(TOWN_END_RECORD)
    town.Members<&Data::Initialize, &Data::Reset, &Data::Finialize, &Data::FinializeRaceEnd,
                 &Data::FinializeGuanQiaEnd, &Data::FinializeZhanChangEnd, &Data::FinializeSingleOverEnd,
                 &Data::FinializeGuanQiaQuestInfo, &Data::SetRaceMapID, &Data::GetRaceMapID,
                 &Data::GetMapInfoRes, &Data::IsRaceMap, &Data::IsGuanQiaMap, &Data::IsZhanChangMap,
                 &Data::IsGuanDuMap, &Data::IsYuLeMap, &Data::IsDaLuanDouMap, &Data::IsContinueFightMap,
                 &Data::SetLocalPlayerIndex, &Data::GetLocalPlayerIndex, &Data::SetLocalPlayerLogicID,
                 &Data::GetLocalPlayerLogicID, &Data::SetSelfCamp, &Data::GetSelfCamp, &Data::SetIsWatching,
                 &Data::GetIsWatching, &Data::SetRaceID, &Data::GetRaceID, &Data::SetRankResult,
                 &Data::GetRankResult, &Data::SetRacePlayerCount, &Data::GetRacePlayerCount,
                 &Data::SetPlayerCamp, &Data::GetPlayerCamp, &Data::SetPlayerLogicID, &Data::GetHeroIDBySeat,
                 &Data::SetPlayerName, &Data::GetPlayerName, &Data::SetPlayerIDBySeat,
                 &Data::GetPlayerIDBySeat, &Data::TryGetSeatByPlayerId, &Data::SetHeroTypeIDBySeat,
                 &Data::GetHeroTypeIDBySeat, &Data::SetRacePlayerSeatFlag, &Data::GetRacePlayerSeatFlag,
                 &Data::SetItemTypeId, &Data::GetItemTypeId, &Data::SetPlayerSkin, &Data::GetPlayerSkin,
                 &Data::GetPlayerEquipItem, &Data::SetAreaIDBySeat, &Data::GetAreaIDBySeat,
                 &Data::SelfRaceEndInfo, &Data::UpdateGuanQiaGuanQiaInfo, &Data::GetGuanQiaQuestInfo>()
        .Member<&SetPlayerEquipItem>();
}

void BindDataMgr(LuaMachine& lua)
{
    using Data = const SeUserDataOperate&;
    Class<GeDataMgr>(lua, "GeDataMgr")
        .Property<&GeDataMgr::Instance>()
        .Members<&GeDataMgr::Global, &GeDataMgr::Town, &GeDataMgr::Race, &GeDataMgr::Initialize>()
        .Overloads<overload<int>(&GeDataMgr::GetUserData), overload<int, int>(&GeDataMgr::GetUserData)>()
        .Overloads<overload<int, Data>(&GeDataMgr::SetUserData),
                   overload<int, Data, int>(&GeDataMgr::SetUserData),
                   overload<int, Data, std::string_view>(&GeDataMgr::SetUserData)>();
}

} // namespace

void BindFeed(LuaMachine& lua)
{
    BindFeedRecords(lua);
    BindLinks(lua);
    BindGlobalData(lua);
    BindTownData(lua);
    BindGeRaceData(lua);
    BindDataMgr(lua);
}

} // namespace zolt
