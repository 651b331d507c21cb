#include "match/feed/GeRacePlayerData.h"

#include "match/feed/Events.h"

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

} // namespace zolt
