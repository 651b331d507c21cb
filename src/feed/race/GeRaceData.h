#pragma once

#include "base/math/Numbers.h"
#include "core/events/Event.h"
#include "feed/model/ClientState.h"
#include "feed/model/GeCardData.h"
#include "feed/model/GeFormulaInfo.h"
#include "feed/race/GeRacePlayerData.h"
#include "feed/race/RaceValues.h"

#include <ClientDLL.h>

#include <initializer_list>
#include <memory>
#include <span>

namespace zolt {

struct MapInfoTable;
struct SkillTable;
class MatchUnit;

enum class RaceButtonKey
{
    ATTACK,
    ATTACK_FANBU,
    ATTACK_BUBING,
    BIGSHOP,
    PREBUY,
    SETTING,
    MINIMAP_SCALE_BIG,
    MINIMAP_SCALE_Small,
    AUDIO_OPEN,
    AUDIO_OFF,
    ADD_SKILL_POINT_OPEN,
    CHANGE_ITEM_SKILLPOS,
    OPEN_ITEM_TIP,
    OPEN_SKILL_TIP,
    DRAG_JOYSTICK,
    OPEN_HERO_PROPERTY,
    OPEN__FIGHT_PROPERTY
};

/// Values that scripts read and write as they are.
struct RaceScriptValues
{
    float fMaxHp = 0, fMaxMp = 0;
    float fRegenHP = 0, fRegenMP = 0;
    float fShild = 0;
    float fSpeed = 0;
    int iRealPlayerCount = 0;
};

/// Values with which every match begins.
struct RaceState
{
    bool m_bIsLoading = false;
    bool m_bSingleGame = false;
    bool m_bWatching = false;
    bool m_RaceOver = false;
    bool m_bIsReLinkEnterRace = false;
    bool m_bNoFog = false;
    bool m_bIsNight = false;
    bool m_bRankResult = false;
    int m_iRaceBeginFlag = 0;

    int m_iRaceMapID = -1;
    int m_iMapMaxCamps = 0;
    uint32_t m_eMapType = 0;                           // E_MAPINFOTABLE_TYPE
    uint32_t m_eRaceMapType = 0;                       // E_MAPINFOTABLE_RACEMAPTYPE
    OrderedMap<int, SeUserDataOperate> m_kMapUserData; // by CSharpUserDataKey

    int m_iLocalPlayerIndex = 0;
    int m_iFocusPlayerID = -1;
    bool m_bInJoyStick = false;
    int m_SelfHP = 0, m_SelfMP = 0, m_SelfExp = 0;
    int m_iCarryFlag = 0;
    int m_iForceTargetID = 0, m_iTargetUnitID = 0;
    int m_iLastEnemyDisappearTime = 0;

    bool m_bFirstTowerKilled = false;
    int m_iCampAKill = 0, m_iCampBKill = 0, m_iCampCKill = 0, m_iCampDKill = 0;
    int m_iCampAShiQi = 20, m_iCampBShiQi = 20, m_iCampShiQi = 20;

    // What a seat shows when it kills or hits hard
    OrderedMap<int, std::vector<int>> m_KillEffects, m_CritileEffects;
    OrderedMap<int, std::vector<std::string>> m_CritileIconEffects;

    bool m_bCameraLock = false;
    float m_fCameraDegree = 0; // radians
    bool m_bOperatorModeJoyStick = true;
    int m_iRangeCast = 0;
    int m_iJoyStickLockEnemy = 0;
    bool m_bFixedCancelSkill = true;
    int m_iIsAutoSkill = 1;
    bool m_bAttackDoubleStick = true;

    int m_iCurrentPing = -1;
    int m_iSwitchToFirTimes = 0, m_iSwitchToSecTimes = 0;
    int m_dwFirstLinkUseTime = 0, m_dwSecondLinkUseTime = 0;
    int m_dwLastSwitchTime = 0;
    bool m_bLastRaceContinue = false;
};

/// What the client knows of the match that is played, watched or replayed, seat by seat. The show
/// data, the library and the scripts write into it; most changes are told as events. Seats count
/// from 0 to 19. Units are known by their ids and looked up in the scene.
class GeRaceData : public RaceScriptValues, public Seats, protected RaceState
{
public:
    static constexpr int kItemsWithSkills = 6; // the first slots; the others are only carried

    // The life of a match

    void Initialize();
    void Reset();
    void Clear();
    /// Hands the results to the town and starts afresh.
    void Finialize();
    void CopyDataToTownDara();

    // The map

    void SetRaceMapID(int mapId);
    int GetRaceMapID() const { return m_iRaceMapID; }
    uint32_t GetMapType() const { return m_eMapType; }
    uint32_t GetRaceMapType() const { return m_eRaceMapType; }
    const MapInfoTable* GetMapInfoRes() const { return m_pkMapInfoRes; }
    bool HasMapProperty(uint32_t property) const;
    void SetMapSize(float width, float height) { m_mapSize = {width, height}; }
    float GetMapWidth() const { return m_mapSize.x; }
    float GetMapHeight() const { return m_mapSize.y; }
    void SetNoFogMap();
    bool IsNoFogMap() const { return m_bNoFog; }
    int GetUnitBagCapacity() const { return IsGuanQiaBag() ? 12 : 6; }
    int GetRaceMapBeginSoundDelayTime() const { return Is5V5Map() ? 6700 : 10; }
    int GetMapMaxFreeRespawnTime() const;
    bool IsMapInfoConfigCanShowRecommon() const;
    /// False, and the position as it was, when the map has none for the camp.
    bool GetUnitHomePos(const MatchUnit* unit, Vector2& position) const;
    bool GetSelfHomePos(Vector2& position) const;
    bool SelfIsInHome(int distance) const;

#define MAP_TEST(Test, ...) bool Test() const;
    MAP_TESTS(MAP_TEST)
#undef MAP_TEST

    // The match as a whole

#define RACE_VALUE(Type, Setter, Getter, Field, ...)                                                         \
    void Setter(Type value);                                                                                 \
    Type Getter() const { return Field; }
    RACE_VALUES(RACE_VALUE)
#undef RACE_VALUE

    void SetIsLoading(bool isLoading);
    bool IsLoading() const { return m_bIsLoading; }
    void SetSingleGame(bool isSingle);
    bool IsSingleGame() const { return m_bSingleGame; }
    /// Known by a digest of 16 bytes.
    void SetRaceID(std::span<const uint8_t> digest);
    const std::string& GetRaceID() const { return m_kRaceID; }
    void SetRacePlayerCount(int count) { iRealPlayerCount = count; }
    int GetRacePlayerCount() const { return clampToInt(iRealPlayerCount + 1LL); }
    int GetFrameCount() const;
    int GetLastFrameCount() const;
    void SetViewReplaySpeed(float speed);
    bool IsOpenImbaRandItem() const { return m_iRaceBeginFlag & 1; }
    const OrderedMap<int, SeUserDataOperate>& GetMapUserDataDic() const { return m_kMapUserData; }
    void SetMapUserDataDicValue(int key, const SeUserDataOperate& data) { m_kMapUserData[key] = data; }
    /// "team 1|team 2;seat 0|seat 1|…"
    void SetAgentState(std::string_view text);
    const std::string& GetTeamAgentState(int camp) const { return m_akTeamAgent[camp == 1 ? 0 : 1]; }
    const std::string& GetHeroAgentState(int seat) const;

    // Seats and who takes them

    GeRacePlayerData* GetRacePlayerData(int seat) { return InRange(seat); }
    bool TryGetPlayerData(int seat, GeRacePlayerData*& player) { return (player = InRange(seat)) != nullptr; }

#define SEAT_VALUE(Type, Setter, SetWhom, Getter, GetWhom, Fallback, Field, ...)                             \
    void Setter(int seat, Type value);                                                                       \
    Type Getter(int seat) const                                                                              \
    {                                                                                                        \
        const GeRacePlayerData* player = GetWhom(seat);                                                      \
        return player ? player->Field : Type(Fallback);                                                      \
    }
    SEAT_VALUES(SEAT_VALUE)
#undef SEAT_VALUE

    void SetRacePlayerDataOrgPlayerId(int seat, int64_t playerId);
    void SetRaceHalfWaryJoinPlayerId(int seat, int64_t playerId);
    bool IsHalfWayJoinPlayer(int seat) const;
    void SendUpdatePlayerEvent(int seat);
    int GetPlayerIDBySeat(int seat) const;
    int GetSelfCurPlayerID() const { return GetPlayerIDBySeat(m_iLocalPlayerIndex); }
    /// The seat stays as it was when nobody has this id.
    bool TryGetPlayerSeatByPlayerId(int playerId, int& seat) const;

    void SetPlayerLogicID(int seat, int heroId);
    int GetHeroIDBySeat(int seat) const { return CheckId(seat) ? m_aiPlayerHeroID[Index(seat)] : 0; }
    int GetPlayerSeatByID(int heroId) const;
    bool TryGetUnitSeat(int unitId, int& seat) const { return (seat = GetPlayerSeatByID(unitId)) != -1; }
    bool TryGetUnit(int seat, MatchUnit*& unit) const { return (unit = HeroOf(seat)) != nullptr; }
    void SetLocalPlayerIndex(int seat);
    int GetLocalPlayerIndex() const { return m_iLocalPlayerIndex; }
    void SetOnlineByHeroID(int heroId, int online);
    bool GetPlayerOnline(int seat) const;
    std::vector<int> GetPlayerIdByCamp(int camp) const; // seats
    std::vector<int> GetPlayerHeroTypeIDByCamp(int camp) const;

    void SetPlayerHeroTypeID(int seat, int heroType);
    int GetPlayerHeroTypeIDBySeat(int seat) const;
    int GetSelfHeroTypeID() const { return GetPlayerHeroTypeIDBySeat(m_iLocalPlayerIndex); }
    void SetRacePlayerHeroTypeID(int seat, uint32_t heroType);
    uint32_t GetPlayerHeroTypeID(int seat) const;

    int GetSelfAreaId() const { return GetAreaID(m_iLocalPlayerIndex); }
    bool IsSelfSameArea(int seat) const { return GetSelfAreaId() >= 1 && GetSelfAreaId() == GetAreaID(seat); }
    void SetPlayerName(int seat, std::string_view name);
    std::string GetPlayerName(int seat) const { return GetPlayerName2(Resolve(seat)); }
    std::string GetPlayerName2(int seat) const;
    std::string GetPlayerCurrentControlHeroName(int seat) const;
    std::string GetPlayerIconBySeat(int seat) const;
    std::string GetSelfIcon() const { return GetPlayerIconBySeat(m_iLocalPlayerIndex); }

    void SetSelfCamp(int camp);
    int GetSelfCamp() const { return m_iSelfCamp; }
    bool IsCamp(int camp, int other) const { return camp == (other == -1 ? m_iSelfCamp : other); }

    void SetEquipItem(int seat, const std::vector<SePtlEquipItem>& items);
    SePtlEquipItem GetEquipItem(int seat, int cote) const;
    void SetRaceShowInfo(int seat, const std::vector<uint16_t>& ids);
    void SetOutEffect(int seat, int typeId);
    const std::vector<int>& GetRaceShowInfo(int seat) const;
    void UpdateRaceShowInfo(int seat, uint32_t skillEffect);
    void AddKillEffect(int seat, int effect) { m_KillEffects[seat].push_back(effect); }
    void AddCritileEffect(int seat, int effect) { m_CritileEffects[seat].push_back(effect); }
    void AddCritileIconEffect(int seat, const std::string& icon)
    {
        m_CritileIconEffects[seat].push_back(icon);
    }
    int GetKillEffect(int seat) const;
    int GetCrititleEffect(int seat) const;
    std::string GetCritileIconEffect(int seat) const;

    // The unit that the local player controls, and its targets

    /// Null while the scene doesn't show it.
    MatchUnit* GetSelfUnit() const;
    void SetCurrentControlID(int unitId);
    int GetCurrentControlID() const { return m_iCurrentControlID; }
    /// The match camera follows the unit, or the one that the player focuses on.
    void SetCurrentControlCamera(int unitId);
    void SetCurrentControlCamera(const MatchUnit* unit);
    int GetLocalPlayer() const;
    std::string GetSelfUnitName() const;
    void SetSelfJoyFace(float face, bool inJoyStick);
    float GetSelfJoyFace() const { return m_fSelfJoyFace; }
    bool IsInJoyStick() const { return m_bInJoyStick; }
    int GetSelfMaxHP() const;
    int GetSelfMaxMP() const;
    void SendSelfMpChangedEvent();
    void SetSelfLive(bool isLive, int time);
    int GetSelfLastDeathTime() const { return m_selfDeathTime; }
    int GetSelfLastReliveTime() const { return m_selfReliveTime; }
    float GetSelfMoveSpeed() const { return fSpeed; }
    void SetMoveSpeed(int seat, float speed);
    void SetCurWatchPoint(float x, float y) { m_kCurWatchPoint = {x, y}; }
    Vector2 GetCurWatchPoint() const;
    void SetEnemyDisappearTime(int time) { m_iLastEnemyDisappearTime = time; }
    bool IsEnemyDisappearLongTime() const;

    void SetTargetUnitID(int unitId, bool isForced, bool isAttack);
    int GetTargetUnitID(bool isForced) const;

    void SetMinDamage(int seat, float damage);
    void SetAttackSpeed(int seat);
    float GetAttackSpeed(int seat) const;
    void SendDamagetChangeEvent(int seat);
    void SendStrEvent(int seat);
    void SendAgiEvent(int seat);
    void SendIntEvent(int seat);
    float GetPlayerAttackedMagicArmor(int seat) const;
    float GetPlayerAttackedPhysicArmor(int seat) const;

    // Skills. Slots 0 to 4 are learned, 12 and 13 can be swapped, 16 to 21 come from items

#define SKILL_VALUE(Type, Setter, Getter, Field, ...)                                                        \
    void Setter(int seat, Type value, int slot);                                                             \
    Type Getter(int slot, int seat) const { return GetSkillInfo(slot, seat).Field; }
    SKILL_VALUES(SKILL_VALUE)
#undef SKILL_VALUE

    SePureUnitSkillInfo& GetSkillInfo(int slot, int seat) const;
    int GetSkillOrgId(int slot, int seat) const { return GetSkillInfo(slot, seat).m_iOrgSkillId; }
    bool CanSelfSkillUpdate(int seat) const { return IsLocalSeat(Resolve(seat)); }
    void SendSkillIdEvent(int slot);
    void SendEventSkillIdChange(int seat, int slot);
    void SendSkillLevelChangeEvent(int seat, int level, int slot);
    void SendSkillCDTimeEvent(int seat, int slot);
    void SendSkillCountChangedEvent(int seat, int count, int slot);
    void SendSkillForbidChangedEvent(int seat, bool isForbidden, int slot);
    void SendSkillActiveChangedEvent(int seat, bool isActive, int slot);
    void SendItemForbidEvent();

    static bool IsRacSwapSkill(int slot) { return slot == 12 || slot == 13; }
    bool HasSkill(int skillId, int seat) const;
    int GetSkillLevel2TypeID(int skillId) const;
    void ChangeHero();
    const SkillTable* GetSkillTable(int slot) const;
    const SkillTable* GetOrgSkillTable(int slot) const;
    bool IsOrgSkillYanShenSkill(int slot) const;
    const SkillTable* GetOrgSkillTableCheckIsYanShenSkill(int slot) const;
    int TryGetUnitMaxLevel() const;
    bool TryGetAllSkillLevelSum(int seat, int& sum) const;
    void SetSkillPoint(int seat);
    int GetSkillPoint(int seat) const { return OrLocal(seat)->m_iSkillPoint; }
    bool HasExclusiveItem(int seat) const;
    bool IsPuYuan() const;
    bool IsPuYuan1SkillLearned() const { return IsPuYuan() && GetSkillLevelAt(0, -1) > 0; }
    bool IsYuanJunLingUsingState() const;
    void SetCarryFlag(int unitId, int flags);
    void SetAllSKillForbid(bool isForbidden);
    bool IsSkillUsable(int slot) const;

    // Items and gold. Items in slots 0 to 5 bring skills

#define ITEM_VALUE(Type, Setter, Field, ...) void Setter(int seat, Type value, int slot);
    ITEM_VALUES(ITEM_VALUE)
#undef ITEM_VALUE

    SePureUnitItemInfo GetItemInfo(int seat, int slot) const;
    void SetItemTypeId(int seat, int itemId, int slot);
    int GetItemTypeId(int slot, int seat) const;
    void AddItemSetData(int seat, int itemId, int slot);
    void DeleteItemSetData(int seat, int itemId, int slot);
    void SendAddItemEvent(int seat, int itemId, int slot);
    void SendDeleteItemEvent(int seat, int itemId, int slot);
    void SendItemInfoPileCount(int seat, int slot);
    void SendItemInfoValidTimeEvent(int seat, int slot);
    void SendItemInfoRecycleTimeEvent(int seat, int slot);
    void SendItemInfoLastUseTimeEvent(int seat, int slot);
    void SetPetItemTypeId(int seat, int itemId, int slot);
    int GetPetItemTypeId(int slot, int seat) const;
    void SetPetItemInfoPileCount(int seat, int count, int slot);
    void SetPetItemInfoBuyTime(int seat, int time, int slot);
    void UpdateAllCampMoney();

    // Camps, kills, deaths, cards

    void SetCampAKill(int kills);
    void SetCampBKill(int kills);
    int GetCampAKill() const { return m_iCampAKill; }
    int GetCampBKill() const { return m_iCampBKill; }
    void SetCampShiQi(int camp, int morale);
    int GetCampAShiQi() const { return m_iCampAShiQi; }
    int GetCampBShiQi() const { return m_iCampBShiQi; }
    int GetCampShiQi() const { return m_iCampShiQi; }
    int GetEnemyShiQi() const { return m_iSelfCamp == SRPC_CAMPA ? m_iCampBShiQi : m_iCampAShiQi; }
    void SetPlayerComboKill(int seat, int kills);
    int GetSelfKill() const;
    int GetPlayerSelfDeathNum() const;

    void SetDeathInfo(int seat, const std::vector<SeHeroBeDamagedData>& hits);
    void SetDeathDamageInfo(int seat, const std::array<SeFinalDeathRecordData, 3>& dealers);
    const std::array<SeFinalDeathRecordData, 3>* GetRaceDeathInfo(int seat) const;
    /// Who dealt how much, the killer first. Fills the seat's recap.
    std::vector<std::pair<int, int>> GetDeathInfo(int seat);
    int GetReliveHeroMoney(const MatchUnit& unit) const;

    void SetCard(int seat, const std::vector<int>& cards);
    void SetCardItem(int seat, const std::vector<int>& items, int current);
    void SetCardSelect(int seat, const std::vector<bool>& selected, const std::vector<int>& indexes,
                       const std::vector<int>& items, int step);
    void SetCardGet(int seat, int rp, int treasure);
    GeCardData* GetPlayerCardData(int seat) { return CheckId(seat) ? &m_akCardData[Index(seat)] : nullptr; }

    // Settings, preferences and links

    bool IsAutoAddSkillPoint() const { return m_iAutoAddSkill == 1; }
    void SetJoyStickLockEnemy(int lock) { m_iJoyStickLockEnemy = lock; }
    bool GetJoyStickLockEnemy() const { return m_iJoyStickLockEnemy == 1; }
    bool IsRaceRollCamera() const;
    float GetRaceRollCameraDegree() const { return IsRaceRollCamera() ? m_fCameraDegree : 0; }

    std::string GetPlayerPrefsKey(std::string_view baseKey, int seat) const;
    std::string SoundSettingKey(int seat) const;
    std::string ChatSettingKey(int seat) const;
    std::string SwapTipSettingKey() const;
    void ReadPlayerPrefs();
    void ReadMuteRemoteAudioPlyerPrefs(int seat);
    void ReadMuteRemoteTextChatPlyerPrefs(int seat);
    void AddMuteRemoteAudio(int seat);
    void RemoveMuteRemoteAudio(int seat);
    void AddMuteRemoteTextChat(int seat);
    void RemoveMuteRemoteTextChat(int seat);
    bool IsMuteRemoteAudio(int seat) const;
    bool IsMuteRemoteTextChat(int seat) const;

    void SetPingValue(int ping);
    int GetPingValue() const { return m_iCurrentPing; }
    void StopQuickReconRace();
    bool IsReLink() const;
    void ClearReconData();

    bool AddSwicthTimes(int route);
    int GetSwitchTimes(int route) const;
    void AddLinkUseTime(int route);
    int GetLinkUseTime(int route) const;
    int GetCurLinkUseTime(int route) const;

    void SetOvraButtonData(RaceButtonKey key, int count);
    int GetOvraButttonData(RaceButtonKey key) const;

    GeFormulaInfo FormulaInfo;

private:
    static size_t Index(int seat) { return static_cast<size_t>(seat); }
    int Resolve(int seat) const { return seat == -1 ? m_iLocalPlayerIndex : seat; }
    bool IsLocalSeat(int seat) const { return seat == m_iLocalPlayerIndex; }
    bool IsWatchedSeat(int seat) const { return m_bWatching && IsLocalSeat(seat); }
    /// The unit of a seat's hero.
    MatchUnit* HeroOf(int seat) const;

    // Whom a seat number reaches, as the lists of values say, beside InRange and Exact
    GeRacePlayerData* OrLocal(int seat) const { return Exact(Resolve(seat)); }
    GeRacePlayerData* OrLocalInRange(int seat) const { return InRange(Resolve(seat)); }

    bool IsMap(std::initializer_list<const char*> ids) const;
    bool IsRowOf(std::initializer_list<const char*> ids) const;
    bool GetHomePos(int camp, Vector2& position) const;
    SePureUnitItemInfo& ItemSlot(int seat, int slot);
    const SkillTable* ActiveSkillOf(int itemId) const;

    // What follows when a value was stored
    void TellHp(int seat, int hp);
    void TellMp(int seat, int mp);
    void TellScore(const Event<int>& own, int seat, int count);
    void TellDeathEndTime(int seat, int time);
    void TellBigSkill(const Event<int>& event, int seat, int slot);
    void TellPileCount(int seat, int count, int slot);
    void OnSkillSet(int seat, int skillId, int slot);

    const MapInfoTable* m_pkMapInfoRes = nullptr;
    Vector2 m_mapSize;
    std::string m_kRaceID;
    std::array<std::string, 2> m_akTeamAgent;
    std::array<std::string, kSeats> m_akHeroAgent;
    int m_iEngineLevel = 0;

    std::array<GeCardData, kSeats> m_akCardData;
    std::array<int, kSeats> m_aiPlayerHeroID{};
    std::array<int, kSeats> m_aiPlayerHeroTypeID{};
    OrderedMap<int, int> m_aiPlayerHeroID2Seat;
    std::vector<int> m_muteRemoteAudio, m_muteRemoteTextChat; // seats

    int m_iSelfCamp = 0;
    int m_iLocalLogicID = 0;
    int m_iCurrentControlID = 0;
    float m_fSelfFowPosX = 0, m_fSelfFowPosY = 0;
    float m_fSelfJoyFace = 0;
    float m_fUseLogicTargetFaceTime = 0;
    Vector2 m_kCurWatchPoint;
    int m_iLastHeroDeathTime = 0;
    int m_selfDeathTime = 0, m_selfReliveTime = 0;
    int m_iXuLiSkillTypeID = 0, m_iXuLiStartTime = 0;

    bool m_bIsQuickReconRace = false;
    bool m_bJoyStickModeDouble = false;
    bool m_bRangeCastStopMove = false;
    bool m_bShowDamageTips = false;
    int m_iAutoAddSkill = 0;
    float m_fUIAngleOffset = 0;
    OrderedMap<int, int> m_kOvraButtonData; // by RaceButtonKey
};

} // namespace zolt
