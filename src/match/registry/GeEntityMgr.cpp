#include "match/registry/GeEntityMgr.h"

#include "base/math/Numbers.h"

namespace zolt {

namespace {

constexpr int kMostBlocks = 500; // along each side, for a library that reports a boundless map

/// Rounds to whole centimetres. The type is wide enough for sums.
int64_t Whole(float value) { return toInt(value); }

int BlockOf(int64_t distance) { return static_cast<int>(distance / GeEntityMgr::kBlockSize); }

/// The block in which a search begins. The last one also has what lies beyond it.
int FirstBlock(int64_t distance, int blocks) { return std::max(std::min(BlockOf(distance), blocks - 1), 0); }

} // namespace

void GeSingleLinkEntity::Unlink()
{
    m_prev->m_next = m_next;
    m_next->m_prev = m_prev;
    m_prev = m_next = this;
    m_block = nullptr;
}

void GeEntityMgr::Initialize(Vector2 origin, Vector2 size)
{
    Finialize();
    m_origin = origin;
    m_blocksW = std::clamp(BlockOf(Whole(size.x)), 1, kMostBlocks);
    m_blocksH = std::clamp(BlockOf(Whole(size.y)), 1, kMostBlocks);
    m_block = std::vector<GeSingleLinkEntity>(static_cast<size_t>(m_blocksW * m_blocksH));
}

void GeEntityMgr::Finialize()
{
    for (GeSingleLinkEntity& head : m_block)
        while (head.m_next != &head)
            head.m_next->Unlink();
    m_block.clear();
    m_blocksW = m_blocksH = 0;
}

void GeEntityMgr::Link(float x, float y, GeSingleLinkEntity& entity)
{
    if (m_block.empty()) return;
    const int bx = std::clamp(BlockOf(Whole(x - m_origin.x)), 0, m_blocksW - 1);
    const int by = std::clamp(BlockOf(Whole(y - m_origin.y)), 0, m_blocksH - 1);
    GeSingleLinkEntity& head = m_block[static_cast<size_t>(bx + by * m_blocksW)];
    if (entity.m_block == &head) return;

    entity.Unlink();
    entity.m_prev = head.m_prev;
    entity.m_next = entity.m_block = &head;
    head.m_prev->m_next = &entity;
    head.m_prev = &entity;
}

GeEntityMgr::BlockArea GeEntityMgr::GetBlockArea(float x, float y, float radius) const
{
    const int64_t dx = Whole(x - m_origin.x), dy = Whole(y - m_origin.y), reach = Whole(radius);
    return {FirstBlock(dx - reach, m_blocksW), FirstBlock(dy - reach, m_blocksH),
            std::min(BlockOf(dx + reach), m_blocksW - 1), std::min(BlockOf(dy + reach), m_blocksH - 1)};
}

} // namespace zolt
