#include "feed/MatchScene.h"

#include "feed/FeedServices.h"
#include "tables/lookup/TableLookup.h"

namespace zolt {

const UnitTable* FindRowBeforeMorph(const MatchUnit& unit)
{
    const uint32_t before = unit.GetUnitBeforeMorphUnitTypeId();
    return before != 0 ? GetUnitTable(before) : unit.GetUnitTableData();
}

MatchScene& MatchScene::Current()
{
    static MatchScene empty;
    MatchScene* scene = FeedServices::Instance().scene;
    return scene ? *scene : empty;
}

} // namespace zolt
