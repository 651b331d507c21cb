#pragma once

#include "base/math/Geometry.h"

#include <vector>

namespace zolt {

/// What can be filed in a block of the grid.
class GeSingleLinkEntity
{
public:
    GeSingleLinkEntity() = default;
    GeSingleLinkEntity(const GeSingleLinkEntity&) = delete;
    ~GeSingleLinkEntity() { Unlink(); }

    void Unlink();

private:
    friend class GeEntityMgr;

    // A ring through the head of its block.
    GeSingleLinkEntity* m_prev = this;
    GeSingleLinkEntity* m_next = this;
    GeSingleLinkEntity* m_block = nullptr;
};

/// A coarse grid over the map, so that who is near a point is found among a few.
class GeEntityMgr
{
public:
    static constexpr int kBlockSize = 512;

    /// From the first block to the last, both included.
    struct BlockArea
    {
        int x0, y0, x1, y1;
    };

    /// An empty grid. What lies beyond the last whole block falls into it.
    void Initialize(Vector2 origin, Vector2 size);
    void Finialize();

    /// Does nothing while there is no grid.
    void Link(float x, float y, GeSingleLinkEntity& entity);

    BlockArea GetBlockArea(float x, float y, float radius) const;
    int GetBlocksW() const { return m_blocksW; }
    int GetBlocksH() const { return m_blocksH; }

    /// Row by row, and within a block in the order of arrival. The visit must not change the grid.
    template<class Visit>
    void ForEachNear(float x, float y, float radius, Visit visit) const
    {
        const BlockArea area = GetBlockArea(x, y, radius);
        for (int by = area.y0; by <= area.y1; ++by) {
            for (int bx = area.x0; bx <= area.x1; ++bx) {
                const GeSingleLinkEntity& head = m_block[static_cast<size_t>(bx + by * m_blocksW)];
                for (GeSingleLinkEntity* entity = head.m_next; entity != &head; entity = entity->m_next)
                    visit(*entity);
            }
        }
    }

private:
    Vector2 m_origin;
    int m_blocksW = 0;
    int m_blocksH = 0;
    std::vector<GeSingleLinkEntity> m_block;
};

} // namespace zolt
