#pragma once

#include "actors/map/PListTexture.h"
#include "actors/map/SerializeMapFile.h"
#include "base/Singleton.h"
#include "host/draw/MeshRenderer.h"

#include <array>

namespace zolt {

/// What the match library knows of each cell of the map.
enum class MapLayer
{
    Vision,       // whether the own camp sees it
    VisionOBData, // its height for the sight
    TerrainLayer, // the level of its ground
    TerrainGrid,  // whether its ground blocks
    UnitOBData,   // whether anything blocks it for those who find ways
    Count
};

/// Lays the layers of the map's data on the ground, as tiles in the colours of a small atlas.
class FeMapRaceHideObject : public Singleton<FeMapRaceHideObject>
{
public:
    FeMapRaceHideObject();

    /// On or off. It is built by the next ShowData.
    void ChangeShow(MapLayer layer);
    /// Asks the library anew, for a layer that is on.
    void ShowData(MapLayer layer);
    void ShowAllData();

private:
    struct Overlay
    {
        bool isOn = false;
        Ref<host::MeshRenderer> tiles; // goes with its scene
        MapGrid shown;                 // the frame of each tile
    };

    void Repaint(Overlay& overlay) const;

    std::array<UVRect, 7> m_frames{};
    std::array<Overlay, static_cast<size_t>(MapLayer::Count)> m_overlays;
    std::vector<uint8_t> m_asked; // the frames that the tiles are to have
};

} // namespace zolt
