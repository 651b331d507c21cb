#pragma once

#include "base/HandlerList.h"
#include "base/Ref.h"
#include "base/Singleton.h"
#include "base/flow/Routine.h"
#include "host/art/Material.h"
#include "host/art/Texture.h"
#include "host/scene/Node.h"
#include "hud/minimap/FogTexels.h"

#include <array>
#include <memory>

namespace zolt {

class GeUnit;

/// The fog of war. The match library computes what each camp sees. This class turns the own camp's sight into
/// a texture on the worker thread, shows it on a quad over the map with a fade between two textures, and
/// answers whether a point or unit is seen.
class FeMapFow : public Singleton<FeMapFow>
{
public:
    static constexpr int kCellSize = 64; // logic centimetres
    static constexpr float kFogInterpolateTime = 300, kFogUpdateInterval = 300;

    /// Returns false on a map without fog, or without a grid.
    bool InitMapFow();
    void Release();
    /// Called 30 times a second.
    void RefreshFowData(float milliseconds);
    void RenderFow();
    /// Shows the sight of the own camp at once, if that camp has changed. Needed during a pause, when
    /// RefreshFowData isn't called.
    void FollowCampAtOnce();

    bool IsInSightClient(int playerGroup, float x, float y) const;
    bool IsInSightClient(int playerGroup, const GeUnit& target) const;

    void CloseFog(bool isClosed);
    /// Null between matches, and on maps without fog.
    host::Node* FowModel() const { return m_fowMeshObj.Get(); }
    std::shared_ptr<host::Texture> GetFowMapTexture() const { return m_fowMemTexture[m_curFowTextureIndex]; }
    const std::shared_ptr<host::RenderTexture>& GetRenderTexture() const { return m_fowRTTexture; }
    /// Called when the current texture changes. Its texels are uploaded before the frame is drawn.
    HandlerList<std::shared_ptr<host::Texture>> OnFowTextureChanged;

    // For developers
    bool isLogicOff = false, isRenderOff = false;
    void SwitchFowMaterial();
    /// The factor must be above 0 and at most 2.
    void SetIntervalMultiple(float multiple);
    /// True leaves the quad without a texture, because this client doesn't blur on the processor.
    void ChangeBlurTexture(bool blursOnCPU);

private:
    /// The data of one build of the texture. Each map has its own. A build that is still running when its map
    /// ends keeps them.
    struct Buffers
    {
        FogGrid grid;
        std::vector<uint8_t> vision, texels;
        int camp = 0;          // the camp whose vision it is
        bool hasBegun = false; // the own camp has seen a cell
    };

    void CreateMapFowTexture();
    void CreateMapFowMesh();
    Routine Build(std::shared_ptr<Buffers> buffers);
    static void ReadVision(Buffers& buffers);
    void Upload(const Buffers& buffers);

    std::shared_ptr<Buffers> m_buffers; // null while there is no fog
    Ref<host::Node> m_fowMeshObj;
    std::array<std::shared_ptr<host::Texture>, 2> m_fowMemTexture;
    size_t m_curFowTextureIndex = 0;
    int m_shownCamp = 0;
    std::shared_ptr<host::RenderTexture> m_fowRTTexture;
    std::shared_ptr<host::Material> m_fowMaterial, m_fowMaterialOld, m_testFowMaterial;

    // Milliseconds
    int64_t m_fowMapUpdateTime = 0;
    float m_fowInterpolateTime = 150;
    float m_fowMapUpdateInterval = 150;
};

/// Whether the player's camp sees the point or unit.
bool IsInOwnSight(Vector2 point);
bool IsInOwnSight(const GeUnit& unit);

} // namespace zolt
