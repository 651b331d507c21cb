// GeRaceData: the setters that the lists of RaceValues.h declare.
#include "core/events/Raise.h"
#include "feed/MatchScene.h"
#include "feed/race/GeRaceData.h"

namespace zolt {

#define RACE_VALUE(Type, Setter, Getter, Field, ...)                                                         \
    void GeRaceData::Setter(Type value)                                                                      \
    {                                                                                                        \
        [[maybe_unused]] const bool changed = Field != value;                                                \
        Field = value;                                                                                       \
        __VA_ARGS__                                                                                          \
    }
RACE_VALUES(RACE_VALUE)

#define SEAT_VALUE(Type, Setter, SetWhom, Getter, GetWhom, Fallback, Field, ...)                             \
    void GeRaceData::Setter(int seat, Type value)                                                            \
    {                                                                                                        \
        GeRacePlayerData* player = SetWhom(seat);                                                            \
        if (!player) return;                                                                                 \
        [[maybe_unused]] const bool changed = player->Field != value;                                        \
        player->Field = value;                                                                               \
        __VA_ARGS__                                                                                          \
    }
SEAT_VALUES(SEAT_VALUE)

#define SKILL_VALUE(Type, Setter, Getter, Field, ...)                                                        \
    void GeRaceData::Setter(int seat, Type value, int slot)                                                  \
    {                                                                                                        \
        At(Exact(seat)->SkillInfos, slot, "slot").Field = value;                                             \
        __VA_ARGS__                                                                                          \
    }
SKILL_VALUES(SKILL_VALUE)

#define ITEM_VALUE(Type, Setter, Field, ...)                                                                 \
    void GeRaceData::Setter(int seat, Type value, int slot)                                                  \
    {                                                                                                        \
        seat = Resolve(seat);                                                                                \
        SePureUnitItemInfo& item = ItemSlot(seat, slot);                                                     \
        [[maybe_unused]] const bool changed = item.Field != value;                                           \
        item.Field = value;                                                                                  \
        __VA_ARGS__                                                                                          \
    }
ITEM_VALUES(ITEM_VALUE)

} // namespace zolt
