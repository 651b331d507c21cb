#pragma once

#include "base/Handler.h"
#include "base/Singleton.h"
#include "base/math/Geometry.h"

#include <memory>
#include <string_view>
#include <vector>

namespace zolt {

class UnitBase;

/// The measures of the town's map, in logic centimetres.
struct TownMapInfo
{
    float fWidth = 0, fHeight = 0, fOffX = 0, fOffY = 0;
};

/// All that a unit knows of the town around it. TownMgr fills it in.
struct TownSurroundings : Singleton<TownSurroundings>
{
    TownMapInfo teMapdata;
    Handler<UnitBase&, Vector2> navigate;
    /// Takes a unit out of the grid, the lists and the navigation.
    Handler<UnitBase&> forget;
    /// Whoever has a body stands there until he is disposed of, though no script may keep him.
    std::vector<std::shared_ptr<UnitBase>> standing;
};

/// A global number of the scripts; 0 when they have none.
float ScriptNumber(std::string_view name);

} // namespace zolt
