// The records and enumerations of the feed for scripts.
#include "feed/FeedBinding.h"

#include "feed/model/ClientState.h"
#include "feed/model/GeGlobalData.h"
#include "feed/race/GeRaceData.h"
#include "feed/records/EndRecords.h"
#include "feed/records/ShowRecords.h"
#include "feed/records/TownRecords.h"
#include "script/binding/Class.h"

#include <ClientDLL.h>

namespace zolt {

namespace {

/// Lists every value of an enumeration up to its last one: the compiler knows which numbers have names.
template<class E, int Last, int First = 0>
void BindValues(Class<E>& enumeration)
{
    const auto bind = [&]<int Value>() {
        constexpr std::string_view kName = NameOf<static_cast<E>(Value)>();
        if constexpr (kName.front() > '9') enumeration.template Member<static_cast<E>(Value)>();
    };
    [&]<int... Values>(std::integer_sequence<int, Values...>) {
        (bind.template operator()<First + Values>(), ...);
    }(std::make_integer_sequence<int, Last - First + 1>());
}

template<class E, E Last>
void BindEnumeration(LuaMachine& lua, std::string_view name)
{
    Class<E> enumeration(lua, name);
    BindValues<E, static_cast<int>(Last)>(enumeration);
}

void BindEnumerations(LuaMachine& lua)
{
    BindEnumeration<E_NETTYPE, NET_LOGINSERVER>(lua, "E_NETTYPE");
    BindEnumeration<eSockRouteType, GNET_SOCK_SECOND>(lua, "eSockRouteType");
    BindEnumeration<SeRaceCmdType, SRC_CMD_NUM>(lua, "SeRaceCmdType");
    BindEnumeration<BeHeroOperateUIType, BHWD_RandomSkillUI_Report>(lua, "BeHeroOperateUIType");
    BindEnumeration<BeActionName, BAN_ActionNum>(lua, "BeActionName");
    BindEnumeration<BeQuestStatus, BQS_FAILED>(lua, "BeQuestStatus");
    BindEnumeration<GE_CLIENT_STATE, GCS_NUM>(lua, "GE_CLIENT_STATE");
    BindEnumeration<GeUserDataKey, UDK_UintTempEnmity>(lua, "GeUserDataKey");
    BindEnumeration<SeEquipCote, SEQ_NUM>(lua, "SeEquipCote");
    BindEnumeration<SeRoomPlayerCamp, SRPC_NUMS>(lua, "SeRoomPlayerCamp");
    BindEnumeration<RaceButtonKey, RaceButtonKey::OPEN__FIGHT_PROPERTY>(lua, "RaceButtonKey");
    Class<CSharpUserDataKey> keys(lua, "CSharpUserDataKey");
    BindValues<CSharpUserDataKey, UDK_FRAME_TIME>(keys);
    BindValues<CSharpUserDataKey, UDK_GEMAPDATA_VISIONHEIGHT, UDK_GEMAPDATA_WIDTH>(keys);
}

/// Takes the object itself from the stack: functions get a value as a copy.
template<class Record>
int Clear(lua_State* lua)
{
    ScriptObject::Get<Record>(lua, 1) = Record();
    return 0;
}
template<class Record>
void DeepCopy(const Record& from, Record& to)
{
    to = from;
}

template<class Record>
void Init(Record& record)
{
    record = Record();
}
/// The record of a normal match only gets new lists.
template<>
void Init(SeRaceSendInfo& record)
{
    record.adwMissionID = {};
    record.adwHonorID = {};
}
template<>
void Init(BeRaceStatisticExtraData& record)
{
    Init(record.kSendInfo);
}

// The library's truth values are numbers.
bool IsTrue(const SeUserDataOperate& data) { return data.bValue != 0; }
void SetTrue(SeUserDataOperate& data, bool isTrue) { data.bValue = isTrue; }

void BindEndRecords(LuaMachine& lua)
{
    Class<SeRaceMission>(lua, "SeRaceMission")
        .Constructors<SeRaceMission()>()
        .Members<&SeRaceMission::dwMissionID>();
    Class<SeRaceHonor>(lua, "SeRaceHonor").Constructors<SeRaceHonor()>().Members<&SeRaceHonor::dwHonorID>();

#define FIELD(Form, Name, ...) record.Member<&Record::Name>();
#define IDS(Count, Type, Name, Capacity, ...) record.Members<&Record::Count, &Record::Name>();
#define TEXT(Name) record.Member<&Record::Name>();
#define RECORD(Type, Name) record.Member<&Record::Name>();
#define END_RECORD(Name)                                                                                     \
    {                                                                                                        \
        using Record = Name;                                                                                 \
        Class<Record> record(lua, #Name);                                                                    \
        record.Constructors<Record()>()                                                                      \
            .Members<&Init<Record>, &DeepCopy<Record>>()                                                     \
            .MemberAs<&Clear<Record>, void()>();                                                             \
        FIELDS_##Name(FIELD, IDS, TEXT, RECORD)                                                              \
    }
    ALL_END_RECORDS(END_RECORD)
}

void BindTownRecords(LuaMachine& lua)
{
    using Quest = BeQuestInfo;
    Class<Quest>(lua, "BeQuestInfo")
        .Constructors<Quest()>()
        .Members<&Quest::iMapID, &Quest::iStatus, &Quest::iNPC, &Quest::iType, &Quest::uiProperty,
                 &Quest::iNum, &Quest::iNeedNum, &Quest::iRefID, &Quest::iMissionItemID, &Quest::iTime,
                 &Quest::iPauseTime, &Quest::iMissionRate, &Quest::iMissionMaxPoint, &Quest::iMissionPoint,
                 &Quest::kMissionName, &Quest::kTipDesc, &Quest::bCommonMission, &Quest::bNeedNotify,
                 &Quest::bIsShowUI, &Quest::HasFlag>();
    using Item = SePtlItem;
    Class<Item>(lua, "SePtlItem")
        .Constructors<Item()>()
        .Members<&Item::dwID, &Item::dwTypeID, &Item::iPileCount, &Item::dwFinishTime, &Item::bBind,
                 &Item::dwCardTypeID, &Item::dwStrengthenTypeID, &Item::dwStrengthenBindLevel,
                 &Item::dwStrengthenNum, &Item::dwRandomID, &Item::iStrengthenLockTime,
                 &Item::iStrengthenLockLevel, &Item::iItemState, &Item::bIsNew>();
    Class<SePtlGenius>(lua, "SePtlGenius")
        .Constructors<SePtlGenius()>()
        .Members<&SePtlGenius::dwTypeID, &SePtlGenius::iNum>();
    using Box = SePtlBoxData;
    Class<Box>(lua, "SePtlBoxData")
        .Constructors<Box()>()
        .Members<&Box::dwTypeID, &Box::iNum, &Box::iPriority, &Box::HasFlag, &Box::SetFlag>();
    using Goods = SeAuctionItemInfo;
    Class<Goods>(lua, "SeAuctionItemInfo")
        .Constructors<Goods()>()
        .Members<&Goods::dwID, &Goods::dwTypeID, &Goods::iPileCount, &Goods::acProperty>();
    using Offer = SePtlAuction;
    Class<Offer>(lua, "SePtlAuction")
        .Constructors<Offer()>()
        .Members<&Offer::dwID, &Offer::dwAreaID, &Offer::dwPlayerID, &Offer::acPlayerName,
                 &Offer::iSellQ7GMoney, &Offer::dwDstAreaID, &Offer::acDstPlayerName, &Offer::acEndTime,
                 &Offer::iAuctionScore, &Offer::kSellItem>();
    using Message = ChatMessageInfo;
    Class<Message>(lua, "ChatMessageInfo")
        .Constructors<Message()>()
        .Members<&Message::eType, &Message::dwSrcID, &Message::iSize, &Message::acMsg>();
}

void BindMatchRecords(LuaMachine& lua)
{
    using Value = SeUserDataOperate;
    Class<Value>(lua, "SeUserDataOperate")
        .Constructors<Value()>()
        .Members<&Value::iValue, &Value::fValue, &Value::ilValue>()
        .Property<&IsTrue, &SetTrue>("bValue");
    using Equipment = SePtlEquipItem;
    Class<Equipment>(lua, "SePtlEquipItem")
        .Constructors<Equipment()>()
        .Members<&Equipment::dwItemTypeID, &Equipment::dwCardTypeID, &Equipment::dwStrengthenTypeID,
                 &Equipment::dwRandomID>()
        .MemberAs<&Clear<Equipment>, void()>();
    using Goods = SeShopItemData;
    Class<Goods>(lua, "SeShopItemData")
        .Constructors<Goods()>()
        .Members<&Goods::iPos, &Goods::iTypeID, &Goods::iCurStorage, &Goods::iStockTime>();
    using Item = SePureUnitItemInfo;
    Class<Item>(lua, "SePureUnitItemInfo")
        .Constructors<Item()>()
        .Members<&Item::iChangeFlag, &Item::iID, &Item::iTypeID, &Item::iPileCount, &Item::iUseCount,
                 &Item::iSpecialNums, &Item::iLevelUpNums, &Item::iOwnerPlay, &Item::iValidTime,
                 &Item::iLastValidTime, &Item::iData, &Item::iPackagePos, &Item::iBuyTime,
                 &Item::uiRefreshTime, &Item::uiRecycleTime, &Item::bDeadBuyIn, &Item::uiAscriptionTime,
                 &Item::iLastUseTime, &Item::bCanSell, &Item::bValid, &Item::iItemProperty, &Item::iCoolDown,
                 &Item::bPackage, &Item::iPackageValidTime>()
        .MemberAs<&Clear<Item>, void()>();
    using Skill = SePureUnitSkillInfo;
    Class<Skill>(lua, "SePureUnitSkillInfo")
        .Members<&Skill::m_iItemId, &Skill::m_iSkillId, &Skill::m_iOrgSkillId, &Skill::m_iSkillLevel,
                 &Skill::m_iSkillCount, &Skill::m_iSkillMaxPileNum, &Skill::m_iSkillEnterCdTime,
                 &Skill::m_iSkillAllCdTime, &Skill::m_iSkillPileCDTime, &Skill::m_iSkillMana,
                 &Skill::m_iSpellDistance, &Skill::m_iEffectScope, &Skill::m_iSkillXuLiMaxTime,
                 &Skill::m_iSkillXuLiMaxPerfectTime, &Skill::m_iSkillXuLiMaxHeight, &Skill::m_abSkillActive,
                 &Skill::m_abSkillForbid>()
        .MemberAs<&Clear<Skill>, void()>();
    using PetItem = SePurePetItemInfo;
    Class<PetItem>(lua, "SePurePetItemInfo")
        .Constructors<PetItem()>()
        .Members<&PetItem::iChangeFlag, &PetItem::iPileCount, &PetItem::iBuyTime>()
        .MemberAs<&Clear<PetItem>, void()>();
}

void BindDeathRecords(LuaMachine& lua)
{
    using Hit = SeHeroBeDamagedData;
    Class<Hit>(lua, "SeHeroBeDamagedData")
        .Constructors<Hit()>()
        .Members<&Hit::iAttackerID, &Hit::iAttackSeat, &Hit::iDamageType, &Hit::fDamage, &Hit::iSkillID,
                 &Hit::iDamageTime>();
    Class<MapDamageData>(lua, "MapDamageData")
        .Constructors<MapDamageData()>()
        .Members<&MapDamageData::iSkillID, &MapDamageData::fDamage>();
    using Dealer = SeFinalDeathRecordData;
    Class<Dealer>(lua, "SeFinalDeathRecordData")
        .Constructors<Dealer()>()
        .Members<&Dealer::iTypeID, &Dealer::aiItemTypeID, &Dealer::kMapDamage>();
    using Recap = GeDeathRecordData;
    Class<Recap>(lua, "GeDeathRecordData")
        .Members<&Recap::aiUnitID, &Recap::aiTypeID, &Recap::aiLevel, &Recap::akName, &Recap::aiDamage,
                 &Recap::aiDamageType, &Recap::aiSkillTypeID, &Recap::Clear>();
}

void BindShownRecords(LuaMachine& lua)
{
    using Message = BeShareUIWindowData;
    Class<Message>(lua, "BeShareUIWindowData")
        .Constructors<Message()>()
        .Members<&Message::eWindowType, &Message::iID, &Message::iSkillID, &Message::iRemoveTime,
                 &Message::iResID, &Message::ullResID, &Message::iUnitID, &Message::bRemove,
                 &Message::iValue1, &Message::fValue1, &Message::fValue2, &Message::fValue3,
                 &Message::fValue4, &Message::iShowGroup, &Message::iShowPlayer, &Message::fHeight,
                 &Message::kDebugStr, &Message::aiDatas, &Init<Message>>();
    using Point = BeShareMapPointData;
    Class<Point>(lua, "BeShareMapPointData")
        .Constructors<Point()>()
        .Members<&Point::iChangeFlag, &Point::iID, &Point::iTypeID, &Point::iCamp, &Point::fPosX,
                 &Point::fPosY>();
}

} // namespace

void BindFeedRecords(LuaMachine& lua)
{
    BindEnumerations(lua);
    BindEndRecords(lua);
    BindTownRecords(lua);
    BindMatchRecords(lua);
    BindDeathRecords(lua);
    BindShownRecords(lua);
}

} // namespace zolt
