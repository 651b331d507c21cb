#include "match/registry/GeEntityMgr.h"

#include "base/math/Numbers.h"

namespace zolt {

namespace {

/// Whole centimetres, wide enough to add to.
int64_t Whole(float value) { return toInt(value); }

int BlockOf(int64_t distance) { return static_cast<int>(distance / GeEntityMgr::kBlockSize); }

} // namespace

void GeSingleLinkEntity::Unlink()
{
    pkPrev->pkNext = pkNext;
    pkNext->pkPrev = pkPrev;
    pkPrev = pkNext = this;
    pkBlock = nullptr;
}

void GeEntityMgr::Initialize(Vector2 origin, Vector2 size)
{
    Finialize();
    m_origin = origin;
    m_iBlocksW = std::max(1, BlockOf(Whole(size.x)));
    m_iBlocksH = std::max(1, BlockOf(Whole(size.y)));
    m_akBlock = std::vector<GeSingleLinkEntity>(static_cast<size_t>(m_iBlocksW * m_iBlocksH));
}

void GeEntityMgr::Finialize()
{
    for (GeSingleLinkEntity& head : m_akBlock)
        while (head.pkNext != &head)
            head.pkNext->Unlink();
    m_akBlock.clear();
    m_iBlocksW = m_iBlocksH = 0;
}

void GeEntityMgr::Link(float x, float y, GeSingleLinkEntity& entity)
{
    if (m_akBlock.empty()) return;
    const int bx = std::clamp(BlockOf(Whole(x - m_origin.x)), 0, m_iBlocksW - 1);
    const int by = std::clamp(BlockOf(Whole(y - m_origin.y)), 0, m_iBlocksH - 1);
    GeSingleLinkEntity& head = m_akBlock[static_cast<size_t>(bx + by * m_iBlocksW)];
    if (entity.pkBlock == &head) return;

    entity.Unlink();
    entity.pkPrev = head.pkPrev;
    entity.pkNext = entity.pkBlock = &head;
    head.pkPrev->pkNext = &entity;
    head.pkPrev = &entity;
}

GeEntityMgr::BlockArea GeEntityMgr::GetBlockArea(float x, float y, float radius) const
{
    const int64_t dx = Whole(x - m_origin.x), dy = Whole(y - m_origin.y), reach = Whole(radius);
    return {std::max(BlockOf(dx - reach), 0), std::max(BlockOf(dy - reach), 0),
            std::min(BlockOf(dx + reach), m_iBlocksW - 1), std::min(BlockOf(dy + reach), m_iBlocksH - 1)};
}

} // namespace zolt
