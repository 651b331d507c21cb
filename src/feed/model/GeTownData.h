#pragma once

#include "base/containers/OrderedMap.h"
#include "base/math/Numbers.h"
#include "feed/race/GeRacePlayerData.h"
#include "feed/records/EndRecords.h"
#include "feed/records/TownRecords.h"

namespace zolt {

struct MapInfoTable;

/// The results of a match by its kind: V(kind, member, seat rule, record, statistics). With the rule
/// SeatOrLocal, a result for seat -1 is stored as the local player's.
#define TOWN_END_RECORDS(V)                                                                                  \
    V(RaceEnd, m_raceEnd, SeatOrLocal, SeRaceSendInfo, BeRaceStatisticExtraData)                             \
    V(GuanQiaEnd, m_guanQiaEnd, SeatAsGiven, SeGuanqiaSendInfo, BeGuanQiaStatisticExtraData)                 \
    V(ZhanChangEnd, m_zhanChangEnd, SeatAsGiven, SeZhanchangSendInfo, BeZhanChangStatisticExtraData)         \
    V(SingleOverEnd, m_singleOverEnd, SeatAsGiven, SeCorpWarPlyEndInfo, BeSingleOverStatisticExtraData)

/// What the town needs to know about the present match, or about the last one.
class GeTownData : public Seats
{
public:
    void Initialize() { m_quests.Clear(); }
    void Reset();
    void Finialize();
    void FinializeRaceEnd();
    void FinializeGuanQiaEnd();
    void FinializeZhanChangEnd();
    void FinializeSingleOverEnd();
    void FinializeGuanQiaQuestInfo() { m_quests.Clear(); }

    void SetRaceMapID(int mapId);
    int GetRaceMapID() const { return m_raceMapID; }
    const MapInfoTable* GetMapInfoRes() const { return m_mapInfoRes; }
    bool IsRaceMap() const;
    bool IsGuanQiaMap() const;
    bool IsZhanChangMap() const;
    bool IsGuanDuMap() const;
    bool IsYuLeMap() const;
    bool IsDaLuanDouMap() const;
    bool IsContinueFightMap() const;

    void SetLocalPlayerIndex(int seat);
    int GetLocalPlayerIndex() const { return m_localPlayerIndex; }
    void SetLocalPlayerLogicID(int heroId) { m_localLogicID = heroId; }
    int GetLocalPlayerLogicID() const { return m_localLogicID; }
    void SetSelfCamp(int camp) { m_selfCamp = camp; }
    int GetSelfCamp() const { return m_selfCamp; }
    void SetIsWatching(bool isWatching) { m_isWatching = isWatching; }
    bool GetIsWatching() const { return m_isWatching; }
    void SetRaceID(const std::string& id) { m_raceID = id; }
    const std::string& GetRaceID() const { return m_raceID; }
    void SetRankResult(bool isRanked) { m_rankResult = isRanked; }
    bool GetRankResult() const { return m_rankResult; }
    void SetRacePlayerCount(int count) { m_realPlayerCount = count; }
    int GetRacePlayerCount() const { return clampToInt(m_realPlayerCount + 1LL); }

    void SetPlayerCamp(int seat, int camp);
    int GetPlayerCamp(int seat) const;
    void SetPlayerLogicID(int seat, int heroId);
    int GetHeroIDBySeat(int seat) const;
    void SetPlayerName(int seat, const std::string& name);
    std::string GetPlayerName(int seat) const;
    void SetPlayerIDBySeat(int seat, int64_t playerId);
    int GetPlayerIDBySeat(int seat) const;
    void SetHeroTypeIDBySeat(int seat, uint32_t heroType);
    uint32_t GetHeroTypeIDBySeat(int seat) const;
    void SetRacePlayerSeatFlag(int seat, int flags) { Exact(seat)->iSeatFlag = flags; }
    int GetRacePlayerSeatFlag(int seat) const { return Exact(seat)->iSeatFlag; }
    void SetItemTypeId(int seat, int itemId, int slot);
    int GetItemTypeId(int slot, int seat) const;
    void SetPlayerSkin(int seat, uint32_t skin) { At(m_skinIds, seat, "seat") = skin; }
    uint32_t GetPlayerSkin(int seat) const { return At(m_skinIds, seat, "seat"); }
    void SetPlayerEquipItem(int seat, std::span<const SePtlEquipItem> items);
    const std::vector<uint32_t>& GetPlayerEquipItem(int seat) const;
    void SetAreaIDBySeat(int seat, int area);
    int GetAreaIDBySeat(int seat) const;

#define TOWN_END_RECORD(Kind, Stored, Whom, Record, Statistics)                                              \
    void Set##Kind##Info(const Record& record, int seat);                                                    \
    const Record& Get##Kind##Info(int seat) const;                                                           \
    void Set##Kind##ExtraInfo(const Statistics& statistics, int seat);                                       \
    const Statistics& Get##Kind##ExtraInfo(int seat) const;
    TOWN_END_RECORDS(TOWN_END_RECORD)
#undef TOWN_END_RECORD
    /// Sets the record inside the statistics of a normal match.
    void SelfRaceEndInfo(const SeRaceSendInfo& record, int seat);

    void UpdateGuanQiaGuanQiaInfo(uint32_t taskId, const BeQuestInfo& quest) { m_quests[taskId] = quest; }
    const OrderedMap<uint32_t, BeQuestInfo>& GetGuanQiaQuestInfo() const { return m_quests; }

private:
    template<class T>
    using BySeat = std::array<T, kSeats>;

    template<class Record, class Statistics>
    struct EndResults
    {
        BySeat<Record> records;
        BySeat<Statistics> statistics;
    };

    int CampOfSeat(int seat) const;

    const MapInfoTable* m_mapInfoRes = nullptr;
    int m_raceMapID = -1;
    uint32_t m_raceType = 0; // E_MAPINFOTABLE_TYPE
    std::string m_raceID;
    int m_localPlayerIndex = 0;
    int m_localLogicID = 0;
    int m_selfCamp = 0;
    int m_realPlayerCount = 0;
    bool m_isWatching = false;
    bool m_rankResult = false;

    BySeat<int> m_heroIds{};
    BySeat<uint32_t> m_skinIds{};
    BySeat<int> m_areaIds{};
    OrderedMap<int, std::vector<uint32_t>> m_equipment; // by seat
    OrderedMap<uint32_t, BeQuestInfo> m_quests;         // by task
#define TOWN_END_RECORD(Kind, Stored, Whom, Record, Statistics) EndResults<Record, Statistics> Stored;
    TOWN_END_RECORDS(TOWN_END_RECORD)
#undef TOWN_END_RECORD
};

} // namespace zolt
