// The data model for scripts: its root, the account, the town and the formulas of a map.
#include "feed/FeedBinding.h"

#include "feed/model/GeDataMgr.h"
#include "host/ui/RectTransform.h"
#include "script/binding/Class.h"
#include "tables/rows/MapInfoTable.h"
#include "tables/rows/PrepareTable.h"

namespace zolt {

namespace {

void AddGuideNode(GeGlobalData& global, const std::string& name, const host::Node* target)
{
    global.AddGuideTarget(name, target ? target->Get<host::RectTransform>() : nullptr);
}

/// Scripts get an end record as a copy of their own.
template<auto Get>
auto CopyOf(const GeTownData& town, int seat)
{
    return (town.*Get)(seat);
}

void BindGlobalData(LuaMachine& lua)
{
    using Data = GeGlobalData;
    Class<Data> global(lua, "GeGlobalData");
#define GLOBAL_VALUE(Type, Setter, Getter, Field, Initial)                                                   \
    global.MemberWith<&Data::Setter, OrNoText<Type>>().Members<&Data::Getter>();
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
            &Data::AddQuickMsg, &Data::GetQuickMsgList, &Data::RemoveGuideTarget,
            &Data::GetGuideTargetTransform, &Data::TryGetGuideTargetTransform,
            &Data::ShowRacePlayerInfoPanel>()
        .Overloads<&Data::AddGuideTarget, &AddGuideNode>();
}

void BindTownData(LuaMachine& lua)
{
    using Data = GeTownData;
    Class<Data> town(lua, "GeTownData");
#define TOWN_END_RECORD(Kind, Stored, Whom, Record, Statistics)                                              \
    town.Members<&Data::Set##Kind##Info, &Data::Set##Kind##ExtraInfo>()                                      \
        .Member<&CopyOf<&Data::Get##Kind##Info>>("Get" #Kind "Info")                                         \
        .Member<&CopyOf<&Data::Get##Kind##ExtraInfo>>("Get" #Kind "ExtraInfo");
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
                 &Data::GetPlayerName, &Data::SetPlayerIDBySeat, &Data::GetPlayerIDBySeat,
                 &Data::TryGetSeatByPlayerId, &Data::SetHeroTypeIDBySeat, &Data::GetHeroTypeIDBySeat,
                 &Data::SetRacePlayerSeatFlag, &Data::GetRacePlayerSeatFlag, &Data::SetItemTypeId,
                 &Data::GetItemTypeId, &Data::SetPlayerSkin, &Data::GetPlayerSkin, &Data::GetPlayerEquipItem,
                 &Data::SetAreaIDBySeat, &Data::GetAreaIDBySeat, &Data::SelfRaceEndInfo,
                 &Data::UpdateGuanQiaGuanQiaInfo, &Data::GetGuanQiaQuestInfo>()
        .MemberWith<&Data::SetPlayerEquipItem, int, const std::vector<SePtlEquipItem>&>()
        .MemberWith<&Data::SetPlayerName, int, OrEmpty<std::string>>();
}

void BindFormulaAndCards(LuaMachine& lua)
{
    using Formula = GeFormulaInfo;
    Class<Formula>(lua, "GeFormulaInfo")
        .Members<&Formula::HERO_MAX_LEVEL, &Formula::GetLevelUpExp, &Formula::GetBuyLiveGold,
                 &Formula::GetCameraFixedPosX, &Formula::GetCameraFixedPosY, &Formula::IsInRuneArea,
                 &Formula::Reset, &Formula::InitConfigLevelExp, &Formula::GetMonsterPointConfigs,
                 &Formula::RunePos>();
    using Area = MonsterPointConfig;
    Class<Area>(lua, "MonsterPointConfig")
        .Constructors<Area()>()
        .Members<&Area::x1, &Area::y1, &Area::x2, &Area::y2>();
    using Card = GeCardData;
    Class<Card>(lua, "GeCardData")
        .Members<&Card::akJinNangID, &Card::akJinNangItemTypeID, &Card::akVecJinNangSel,
                 &Card::akVecJinNangSelIndex, &Card::akVecJinNangItemIndex, &Card::iCurCardTypeID,
                 &Card::iCurCardStep, &Card::iCardRPValue, &Card::iCardBaoZangKa, &Card::iCardItemTypeID,
                 &Card::iCardGetMoney, &Card::iCardTypeID, &Card::iCardUIFlag, &Card::ClearData>();
}

void BindDataMgr(LuaMachine& lua)
{
    using Data = const SeUserDataOperate&;
    Class<GeDataMgr>(lua, "GeDataMgr")
        .Members<&GeDataMgr::Global, &GeDataMgr::Town, &GeDataMgr::Race, &GeDataMgr::Initialize>()
        .Overloads<overload<int>(&GeDataMgr::GetUserData), overload<int, int>(&GeDataMgr::GetUserData)>()
        .Overloads<overload<int, Data>(&GeDataMgr::SetUserData),
                   overload<int, Data, int>(&GeDataMgr::SetUserData),
                   overload<int, Data, std::string_view>(&GeDataMgr::SetUserData)>();
}

} // namespace

void BindFeedModel(LuaMachine& lua)
{
    BindGlobalData(lua);
    BindTownData(lua);
    BindFormulaAndCards(lua);
    BindDataMgr(lua);
}

} // namespace zolt
