#pragma once

#include "base/containers/OrderedMap.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace zolt {

/// The objects to prepare before a match on a map. The tables are ordered by the map's path or by a hero's
/// type in decimal, then by the object.
struct ObjectPoolConfig
{
    using Counts = OrderedMap<std::string, int>;

    OrderedMap<std::string, Counts> ModelResPoolConfigs;     // copies of models
    OrderedMap<std::string, Counts> CommonObjectPoolConfigs; // objects in the pools of CommonObjPoolMgr
    OrderedMap<std::string, Counts> AudioConfigs;            // sounds; the numbers aren't used
    std::vector<std::string> UnitKillIcons;
    uint32_t uBigShopTblID = 0; // the shop whose items are shown

    bool IsEmpty() const
    {
        return ModelResPoolConfigs.IsEmpty() && CommonObjectPoolConfigs.IsEmpty() && AudioConfigs.IsEmpty() &&
               UnitKillIcons.empty() && uBigShopTblID == 0;
    }

    /// Loads the configuration of a map by its four characters. It is empty when there is no file; a broken
    /// file throws.
    static ObjectPoolConfig Load(std::string_view map);
    /// Writes the configuration back into the content, and returns the file's path.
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
