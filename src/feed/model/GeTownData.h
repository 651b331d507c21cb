#pragma once

#include "base/containers/OrderedMap.h"
#include "base/math/Numbers.h"
#include "feed/race/GeRacePlayerData.h"
#include "feed/records/EndRecords.h"
#include "feed/records/TownRecords.h"

namespace zolt {

struct MapInfoTable;

/// The results of a match by its kind: V(kind, seat rule, record, statistics). With the rule SeatOrLocal,
/// seat -1 is the local player.
#define TOWN_END_RECORDS(V)                                                                                  \
    V(RaceEnd, SeatOrLocal, SeRaceSendInfo, BeRaceStatisticExtraData)                                        \
    V(GuanQiaEnd, SeatAsGiven, SeGuanqiaSendInfo, BeGuanQiaStatisticExtraData)                               \
    V(ZhanChangEnd, SeatAsGiven, SeZhanchangSendInfo, BeZhanChangStatisticExtraData)                         \
    V(SingleOverEnd, SeatAsGiven, SeCorpWarPlyEndInfo, BeSingleOverStatisticExtraData)

/// What the town needs to know of the match that is going on or was played last.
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
    int GetRaceMapID() const { return m_iRaceMapID; }
    const MapInfoTable* GetMapInfoRes() const { return m_pkMapInfoRes; }
    bool IsRaceMap() const;
    bool IsGuanQiaMap() const;
    bool IsZhanChangMap() const;
    bool IsGuanDuMap() const;
    bool IsYuLeMap() const;
    bool IsDaLuanDouMap() const;
    bool IsContinueFightMap() const;

    void SetLocalPlayerIndex(int seat);
    int GetLocalPlayerIndex() const { return m_iLocalPlayerIndex; }
    void SetLocalPlayerLogicID(int heroId) { m_iLocalLogicID = heroId; }
    int GetLocalPlayerLogicID() const { return m_iLocalLogicID; }
    void SetSelfCamp(int camp) { m_iSelfCamp = camp; }
    int GetSelfCamp() const { return m_iSelfCamp; }
    void SetIsWatching(bool isWatching) { m_bWatching = isWatching; }
    bool GetIsWatching() const { return m_bWatching; }
    void SetRaceID(const std::string& id) { m_kRaceID = id; }
    const std::string& GetRaceID() const { return m_kRaceID; }
    void SetRankResult(bool isRanked) { m_bRankResult = isRanked; }
    bool GetRankResult() const { return m_bRankResult; }
    void SetRacePlayerCount(int count) { m_iRealPlayerCount = count; }
    int GetRacePlayerCount() const { return clampToInt(m_iRealPlayerCount + 1LL); }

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
    void SetPlayerSkin(int seat, uint32_t skin) { m_aiSkinID.at(static_cast<size_t>(seat)) = skin; }
    uint32_t GetPlayerSkin(int seat) const { return m_aiSkinID.at(static_cast<size_t>(seat)); }
    void SetPlayerEquipItem(int seat, std::span<const SePtlEquipItem> items);
    const std::vector<uint32_t>& GetPlayerEquipItem(int seat) const;
    void SetAreaIDBySeat(int seat, int area);
    int GetAreaIDBySeat(int seat) const;

#define TOWN_END_RECORD(Kind, Whom, Record, Statistics)                                                      \
    void Set##Kind##Info(const Record& record, int seat);                                                    \
    const Record& Get##Kind##Info(int seat) const;                                                           \
    void Set##Kind##ExtraInfo(const Statistics& statistics, int seat);                                       \
    const Statistics& Get##Kind##ExtraInfo(int seat) const;
    TOWN_END_RECORDS(TOWN_END_RECORD)
#undef TOWN_END_RECORD
    /// The record inside the statistics of a normal match.
    void SelfRaceEndInfo(const SeRaceSendInfo& record, int seat);

    void UpdateGuanQiaGuanQiaInfo(uint32_t taskId, const BeQuestInfo& quest) { m_quests[taskId] = quest; }
    const OrderedMap<uint32_t, BeQuestInfo>& GetGuanQiaQuestInfo() const { return m_quests; }

private:
    template<class T>
    using BySeat = std::array<T, kSeats>;

    int CampOfSeat(int seat) const;

    const MapInfoTable* m_pkMapInfoRes = nullptr;
    int m_iRaceMapID = -1;
    uint32_t m_eRaceType = 0; // E_MAPINFOTABLE_TYPE
    std::string m_kRaceID;
    int m_iLocalPlayerIndex = 0;
    int m_iLocalLogicID = 0;
    int m_iSelfCamp = 0;
    int m_iRealPlayerCount = 0;
    bool m_bWatching = false;
    bool m_bRankResult = false;

    BySeat<int> m_heroIds{};
    BySeat<uint32_t> m_aiSkinID{};
    BySeat<int> m_aiAreaID{};
    OrderedMap<int, std::vector<uint32_t>> m_equipment; // by seat
    OrderedMap<uint32_t, BeQuestInfo> m_quests;         // by task
#define TOWN_END_RECORD(Kind, Whom, Record, Statistics)                                                      \
    BySeat<Record> m_##Kind;                                                                                 \
    BySeat<Statistics> m_##Kind##Extra;
    TOWN_END_RECORDS(TOWN_END_RECORD)
#undef TOWN_END_RECORD
};

} // namespace zolt
