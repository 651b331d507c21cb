#include "feed/records/LoadSeats.h"

#include "core/log/Q7Debug.h"
#include "feed/records/ShowRecordReaders.h"

namespace zolt {

namespace {

template<class T, class ReadOne>
void ReadCounted(ByteReader& in, std::vector<T>& list, ReadOne readOne)
{
    int count = 0;
    in.I16(count);
    ReadList(in, count, list, readOne);
}

void Read(ByteReader& in, SeLoadSeat& seat)
{
    const auto item = [&](SePtlEquipItem& value) {
        in.U32(value.dwItemTypeID, value.dwCardTypeID, value.dwStrengthenTypeID);
    };
    const auto u16 = [&](uint16_t& value) { in.U16(value); };
    const auto u32 = [&](uint32_t& value) { in.U32(value); };
    const auto petSkill = [&](SePtlPetSkill& value) {
        in.U32(value.dwSkillID);
        in.U8(value.bySkillLvl);
    };

    in.U8OrNone(seat.iSeatIndex);
    in.U32(seat.uiScore);
    in.U8OrNone(seat.eCamp);
    in.I32(seat.iSeatFlag);
    in.U32(seat.dwHeroTypeID, seat.dwHeroState);
    in.I32(seat.iSkinTypeID);
    in.F32(seat.fGameHeath);
    in.I32(seat.iVipLevel);
    in.F32(seat.fAccountScoreModify);
    in.I32(seat.iEquipScore, seat.iGameCount);
    in.U32(seat.dwUnlockSkin);
    in.I32(seat.iShowLvl);
    in.Bool(seat.bMonthCard);
    in.U8(seat.byAreaID);
    in.U32(seat.dwHeroMasterPoint);
    in.U8(seat.byManorWarWinNum);
    in.U32(seat.dwRaceTitleID);
    in.U8(seat.bDevilCampType);
    ReadCounted(in, seat.akEquipItem, item);
    ReadCounted(in, seat.akOtherPets, item);
    ReadCounted(in, seat.akRaceShowInfo, u16);
    ReadCounted(in, seat.akBuffID, u32);
    ReadCounted(in, seat.akRepuTitleIndex, u32);
    ReadCounted(in, seat.akPetTableID, u16);
    ReadCounted(in, seat.akPetSkill, petSkill);
}

} // namespace

std::vector<SeLoadSeat> ReadLoadSeats(std::span<const uint8_t> bytes)
{
    std::vector<SeLoadSeat> seats;
    ByteReader in(bytes);
    while (in.Left() > 0) {
        Read(in, seats.emplace_back());
        if (in.IsOk()) continue;
        seats.pop_back();
        Q7Debug::LogError(
            Format("SeNetStreamUtil read stream failed : 'seat {0} of the match load'", seats.size()));
    }
    return seats;
}

} // namespace zolt
