// The data of a match and of its seats for scripts.
#include "feed/FeedBinding.h"

#include "feed/MatchScene.h"
#include "feed/race/GeRaceData.h"
#include "script/binding/Class.h"
#include "script/binding/ScriptBytes.h"
#include "tables/rows/MapInfoTable.h"
#include "tables/rows/SkillTable.h"

namespace zolt {

namespace {

using Data = GeRaceData;

constexpr int kLocalSeat = -1; // when scripts ask for a skill without a seat

/// Scripts pass the text that the key is appended to.
std::string AppendPrefsKey(const Data& race, const std::string& text, std::string_view baseKey, int seat)
{
    return text + race.GetPlayerPrefsKey(baseKey, seat);
}

void BindValues(Class<Data>& race)
{
#define MAP_TEST(Test, ...) race.Member<&Data::Test>();
#define RACE_VALUE(Type, Setter, Getter, ...) race.Members<&Data::Setter, &Data::Getter>();
#define SEAT_VALUE(Type, Setter, SetWhom, Getter, ...) race.Members<&Data::Setter, &Data::Getter>();
#define SKILL_VALUE(Type, Setter, Getter, ...)                                                               \
    race.Member<&Data::Setter>().Member<&Data::Getter>(#Getter, kLocalSeat);
#define ITEM_VALUE(Type, Setter, ...) race.Member<&Data::Setter>();
    MAP_TESTS(MAP_TEST)
    RACE_VALUES(RACE_VALUE)
    SEAT_VALUES(SEAT_VALUE)
    SKILL_VALUES(SKILL_VALUE)
    ITEM_VALUES(ITEM_VALUE)
}

void BindPlayer(LuaMachine& lua)
{
    using Player = GeRacePlayerData;
    using Horn = Player::NameAndMessage;
    Class<Player>(lua, "GeRacePlayerData")
        .MadeBy<&std::make_shared<Player>>()
        .Members<
            &Player::iSeatIndex, &Player::kName, &Player::iCurPlayerID, &Player::iOrgPlayerID,
            &Player::m_bIsHalfWayJoinPlyer, &Player::iHeroTypeID, &Player::m_iHeroState,
            &Player::m_dwUnlockSkin, &Player::iSeatFlag, &Player::iTeamID, &Player::iScore,
            &Player::iHeroScore, &Player::m_iShowLvl, &Player::m_bMonthCard, &Player::m_iAttributePoint,
            &Player::m_iKillerLogicID, &Player::iDeathCDTime, &Player::iReliveBuyCDTime, &Player::iMaxHp,
            &Player::iMaxMp, &Player::iCurrentHp, &Player::iCurrentMp, &Player::fBaseStr, &Player::fBaseAgi,
            &Player::fBaseInt, &Player::fAddStr, &Player::fAddAgi, &Player::fAddInt, &Player::fMinDamage,
            &Player::fMaxDamage, &Player::fAddDamage, &Player::iAttackCd, &Player::fAttackSpeed,
            &Player::fPetExp, &Player::iCamp, &Player::fGameHeath, &Player::iTypeID, &Player::m_iSkinID,
            &Player::m_iMVPValue, &Player::m_iEquipScore, &Player::m_iAreaID, &Player::m_uiHeroMasterPoint,
            &Player::akEquipItem, &Player::akRaceShowInfo, &Player::iGold, &Player::iAllGold, &Player::iKill,
            &Player::iDeath, &Player::iAssist, &Player::iZBNums, &Player::iFBNums, &Player::iComboKill,
            &Player::iContinueKill2, &Player::iContinueKill3, &Player::iContinueKill4,
            &Player::iContinueKill5, &Player::iContributeValue, &Player::iDLDGold, &Player::iDeathBeginTime,
            &Player::iDeathEndTime, &Player::iMMR, &Player::iWinLose, &Player::dwHeroDamage,
            &Player::iSelectStatu, &Player::iLastSelectTime, &Player::iLastSelectLevel, &Player::m_iOnline,
            &Player::m_VipLevel, &Player::m_byManorWarWinNum, &Player::m_iKillBossNum, &Player::m_iAllDamage,
            &Player::m_iAllBeDamage, &Player::m_iAllCure, &Player::m_iMissionRate,
            &Player::m_iTalentSkillTypeID, &Player::m_iCurrentControlHero, &Player::m_iControlHeroLevel,
            &Player::iControlType, &Player::iAttackingUnitID, &Player::m_iSkillPoint,
            &Player::m_iSkillManaType, &Player::iEnergyValue, &Player::m_iPetID, &Player::iPetCurLevel,
            &Player::iPetCanLearnLevel, &Player::m_iCharactor, &Player::m_fAttack, &Player::m_fMagicNum,
            &Player::m_fSkillDamagePer, &Player::m_fMissRate, &Player::m_fArmor, &Player::m_fMagicArmor,
            &Player::m_fArmorPass, &Player::m_fMagicPass, &Player::fPhysicCritical, &Player::fMagicCritical,
            &Player::fMagicBlood, &Player::fMagicCost, &Player::fSkillCD, &Player::SkillInfos,
            &Player::aiItemTypeID, &Player::ItemInfos, &Player::aiPetItemTypeID, &Player::PetItemInfos,
            &Player::kDeathRecordData, &Player::akFinalDeathRecord, &Player::m_akHeroBeDamageData,
            &Player::Get, &Player::Clear, &Player::ClearRaceData, &Player::ClearRaceRelinkData>()
        .Methods<&Player::GetNewHornStruct, &Player::SetHornList, &Player::GetHornList>();
    Class<Horn>(lua, "GeRacePlayerData.NameAndMessage")
        .Constructors<Horn()>()
        .Members<&Horn::name, &Horn::message>();
}

} // namespace

void BindGeRaceData(LuaMachine& lua)
{
    BindPlayer(lua);
    using Damage = std::pair<int, int>;
    Class<Damage>(lua, "KeyValuePair").Member<&Damage::first>("Key").Member<&Damage::second>("Value");
    Class<Data> race(lua, "GeRaceData");
    BindValues(race);
    race.Methods<&Data::CheckId, &Data::IsRacSwapSkill>()
        .MemberWith<&Data::SetRaceID, OrEmpty<ScriptBytes>>()
        .MemberWith<&Data::SetPlayerName, int, OrEmpty<std::string_view>>()
        .MemberWith<&Data::TryGetAllSkillLevelSum, int, InOut<int>>()
        .MemberWith<&AppendPrefsKey, const Data&, OrEmpty<std::string>, std::string_view, int>(
            "GetPlayerPrefsKey");
    race.Members<&Data::fMaxHp, &Data::fMaxMp, &Data::fSpeed, &Data::fRegenHP, &Data::fRegenMP, &Data::fShild,
                 &Data::iRealPlayerCount, &Data::FormulaInfo>();
    race.Members<&Data::Initialize, &Data::Reset, &Data::Clear, &Data::Finialize,
                 &Data::CopyDataToTownDara>();
    race.Members<&Data::SetRaceMapID, &Data::GetRaceMapID, &Data::GetMapType, &Data::GetRaceMapType,
                 &Data::GetMapInfoRes, &Data::HasMapProperty, &Data::SetMapSize, &Data::GetMapWidth,
                 &Data::GetMapHeight, &Data::SetNoFogMap, &Data::IsNoFogMap, &Data::GetUnitBagCapacity,
                 &Data::GetRaceMapBeginSoundDelayTime, &Data::GetMapMaxFreeRespawnTime,
                 &Data::IsMapInfoConfigCanShowRecommon, &Data::GetUnitHomePos, &Data::GetSelfHomePos,
                 &Data::SelfIsInHome>();
    race.Members<&Data::SetIsLoading, &Data::IsLoading, &Data::SetSingleGame, &Data::IsSingleGame,
                 &Data::GetRaceID, &Data::SetRacePlayerCount, &Data::GetRacePlayerCount, &Data::GetFrameCount,
                 &Data::GetLastFrameCount, &Data::SetViewReplaySpeed, &Data::IsOpenImbaRandItem,
                 &Data::GetMapUserDataDic, &Data::SetMapUserDataDicValue, &Data::SetAgentState,
                 &Data::GetTeamAgentState, &Data::GetHeroAgentState>();
    race.Members<
        &Data::GetRacePlayerData, &Data::TryGetPlayerData, &Data::SetRacePlayerDataOrgPlayerId,
        &Data::SetRaceHalfWaryJoinPlayerId, &Data::IsHalfWayJoinPlayer, &Data::SendUpdatePlayerEvent,
        &Data::GetPlayerIDBySeat, &Data::GetSelfCurPlayerID, &Data::TryGetPlayerSeatByPlayerId,
        &Data::TryGetSeatByPlayerId, &Data::SetPlayerLogicID, &Data::GetHeroIDBySeat,
        &Data::GetPlayerSeatByID, &Data::TryGetUnitSeat, &Data::TryGetUnit, &Data::SetLocalPlayerIndex,
        &Data::GetLocalPlayerIndex, &Data::SetOnlineByHeroID, &Data::GetPlayerOnline,
        &Data::GetPlayerIdByCamp, &Data::GetPlayerHeroTypeIDByCamp, &Data::SetPlayerHeroTypeID,
        &Data::GetPlayerHeroTypeIDBySeat, &Data::GetSelfHeroTypeID, &Data::SetRacePlayerHeroTypeID,
        &Data::GetPlayerHeroTypeID, &Data::GetSelfAreaId, &Data::IsSelfSameArea, &Data::GetPlayerName,
        &Data::GetPlayerName2, &Data::GetPlayerCurrentControlHeroName, &Data::GetPlayerIconBySeat,
        &Data::GetSelfIcon, &Data::SetSelfCamp, &Data::GetSelfCamp, &Data::IsCamp, &Data::SetEquipItem,
        &Data::GetEquipItem, &Data::SetRaceShowInfo, &Data::SetOutEffect, &Data::GetRaceShowInfo,
        &Data::UpdateRaceShowInfo, &Data::AddKillEffect, &Data::AddCritileEffect, &Data::AddCritileIconEffect,
        &Data::GetKillEffect, &Data::GetCrititleEffect, &Data::GetCritileIconEffect>();
    race.Members<&Data::GetSelfUnit, &Data::SetCurrentControlID, &Data::GetCurrentControlID,
                 &Data::GetLocalPlayer, &Data::GetSelfUnitName, &Data::SetSelfJoyFace, &Data::GetSelfJoyFace,
                 &Data::IsInJoyStick, &Data::GetSelfMaxHP, &Data::GetSelfMaxMP, &Data::SendSelfMpChangedEvent,
                 &Data::SetSelfLive, &Data::GetSelfLastDeathTime, &Data::GetSelfLastReliveTime,
                 &Data::GetSelfMoveSpeed, &Data::SetMoveSpeed, &Data::SetCurWatchPoint,
                 &Data::GetCurWatchPoint, &Data::SetEnemyDisappearTime, &Data::IsEnemyDisappearLongTime,
                 &Data::SetTargetUnitID, &Data::GetTargetUnitID, &Data::SetMinDamage, &Data::SetAttackSpeed,
                 &Data::GetAttackSpeed, &Data::SendDamagetChangeEvent, &Data::SendStrEvent,
                 &Data::SendAgiEvent, &Data::SendIntEvent, &Data::GetPlayerAttackedMagicArmor,
                 &Data::GetPlayerAttackedPhysicArmor>()
        .Overloads<overload<int>(&Data::SetCurrentControlCamera),
                   overload<const MatchUnit*>(&Data::SetCurrentControlCamera)>();
    race.Member<&Data::GetSkillInfo>("GetSkillInfo", kLocalSeat)
        .Member<&Data::GetSkillOrgId>("GetSkillOrgId", kLocalSeat)
        .Member<&Data::HasSkill>("HasSkill", kLocalSeat)
        .Member<&Data::GetSkillPoint>("GetSkillPoint", kLocalSeat)
        .Member<&Data::IsSkillForbid>("IsSkillForbid", kLocalSeat)
        .Member<&Data::HasExclusiveItem>("HasExclusiveItem", kLocalSeat);
    race.Members<
        &Data::CanSelfSkillUpdate, &Data::SendSkillIdEvent, &Data::SendEventSkillIdChange,
        &Data::SendSkillLevelChangeEvent, &Data::SendSkillCDTimeEvent, &Data::SendSkillCountChangedEvent,
        &Data::SendSkillForbidChangedEvent, &Data::SendSkillActiveChangedEvent, &Data::SendItemForbidEvent,
        &Data::GetSkillLevel2TypeID, &Data::ChangeHero, &Data::GetSkillTable, &Data::GetOrgSkillTable,
        &Data::IsOrgSkillYanShenSkill, &Data::GetOrgSkillTableCheckIsYanShenSkill, &Data::TryGetUnitMaxLevel,
        &Data::SetSkillPoint, &Data::IsPuYuan, &Data::IsPuYuan1SkillLearned, &Data::IsYuanJunLingUsingState,
        &Data::SetCarryFlag, &Data::SetSkillForbid, &Data::SetAllSKillForbid, &Data::IsSkillUsable>();
    race.Members<&Data::GetItemInfo, &Data::SetItemTypeId, &Data::GetItemTypeId, &Data::AddItemSetData,
                 &Data::DeleteItemSetData, &Data::SendAddItemEvent, &Data::SendDeleteItemEvent,
                 &Data::SendItemInfoPileCount, &Data::SendItemInfoValidTimeEvent,
                 &Data::SendItemInfoRecycleTimeEvent, &Data::SendItemInfoLastUseTimeEvent,
                 &Data::SetPetItemTypeId, &Data::GetPetItemTypeId, &Data::SetPetItemInfoPileCount,
                 &Data::SetPetItemInfoBuyTime, &Data::UpdateAllCampMoney>();
    race.Members<&Data::SetCampAKill, &Data::SetCampBKill, &Data::GetCampAKill, &Data::GetCampBKill,
                 &Data::SetCampShiQi, &Data::GetCampAShiQi, &Data::GetCampBShiQi, &Data::GetCampShiQi,
                 &Data::GetEnemyShiQi, &Data::GetSelfKill, &Data::GetPlayerSelfDeathNum, &Data::GetDeathInfo,
                 &Data::GetReliveHeroMoney, &Data::SetPlayerComboKill, &Data::SetDeathInfo,
                 &Data::SetDeathDamageInfo, &Data::GetRaceDeathInfo, &Data::SetCard, &Data::SetCardItem,
                 &Data::SetCardSelect, &Data::SetCardGet, &Data::GetPlayerCardData>();
    race.Members<&Data::SoundSettingStringKey, &Data::ChatSettingStringKey, &Data::SwapTipSettingStringKey>();
    race.Members<&Data::IsAutoAddSkillPoint, &Data::SetJoyStickLockEnemy, &Data::GetJoyStickLockEnemy,
                 &Data::IsRaceRollCamera, &Data::GetRaceRollCameraDegree, &Data::SoundSettingKey,
                 &Data::ChatSettingKey, &Data::SwapTipSettingKey, &Data::ReadPlayerPrefs,
                 &Data::ReadMuteRemoteAudioPlyerPrefs, &Data::ReadMuteRemoteTextChatPlyerPrefs,
                 &Data::AddMuteRemoteAudio, &Data::RemoveMuteRemoteAudio, &Data::AddMuteRemoteTextChat,
                 &Data::RemoveMuteRemoteTextChat, &Data::IsMuteRemoteAudio, &Data::IsMuteRemoteTextChat,
                 &Data::SetPingValue, &Data::GetPingValue, &Data::StopQuickReconRace, &Data::IsReLink,
                 &Data::ClearReconData, &Data::AddSwicthTimes, &Data::GetSwitchTimes, &Data::AddLinkUseTime,
                 &Data::GetLinkUseTime, &Data::GetCurLinkUseTime, &Data::SetOvraButtonData,
                 &Data::GetOvraButttonData>();
}

} // namespace zolt
