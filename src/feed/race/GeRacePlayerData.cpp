#include "feed/race/GeRacePlayerData.h"

#include "core/events/Raise.h"

namespace zolt {

void GeRacePlayerData::SetHornList(const NameAndMessage& horn)
{
    Raise(events::AddHornMessage, horn.name, horn.message);
}

const std::vector<GeRacePlayerData::NameAndMessage>& GeRacePlayerData::GetHornList()
{
    static const std::vector<NameAndMessage> kNothing;
    return kNothing;
}

GeRacePlayerData& GeRacePlayerData::Get()
{
    static GeRacePlayerData instance;
    return instance;
}

bool Seats::TryGetSeatByPlayerId(int64_t playerId, int& seat) const
{
    for (seat = 0; seat < kSeats; ++seat)
        if (InRange(seat)->iCurPlayerID == playerId) return true;
    seat = -1;
    return false;
}

GeRacePlayerData* Seats::Exact(int seat) const
{
    if (!CheckId(seat)) throw OutOfRange("seat");
    return InRange(seat);
}

} // namespace zolt
