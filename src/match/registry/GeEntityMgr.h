#pragma once

#include "base/math/Geometry.h"

#include <vector>

namespace zolt {

/// Base of the objects that a GeEntityMgr can store.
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

/// Divides the map into blocks, so that a search near a point checks only a few entities.
class GeEntityMgr
{
public:
    static constexpr int kBlockSize = 512;

    /// From the first block to the last, both included.
    struct BlockArea
    {
        int x0, y0, x1, y1;
    };

    /// Creates an empty grid. Entities beyond the last whole block are stored in that block.
    void Initialize(Vector2 origin, Vector2 size);
    void Finialize();

    /// Stores the entity in the block at this point. Does nothing while there is no grid.
    void Link(float x, float y, GeSingleLinkEntity& entity);

    BlockArea GetBlockArea(float x, float y, float radius) const;
    int GetBlocksW() const { return m_blocksW; }
    int GetBlocksH() const { return m_blocksH; }

    /// Visits the blocks row by row, and the entities of a block in the order of their arrival. The visitor
    /// must not change the grid.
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
