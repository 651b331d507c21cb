#pragma once

#include "actors/map/PListTexture.h"
#include "actors/map/SerializeMapFile.h"
#include "base/Singleton.h"
#include "host/draw/MeshRenderer.h"

#include <array>

namespace zolt {

/// The library's data about each cell of the map.
enum class MapLayer
{
    Vision,       // whether the own camp sees it
    VisionOBData, // the height that counts for the sight
    TerrainLayer, // the level of its ground
    TerrainGrid,  // whether its ground blocks
    UnitOBData,   // whether something blocks the cell for path finding
    Count
};

/// Shows the layers of the map's data on the ground, as tiles in the colours of a small atlas.
class FeMapRaceHideObject : public Singleton<FeMapRaceHideObject>
{
public:
    FeMapRaceHideObject();

    /// Switches a layer on or off. The next ShowData creates its tiles.
    void ChangeShow(MapLayer layer);
    /// Reads the library's data again, if the layer is on.
    void ShowData(MapLayer layer);
    void ShowAllData();

private:
    struct Overlay
    {
        bool isOn = false;
        Ref<host::MeshRenderer> tiles; // destroyed with its scene
        MapGrid shown;                 // the frame of each tile
    };

    void Repaint(Overlay& overlay) const;

    std::array<PUVRect, 7> m_frames{};
    std::array<Overlay, static_cast<size_t>(MapLayer::Count)> m_overlays;
    std::vector<uint8_t> m_asked; // the new frames of the tiles
};

} // namespace zolt
