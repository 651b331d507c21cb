#pragma once

#include "base/containers/OrderedMap.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace zolt {

/// What is prepared before a match on a map. The tables are by the map's path or by a hero's type in decimal,
/// then by the thing to prepare.
struct ObjectPoolConfig
{
    using Counts = OrderedMap<std::string, int>;

    OrderedMap<std::string, Counts> ModelResPoolConfigs;     // copies of models
    OrderedMap<std::string, Counts> CommonObjectPoolConfigs; // objects in the pools of CommonObjPoolMgr
    OrderedMap<std::string, Counts> AudioConfigs;            // sounds; the number counts for nothing
    std::vector<std::string> UnitKillIcons;
    uint32_t uBigShopTblID = 0; // the shop whose items are shown

    bool IsEmpty() const
    {
        return ModelResPoolConfigs.IsEmpty() && CommonObjectPoolConfigs.IsEmpty() && AudioConfigs.IsEmpty() &&
               UnitKillIcons.empty() && uBigShopTblID == 0;
    }

    /// The configuration of a map by its four characters. An empty one where there is none, a broken one
    /// throws.
    static ObjectPoolConfig Load(std::string_view map);
    /// Writes it back into the content, and says where.
    std::string Save(std::string_view map);
    std::string ToJson();

    template<class Visit>
    void VisitFields(Visit visit)
    {
        visit("ModelResPoolConfigs", ModelResPoolConfigs);
        visit("CommonObjectPoolConfigs", CommonObjectPoolConfigs);
        visit("AudioConfigs", AudioConfigs);
        visit("UnitKillIcons", UnitKillIcons);
        visit("uBigShopTblID", uBigShopTblID);
    }
};

} // namespace zolt
