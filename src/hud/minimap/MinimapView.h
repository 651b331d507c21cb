#pragma once

#include "base/Life.h"
#include "base/math/Geometry.h"

#include <cstdint>
#include <string_view>

namespace zolt {

class GeUnit;
struct BeShareMapPointData;
struct MonsterPointConfig;

/// The functions that the MinimapController calls to change the picture of the minimap. This base class does
/// nothing. World positions are the scene's, other points logic centimetres.
class MinimapView : public Living
{
public:
    virtual ~MinimapView() = default;

    virtual void AddObservationTarget(int /*objectId*/, uint32_t /*classType*/, int /*camp*/,
                                      Vector3 /*worldPos*/, std::string_view /*sprite*/)
    {
    }
    virtual void DelObservationTarget(int /*objectId*/) {}
    virtual void SetObservationTargetActive(int /*objectId*/, bool /*isActive*/) {}
    virtual void UpdateObservationTargetPos(int /*objectId*/, float /*face*/, Vector3 /*worldPos*/,
                                            uint32_t /*typeId*/)
    {
    }
    virtual void UpdateTypeID(const BeShareMapPointData&) {}
    virtual void UpdateCamp(const BeShareMapPointData&) {}
    virtual void UpdateCamp(const GeUnit&) {}

    /// Adds a hidden flag. The values of the config identify it.
    virtual void AddMonsterFlag(const MonsterPointConfig&) {}
    virtual void AddMonsterFlag(int /*objectId*/, uint32_t /*typeId*/, float /*x1*/, float /*y1*/,
                                float /*x2*/, float /*y2*/)
    {
    }
    virtual void ShowMonsterFlag(const MonsterPointConfig&, bool /*isShown*/) {}
    /// The state 0 removes the flag.
    virtual void UpdateTaskFlag(int /*objectId*/, int /*state*/) {}
};

constexpr Vector3 WorldPositionOf(Vector2 logicPoint) { return {logicPoint.x / 100, 0, logicPoint.y / 100}; }

} // namespace zolt
