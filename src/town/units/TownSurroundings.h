#pragma once

#include "base/Handler.h"
#include "base/Singleton.h"
#include "base/math/Geometry.h"

#include <memory>
#include <string_view>
#include <vector>

namespace zolt {

class UnitBase;

/// The size and offset of the town's map, in logic centimetres.
struct TownMapInfo
{
    float fWidth = 0, fHeight = 0, fOffX = 0, fOffY = 0;
};

/// The data and functions of the town that units use. TownMgr fills them in.
struct TownSurroundings : Singleton<TownSurroundings>
{
    TownMapInfo teMapdata;
    Handler<UnitBase&, Vector2> navigate;
    /// Removes a unit from the grid, the lists and the navigation.
    Handler<UnitBase&> forget;
    /// The units that have a body. They stay until they are disposed of, even if no script holds them.
    std::vector<std::shared_ptr<UnitBase>> standing;
};

/// A global number of the scripts; 0 if they don't define it.
float ScriptNumber(std::string_view name);

} // namespace zolt
