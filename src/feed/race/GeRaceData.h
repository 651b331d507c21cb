/*
 * Keeps what is known about one match and offers it by map, by seat and for the local player. The
 * state lies in three places: script values in a public base, match state in a protected base that
 * outside code reaches through methods, and the class's own fields. Reset renews the two bases,
 * while Clear empties the seats, cards, hero ids and mute lists, so ending a match takes both.
 * Lists of values, expanded by macros, declare many of the setters and getters. Lookups that go
 * through Resolve take seat -1 as the local player's seat, so the local index has to be set before
 * they are used.
 */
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

// Named here without their definitions, which is enough because this header uses them just through
// pointers and references.
struct MapInfoTable;
struct SkillTable;
class MatchUnit;

// Keys of the counts in m_ovraButtonData. The values run from 0 in this order, so a key inserted
// in the middle renumbers those after it.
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

/// Values that scripts read and write directly.
struct RaceScriptValues
{
    float fMaxHp = 0, fMaxMp = 0;
    float fRegenHP = 0, fRegenMP = 0;
    float fShild = 0;
    float fSpeed = 0;
    // One less than what GetRacePlayerCount returns. The town receives this raw number.
    int iRealPlayerCount = 0;
};

/// Values that are reset for every match.
struct RaceState
{
    bool m_isLoading = false;
    bool m_isSingleGame = false;
    bool m_isWatching = false;
    bool m_raceOver = false;
    bool m_isReLinkEnterRace = false;
    // Set by the map's property or by SetNoFogMap. SetRaceMapID can turn it on but not off;
    // Initialize works it out anew.
    bool m_noFog = false;
    bool m_isNight = false;
    bool m_rankResult = false;
    // A set of bits, of which IsOpenImbaRandItem reads the lowest.
    int m_raceBeginFlag = 0;

    // Stays -1 until SetRaceMapID finds a row. Reset brings -1 back, although the row itself is
    // kept in m_mapInfoRes.
    int m_raceMapID = -1;
    // This and the two types below are copied from the map's row, so they change together with the
    // map id.
    int m_mapMaxCamps = 0;
    uint32_t m_mapType = 0;                           // E_MAPINFOTABLE_TYPE
    uint32_t m_raceMapType = 0;                       // E_MAPINFOTABLE_RACEMAPTYPE
    OrderedMap<int, SeUserDataOperate> m_mapUserData; // by CSharpUserDataKey

    // The seat that -1 stands for in Resolve. After a Reset that is seat 0 until another is set.
    int m_localPlayerIndex = 0;
    int m_focusPlayerID = -1;
    int m_currentControlID = 0; // the next match may give this id to another unit
    bool m_inJoyStick = false;
    int m_selfHP = 0, m_selfMP = 0, m_selfExp = 0;
    int m_carryFlag = 0;
    int m_forceTargetID = 0, m_targetUnitID = 0;
    int m_lastEnemyDisappearTime = 0;

    bool m_firstTowerKilled = false;
    int m_campAKill = 0, m_campBKill = 0, m_campCKill = 0, m_campDKill = 0;
    // Morale starts at 20, so a camp shows 20 and not 0 before its first change.
    int m_campAShiQi = 20, m_campBShiQi = 20, m_campShiQi = 20;

    // The effects that a seat shows for kills and critical hits
    OrderedMap<int, std::vector<int>> m_killEffects, m_criticalEffects;
    OrderedMap<int, std::vector<std::string>> m_criticalIconEffects;

    // False is just the value after Reset; Initialize sets it to true right afterwards, so a match
    // begins with the camera locked.
    bool m_cameraLock = false;
    // Handed out by GetRaceRollCameraDegree, which replaces it with 0 while the camera isn't a
    // rolling one.
    float m_cameraDegree = 0; // radians
    bool m_operatorModeJoyStick = true;
    int m_rangeCast = 0;
    // Kept as a number, of which the getter accepts 1 alone as on.
    int m_joyStickLockEnemy = 0;
    bool m_fixedCancelSkill = true;
    int m_isAutoSkill = 1;
    bool m_attackDoubleStick = true;

    // Is -1 after Reset, which tells a ping that hasn't been set from a ping of 0.
    int m_currentPing = -1;
    int m_switchToFirTimes = 0, m_switchToSecTimes = 0;
    int m_firstLinkUseTime = 0, m_secondLinkUseTime = 0;
    int m_lastSwitchTime = 0;
    bool m_lastRaceContinue = false;
};

/// The data of the match that is played, watched or replayed, most of it by seat. The show data, the library
/// and the scripts set it, and most changes raise events. Seats count from 0 to 19. Units are stored by their
/// ids, and looked up in the scene.
class GeRaceData : public RaceScriptValues, public Seats, protected RaceState
{
public:
    // Equals the number of skill slots that items fill, 16 to 21, so a change here has to go with
    // those slots.
    static constexpr int kItemsWithSkills = 6; // the first slots; items in the others are only carried

    // The life of a match

    void Initialize();
    // Renews the two bases and nothing else. Seats, cards and mute lists need Clear as well.
    void Reset();
    // Empties the seats and what is stored beside them, and leaves the inherited values to Reset.
    void Clear();
    /// Copies the results to the town's data, and resets the match's.
    void Finialize();
    // Can be called alone, since it changes nothing in the match. It has to run before Reset and
    // Clear, which remove what it reads.
    void CopyDataToTownDara();

    // The map

    void SetRaceMapID(int mapId);
    int GetRaceMapID() const { return m_raceMapID; }
    uint32_t GetMapType() const { return m_mapType; }
    uint32_t GetRaceMapType() const { return m_raceMapType; }
    // Null until SetRaceMapID has found a row, and null again after it was given an unknown map,
    // so callers must check it.
    const MapInfoTable* GetMapInfoRes() const { return m_mapInfoRes; }
    bool HasMapProperty(uint32_t property) const;
    // The size is separate from the map's row: SetRaceMapID doesn't fill it in, and Reset doesn't
    // clear it.
    void SetMapSize(float width, float height) { m_mapSize = {width, height}; }
    float GetMapWidth() const { return m_mapSize.x; }
    float GetMapHeight() const { return m_mapSize.y; }
    void SetNoFogMap();
    bool IsNoFogMap() const { return m_noFog; }
    int GetUnitBagCapacity() const { return IsGuanQiaBag() ? 12 : 6; }
    int GetRaceMapBeginSoundDelayTime() const { return Is5V5Map() ? 6700 : 10; }
    int GetMapMaxFreeRespawnTime() const;
    bool IsMapInfoConfigCanShowRecommon() const;
    /// Returns false, and leaves the position unchanged, when the map has no home for the camp.
    bool GetUnitHomePos(const MatchUnit* unit, Vector2& position) const;
    // Fails as GetUnitHomePos does, and also while the own camp is still 0, since camps with a
    // home count from 1.
    bool GetSelfHomePos(Vector2& position) const;
    // True up to and including the distance. False when the player has no unit in the scene or the
    // camp has no home.
    bool SelfIsInHome(int distance) const;

// One list gives both the declarations here and the bodies in the source file, so a new test needs
// a single entry. The condition isn't used here, so it falls into the dots.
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
    bool IsLoading() const { return m_isLoading; }
    void SetSingleGame(bool isSingle);
    bool IsSingleGame() const { return m_isSingleGame; }
    /// The id is a digest of 16 bytes.
    void SetRaceID(std::span<const uint8_t> digest);
    const std::string& GetRaceID() const { return m_raceID; }
    void SetRacePlayerCount(int count) { iRealPlayerCount = count; }
    // Adds one to the stored count, so 9 gives 10. The sum is made in 64 bits because scripts can
    // write any number to the count, and the largest int plus one would overflow.
    int GetRacePlayerCount() const { return clampToInt(iRealPlayerCount + 1LL); }
    int GetFrameCount() const;
    int GetLastFrameCount() const;
    void SetViewReplaySpeed(float speed);
    // Tests one bit, so flags of 1 and 3 give true, and 0 and 2 give false.
    bool IsOpenImbaRandItem() const { return m_raceBeginFlag & 1; }
    const OrderedMap<int, SeUserDataOperate>& GetMapUserDataDic() const { return m_mapUserData; }
    void SetMapUserDataDicValue(int key, const SeUserDataOperate& data) { m_mapUserData[key] = data; }
    /// "team 1|team 2;seat 0|seat 1|…"
    void SetAgentState(std::string_view text);
    // Camp 1 reads the first text. Any other number, even 0 or 3, reads the second, so the index
    // can't leave the array.
    const std::string& GetTeamAgentState(int camp) const { return m_teamAgent[camp == 1 ? 0 : 1]; }
    const std::string& GetHeroAgentState(int seat) const;

    // Seats and their players

    GeRacePlayerData* GetRacePlayerData(int seat) { return InRange(seat); }
    // On failure this sets the caller's pointer to null, so an earlier value doesn't survive the
    // call.
    bool TryGetPlayerData(int seat, GeRacePlayerData*& player) { return (player = InRange(seat)) != nullptr; }

// GetWhom names the lookup that finds the seat's data, which decides whether -1 is understood as
// the local seat. When the lookup finds nothing, the getter returns the fallback converted to the
// value's type. SetWhom has no use in these declarations.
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
    int GetSelfCurPlayerID() const { return GetPlayerIDBySeat(m_localPlayerIndex); }
    /// Leaves `seat` unchanged when no player has this id.
    bool TryGetPlayerSeatByPlayerId(int playerId, int& seat) const;

    void SetPlayerLogicID(int seat, int heroId);
    // A seat outside the range gives 0, but a seat emptied by Clear gives -1, so a test for "no
    // hero" has to allow for both.
    int GetHeroIDBySeat(int seat) const { return CheckId(seat) ? m_playerHeroIds[Index(seat)] : 0; }
    int GetPlayerSeatByID(int heroId) const;
    // Unlike TryGetPlayerSeatByPlayerId, this overwrites the seat with -1 when it fails, so
    // callers can't keep a default in it.
    bool TryGetUnitSeat(int unitId, int& seat) const { return (seat = GetPlayerSeatByID(unitId)) != -1; }
    // The unit is set to null on failure, which happens when the seat's hero has no unit to be
    // found.
    bool TryGetUnit(int seat, MatchUnit*& unit) const { return (unit = HeroOf(seat)) != nullptr; }
    void SetLocalPlayerIndex(int seat);
    int GetLocalPlayerIndex() const { return m_localPlayerIndex; }
    void SetOnlineByHeroID(int heroId, int online);
    bool GetPlayerOnline(int seat) const;
    std::vector<int> GetPlayerIdByCamp(int camp) const; // seats
    std::vector<int> GetPlayerHeroTypeIDByCamp(int camp) const;

    void SetPlayerHeroTypeID(int seat, int heroType);
    int GetPlayerHeroTypeIDBySeat(int seat) const;
    int GetSelfHeroTypeID() const { return GetPlayerHeroTypeIDBySeat(m_localPlayerIndex); }
    void SetRacePlayerHeroTypeID(int seat, uint32_t heroType);
    uint32_t GetPlayerHeroTypeID(int seat) const;

    int GetSelfAreaId() const { return GetAreaID(m_localPlayerIndex); }
    // Area ids below 1 don't count as an area, so two seats that both have 0 are not in the same
    // one.
    bool IsSelfSameArea(int seat) const { return GetSelfAreaId() >= 1 && GetSelfAreaId() == GetAreaID(seat); }
    void SetPlayerName(int seat, std::string_view name);
    // Accepts -1 for the local player and passes on a real seat; GetPlayerName2 gets its seat as
    // it is.
    std::string GetPlayerName(int seat) const { return GetPlayerName2(Resolve(seat)); }
    std::string GetPlayerName2(int seat) const;
    std::string GetPlayerCurrentControlHeroName(int seat) const;
    std::string GetPlayerIconBySeat(int seat) const;
    std::string GetSelfIcon() const { return GetPlayerIconBySeat(m_localPlayerIndex); }

    void SetSelfCamp(int camp);
    int GetSelfCamp() const { return m_selfCamp; }
    // Compares with the own camp when `other` is -1. With own camp 2, IsCamp(2, -1) is true and
    // IsCamp(1, -1) is false.
    bool IsCamp(int camp, int other) const { return camp == (other == -1 ? m_selfCamp : other); }

    void SetEquipItem(int seat, const std::vector<SePtlEquipItem>& items);
    SePtlEquipItem GetEquipItem(int seat, int cote) const;
    void SetRaceShowInfo(int seat, const std::vector<uint16_t>& ids);
    void SetOutEffect(int seat, int typeId);
    const std::vector<int>& GetRaceShowInfo(int seat) const;
    void UpdateRaceShowInfo(int seat, uint32_t skillEffect);
    // Appends without looking for duplicates, so an effect added twice is in the seat's list
    // twice. The two methods below do the same.
    void AddKillEffect(int seat, int effect) { m_killEffects[seat].push_back(effect); }
    void AddCritileEffect(int seat, int effect) { m_criticalEffects[seat].push_back(effect); }
    void AddCritileIconEffect(int seat, const std::string& icon)
    {
        m_criticalIconEffects[seat].push_back(icon);
    }
    int GetKillEffect(int seat) const;
    int GetCrititleEffect(int seat) const;
    std::string GetCritileIconEffect(int seat) const;

    // The unit that the local player controls, and its targets

    /// Null while the scene doesn't have the unit.
    MatchUnit* GetSelfUnit() const;
    void SetCurrentControlID(int unitId);
    int GetCurrentControlID() const { return m_currentControlID; }
    /// Controls and follows a unit that has just come, if the match said so before.
    void WelcomeUnit(int unitId);
    /// Makes the match's camera follow the unit, or the one that the player focuses on.
    void SetCurrentControlCamera(int unitId);
    void SetCurrentControlCamera(const MatchUnit* unit);
    int GetLocalPlayer() const;
    std::string GetSelfUnitName() const;
    void SetSelfJoyFace(float face, bool inJoyStick);
    float GetSelfJoyFace() const { return m_selfJoyFace; }
    bool IsInJoyStick() const { return m_inJoyStick; }
    int GetSelfMaxHP() const;
    int GetSelfMaxMP() const;
    void SendSelfMpChangedEvent();
    void SetSelfLive(bool isLive, int time);
    int GetSelfLastDeathTime() const { return m_selfDeathTime; }
    int GetSelfLastReliveTime() const { return m_selfReliveTime; }
    // Reads the script value directly, so a script's write to fSpeed shows here without a call of
    // SetMoveSpeed.
    float GetSelfMoveSpeed() const { return fSpeed; }
    void SetMoveSpeed(int seat, float speed);
    void SetCurWatchPoint(float x, float y) { m_curWatchPoint = {x, y}; }
    Vector2 GetCurWatchPoint() const;
    void SetEnemyDisappearTime(int time) { m_lastEnemyDisappearTime = time; }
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
    // The setters take the seat first and the slot last, but the getters take the slot first. Both
    // are ints, so the compiler accepts them swapped.
    SKILL_VALUES(SKILL_VALUE)
#undef SKILL_VALUE

    SePureUnitSkillInfo& GetSkillInfo(int slot, int seat) const;
    int GetSkillOrgId(int slot, int seat) const { return GetSkillInfo(slot, seat).m_iOrgSkillId; }
    // True for -1 and for the local player's own seat, and false for the others.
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
    // The slot comes before the seat, so this asks for slot 0 of the local player. A level above 0
    // means that the skill is learned.
    bool IsPuYuan1SkillLearned() const { return IsPuYuan() && GetSkillLevelAt(0, -1) > 0; }
    bool IsYuanJunLingUsingState() const;
    void SetCarryFlag(int unitId, int flags);
    void SetSkillForbid(int seat, bool isForbidden, int slot);
    void SetAllSKillForbid(bool isForbidden);
    /// Whether the skill is forbidden alone, or the local hero is silenced.
    bool IsSkillForbid(int slot, int seat) const;
    bool IsSkillUsable(int slot) const;

    // Items and gold. Items in slots 0 to 5 bring skills

#define ITEM_VALUE(Type, Setter, Field, ...) void Setter(int seat, Type value, int slot);
    // The list gives setters alone. Values are read through GetItemInfo, which takes the seat
    // first, whereas GetItemTypeId takes the slot first.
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
    int GetCampAKill() const { return m_campAKill; }
    int GetCampBKill() const { return m_campBKill; }
    void SetCampShiQi(int camp, int morale);
    int GetCampAShiQi() const { return m_campAShiQi; }
    int GetCampBShiQi() const { return m_campBShiQi; }
    int GetCampShiQi() const { return m_campShiQi; }
    // Knows two sides: camp A gets B's morale, and every other own camp, even an unset one, gets
    // A's.
    int GetEnemyShiQi() const { return m_selfCamp == SRPC_CAMPA ? m_campBShiQi : m_campAShiQi; }
    void SetPlayerComboKill(int seat, int kills);
    int GetSelfKill() const;
    int GetPlayerSelfDeathNum() const;

    /// Tells the unit of a seat's hero when it returns to life, if the match said so before the seat had
    /// its unit.
    void RepeatDeath(int seat);
    void SetDeathInfo(int seat, const std::vector<SeHeroBeDamagedData>& hits);
    void SetDeathDamageInfo(int seat, const std::array<SeFinalDeathRecordData, 3>& dealers);
    const std::array<SeFinalDeathRecordData, 3>* GetRaceDeathInfo(int seat) const;
    /// The attackers with their damage, the killer first. Also fills in the seat's recap.
    std::vector<std::pair<int, int>> GetDeathInfo(int seat);
    int GetReliveHeroMoney(const MatchUnit& unit) const;

    void SetCard(int seat, const std::vector<int>& cards);
    void SetCardItem(int seat, const std::vector<int>& items, int current);
    void SetCardSelect(int seat, const std::vector<bool>& selected, const std::vector<int>& indexes,
                       const std::vector<int>& items, int step);
    void SetCardGet(int seat, int rp, int treasure);
    // Null for a seat outside the range, so callers that don't loop over valid seats must check
    // it.
    GeCardData* GetPlayerCardData(int seat) { return CheckId(seat) ? &m_cardData[Index(seat)] : nullptr; }

    // Settings, preferences and links

    bool IsAutoAddSkillPoint() const { return m_autoAddSkill == 1; }
    void SetJoyStickLockEnemy(int lock) { m_joyStickLockEnemy = lock; }
    // Compares with 1, so another number, such as 2, is stored but counts as off.
    bool GetJoyStickLockEnemy() const { return m_joyStickLockEnemy == 1; }
    bool IsRaceRollCamera() const;
    float GetRaceRollCameraDegree() const { return IsRaceRollCamera() ? m_cameraDegree : 0; }

    // The beginnings of the names under which settings of a match are stored
    static constexpr const char* SoundSettingStringKey = "Race_SoundSettingStringKey";
    // These texts are part of stored names, so settings saved under an old text are no longer
    // found once it is changed.
    static constexpr const char* ChatSettingStringKey = "Race_ChatSettingStringKey";
    static constexpr const char* SwapTipSettingStringKey = "Race_SwapTipSettingStringKey";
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
    int GetPingValue() const { return m_currentPing; }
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

    // SetRaceMapID loads its experience values for the map. It isn't part of the bases, so Reset
    // leaves it alone.
    GeFormulaInfo FormulaInfo;

private:
    // Converts without checking. A seat of -1 would become a huge index, so callers test the seat
    // with CheckId first.
    static size_t Index(int seat) { return static_cast<size_t>(seat); }
    // Replaces -1 and passes on everything else, even numbers that are no seat. With local seat 3,
    // -1 gives 3 and 25 stays 25, so the lookup behind it still has to check the range.
    int Resolve(int seat) const { return seat == -1 ? m_localPlayerIndex : seat; }
    bool IsLocalSeat(int seat) const { return seat == m_localPlayerIndex; }
    bool IsWatchedSeat(int seat) const { return m_isWatching && IsLocalSeat(seat); }
    /// The unit of a seat's hero.
    MatchUnit* HeroOf(int seat) const;

    // Ways to the data of a seat for the lists of values, besides InRange and Exact
    GeRacePlayerData* OrLocal(int seat) const { return Exact(Resolve(seat)); }
    // Differs from OrLocal in the lookup used after -1 is replaced: InRange here, Exact there.
    GeRacePlayerData* OrLocalInRange(int seat) const { return InRange(Resolve(seat)); }

    // Compares the id that was set, while IsRowOf compares the type id in the map's row and is
    // false without a row.
    bool IsMap(std::initializer_list<const char*> ids) const;
    bool IsRowOf(std::initializer_list<const char*> ids) const;
    bool GetHomePos(int camp, Vector2& position) const;
    // Returns a reference so that setters can change the stored item, while the public GetItemInfo
    // returns a copy.
    SePureUnitItemInfo& ItemSlot(int seat, int slot);
    const SkillTable* ActiveSkillOf(int itemId) const;

    // Called after a value was stored
    void TellControl();
    void TellHp(int seat, int hp);
    void TellMp(int seat, int mp);
    void TellScore(const Event<int>& own, int seat, int count);
    void TellDeathEndTime(int seat, int time);
    void TellBigSkill(const Event<int>& event, int seat, int slot);
    void TellPileCount(int seat, int count, int slot);
    void OnSkillSet(int seat, int skillId, int slot);
    void TakeCarryFlags();

    // Lies outside RaceState and so outlives Reset. Initialize depends on this when it reads the
    // fog property.
    const MapInfoTable* m_mapInfoRes = nullptr;
    Vector2 m_mapSize;
    std::string m_raceID;
    // Index 0 belongs to camp 1. SetAgentState fills both or neither.
    std::array<std::string, 2> m_teamAgent;
    std::array<std::string, kSeats> m_heroAgent;
    int m_engineLevel = 0;

    std::array<GeCardData, kSeats> m_cardData;
    // Zeros at first, but -1 after Clear. The hero types below follow the same pattern.
    std::array<int, kSeats> m_playerHeroIds{};
    std::array<int, kSeats> m_playerHeroTypeIds{};
    OrderedMap<int, int> m_aiPlayerHeroID2Seat;
    std::vector<int> m_muteRemoteAudio, m_muteRemoteTextChat; // seats

    // Is 0 until SetSelfCamp is called. That is no camp with a home, so GetSelfHomePos fails until
    // then.
    int m_selfCamp = 0;
    int m_localLogicID = 0;
    float m_selfFowPosX = 0, m_selfFowPosY = 0;
    float m_selfJoyFace = 0;
    float m_useLogicTargetFaceTime = 0;
    Vector2 m_curWatchPoint;
    int m_lastHeroDeathTime = 0;
    int m_selfDeathTime = 0, m_selfReliveTime = 0;
    int m_xuLiSkillTypeID = 0, m_xuLiStartTime = 0;

    // Not part of RaceState, which is why Initialize has to clear it separately from Reset.
    bool m_isQuickReconnect = false;
    bool m_joyStickModeDouble = false;
    bool m_rangeCastStopMove = false;
    bool m_showDamageTips = false;
    int m_autoAddSkill = 0;
    float m_uiAngleOffset = 0;
    // Untouched by both Reset and Clear, so the counts carry over from one match to the next
    // unless they are set again.
    OrderedMap<int, int> m_ovraButtonData; // by RaceButtonKey
};

} // namespace zolt
