#pragma once

#include "feed/records/ByteReader.h"

#include <ShowData.h>

#include <cstdint>
#include <string>
#include <vector>

namespace zolt {

/// A quest of a stage map.
struct BeQuestInfo
{
    int32_t iMapID = 0;
    BeQuestStatus iStatus = BQS_NULL;
    int32_t iNPC = 0;
    uint32_t iType = 0; // E_MISSIONINFOTABLE_TYPE
    uint32_t uiProperty = 0;
    int32_t iNum = 0;
    int32_t iNeedNum = 0;
    int32_t iRefID = 0;
    int32_t iMissionItemID = 0;
    float iTime = 0;
    float iPauseTime = 0;
    int32_t iMissionRate = 0;
    int32_t iMissionMaxPoint = 0;
    int32_t iMissionPoint = 0;
    std::string kMissionName;
    std::string kTipDesc;
    bool bCommonMission = false;
    bool bNeedNotify = false;
    bool bIsShowUI = false;

    bool HasFlag(uint32_t flags) const { return (uiProperty & flags) == flags; }
};

/// An item that the player owns.
struct SePtlItem
{
    uint64_t dwID = 0;
    uint32_t dwTypeID = 0;
    int32_t iPileCount = 0;
    uint32_t dwFinishTime = 0;
    bool bBind = false;
    uint32_t dwCardTypeID = 0;       // the card that is put into it
    uint32_t dwStrengthenTypeID = 0; // how far it is strengthened
    uint32_t dwStrengthenBindLevel = 0;
    uint32_t dwStrengthenNum = 0;
    uint32_t dwRandomID = 0;
    int32_t iStrengthenLockTime = 0;
    int32_t iStrengthenLockLevel = 0;
    int32_t iItemState = 0;
    bool bIsNew = false;
};

struct SePtlGenius
{
    uint64_t dwTypeID = 0;
    uint8_t iNum = 0;
};

struct SePtlBoxData
{
    uint32_t dwTypeID = 0;
    int32_t iNum = 0;
    int32_t iPriority = 0; // flags

    bool HasFlag(int32_t flags) const { return (iPriority & flags) == flags; }
    void SetFlag(int32_t flags) { iPriority |= flags; }
};

struct SeAuctionItemInfo
{
    uint64_t dwID = 0;
    int32_t dwTypeID = 0;
    int32_t iPileCount = 0;
    std::string acProperty;
};

/// An offer of the auction house.
struct SePtlAuction
{
    int32_t dwID = 0;
    int32_t dwAreaID = 0;
    int32_t dwPlayerID = 0;
    std::string acPlayerName; // the seller
    int32_t iSellQ7GMoney = 0;
    int32_t dwDstAreaID = 0;
    std::string acDstPlayerName; // the bidder
    std::string acEndTime;
    int32_t iAuctionScore = 0;
    SeAuctionItemInfo kSellItem;
};

/// Reads offers up to the end of the bytes. An incomplete one is left out.
std::vector<SePtlAuction> ReadAuctionPage(std::span<const uint8_t> bytes);

} // namespace zolt
