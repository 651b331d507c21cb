#pragma once

/// The facts of the match that the units read during an update, looked up once for all of them.
namespace zolt {

class GeUnit;

/// For a logic frame.
struct UnitUpdateContext
{
    static UnitUpdateContext Init();

    int iSelfCamp = 0;
    bool bIsWatching = false;
    int iLocalPlayerLogicID = 0;
    GeUnit* pkSelfUnit = nullptr; // the unit that the local player controls
    bool bHasMapProperty_MAPINFO_PROPERTY_NOFOG = false;
};

/// For a display frame.
struct UpdateUnitClientShowContext
{
    static UpdateUnitClientShowContext Init();

    int iLocalPlayerLogicID = 0;
    int iGameTime = 0;
};

/// For a message of unit records.
struct UpdateUnitDataContext
{
    static UpdateUnitDataContext Init();

    int iLocalPlayerLogicID = 0;
    /// The time of the records. The match clock still shows the frame before.
    int iGameTime = 0;
};

} // namespace zolt
