#include "ui/helpers/RTAtlas.h"

#include "base/math/Numbers.h"
#include "core/log/Q7Debug.h"

#include <algorithm>

namespace zolt {

RTAtlas::RTAtlas(int atlasSize, int cellSize)
    : m_texture(std::make_shared<host::Texture>(atlasSize, atlasSize, RTAtlasConfig::textureFormat)),
      m_cellSize(cellSize)
{
    m_texture->Clear({0, 0, 0, 0});
    const int cellCount = cellSize > 0 ? atlasSize / cellSize : 0;
    const auto size = static_cast<float>(cellSize);
    const float step = size + RTAtlasConfig::kPadding;
    for (int x = 0; x < cellCount; ++x) {
        for (int y = 0; y < cellCount; ++y) {
            const auto sprite = std::make_shared<host::Sprite>();
            sprite->texture = m_texture;
            sprite->rect = {static_cast<float>(x) * step, static_cast<float>(y) * step, size, size};
            m_cells.push_back({x, y, sprite});
        }
    }
}

RTAtlas::SpritePtr RTAtlas::GetLoadSprite(const SpritePtr& sprite, int idx)
{
    if (!sprite || !sprite->texture || sprite->texture->Format() != m_texture->Format()) return sprite;
    for (RTSpriteInfo& cell : m_cells) {
        if (cell.imgSprite == sprite) return sprite;
        if (cell.source.lock() != sprite) continue;
        cell.AddReference();
        return cell.imgSprite;
    }

    RTSpriteInfo* cell = GetEmptySprite(idx);
    if (!cell) return sprite;
    CopyInto(*cell, *sprite);
    cell->source = sprite;
    cell->AddReference();
    cell->imgSprite->name = sprite->name + "(Dynamic)";
    return cell->imgSprite;
}

void RTAtlas::CopyInto(RTSpriteInfo& cell, const host::Sprite& sprite)
{
    // Copies through a transparent picture of the cell's size, so that a smaller icon leaves nothing of the
    // previous one.
    host::Texture picture(m_cellSize, m_cellSize, m_texture->Format());
    picture.Clear({0, 0, 0, 0});
    const Rect& from = sprite.rect;
    picture.Copy(*sprite.texture, toInt(from.x), toInt(from.y), toInt(from.width), toInt(from.height), 0, 0);
    const Rect& to = cell.imgSprite->rect;
    m_texture->Copy(picture, 0, 0, m_cellSize, m_cellSize, toInt(to.x), toInt(to.y));
}

void RTAtlas::ReleaseSprite(const SpritePtr& sprite)
{
    const auto cell = std::ranges::find(m_cells, sprite, &RTSpriteInfo::imgSprite);
    if (cell != m_cells.end()) cell->RemoveReference();
}

RTSpriteInfo* RTAtlas::GetEmptySprite(int idx)
{
    if (idx >= 0 && idx < std::ssize(m_cells)) return &m_cells[static_cast<size_t>(idx)];
    const auto cell = std::ranges::find_if(m_cells, &RTSpriteInfo::IsEmpty);
    return cell == m_cells.end() ? nullptr : &*cell;
}

void RTAtlasManger::Init() { m_atlases[kSkillAtlas] = std::make_shared<RTAtlas>(256, kSkillCellSize); }

RTAtlas::SpritePtr RTAtlasManger::GetSprite(std::string_view atlasName, const RTAtlas::SpritePtr& sprite,
                                            int idx)
{
    if (const auto* atlas = m_atlases.Find(atlasName)) return (*atlas)->GetLoadSprite(sprite, idx);
    Q7Debug::LogError("请预先创建好运行时图集");
    return nullptr;
}

} // namespace zolt
