#pragma once

#include "feed/records/ShowRecords.h"

#include <span>

namespace zolt {

/// The player and the hero of a seat, as sent when the match is loaded.
struct SeLoadSeat
{
    int32_t iSeatIndex = -1;
    int32_t eCamp = SRPC_INVALID;
    int32_t iSeatFlag = 0;
    uint32_t uiScore = 0;
    uint32_t dwHeroTypeID = 0;
    uint32_t dwHeroState = 0;
    uint32_t dwHeroMasterPoint = 0;
    int32_t iSkinTypeID = 0;
    uint32_t dwUnlockSkin = 0;
    float fGameHeath = 1;
    int32_t iVipLevel = 0;
    int32_t iShowLvl = 0;
    bool bMonthCard = false;
    uint8_t byAreaID = 0;
    float fAccountScoreModify = 0;
    int32_t iEquipScore = 0;
    int32_t iGameCount = 0;
    uint8_t byManorWarWinNum = 0;
    uint32_t dwRaceTitleID = 0;
    uint8_t bDevilCampType = 0;
    std::vector<SePtlEquipItem> akEquipItem;
    std::vector<SePtlEquipItem> akOtherPets;
    std::vector<uint16_t> akRaceShowInfo;
    std::vector<uint32_t> akBuffID;
    std::vector<uint32_t> akRepuTitleIndex;
    std::vector<uint16_t> akPetTableID;
    std::vector<SePtlPetSkill> akPetSkill;
};

/// Reads seats up to the end of the bytes. An incomplete one is logged and left out.
std::vector<SeLoadSeat> ReadLoadSeats(std::span<const uint8_t> bytes);

} // namespace zolt
