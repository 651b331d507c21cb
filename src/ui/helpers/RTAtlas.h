#pragma once

#include "base/Singleton.h"
#include "base/containers/OrderedMap.h"
#include "host/art/Sprite.h"
#include "host/ui/Image.h"

#include <memory>
#include <string>
#include <vector>

namespace zolt {

struct RTAtlasConfig
{
    static constexpr host::TextureFormat textureFormat = host::TextureFormat::Rgba8;
    static constexpr int kPadding = 1; // pixels between two cells
};

/// One cell of a runtime atlas.
struct RTSpriteInfo
{
    int iX = 0; // column
    int iY = 0; // row
    std::shared_ptr<host::Sprite> imgSprite;
    int referenceCount = 0;
    std::weak_ptr<const host::Sprite> source = {}; // the original of the copy in this cell

    bool IsEmpty() const { return referenceCount == 0; }
    void AddReference() { ++referenceCount; }
    void RemoveReference() { referenceCount = std::max(referenceCount - 1, 0); }
};

/// One texture with equal square cells. Icons from different sources are copied into it, so that they can be
/// drawn together.
class RTAtlas
{
public:
    using SpritePtr = std::shared_ptr<host::Sprite>;

    RTAtlas(int atlasSize, int cellSize);

    /// The copy of a sprite, cut to the cell's size, or the sprite itself when there is no room. A valid
    /// `idx` names the cell; all images that use this cell then show the new picture.
    SpritePtr GetLoadSprite(const SpritePtr& sprite, int idx);
    void ReleaseSprite(const SpritePtr& sprite);
    /// The cell with this index, or else the first unused one; null when all are in use.
    RTSpriteInfo* GetEmptySprite(int idx);

    int Width() const { return m_texture->Width(); }
    int Height() const { return m_texture->Height(); }

private:
    void CopyInto(RTSpriteInfo& cell, const host::Sprite& sprite);

    std::shared_ptr<host::Texture> m_texture;
    int m_cellSize;
    std::vector<RTSpriteInfo> m_cells; // column by column
};

/// The runtime atlases of one match.
class RTAtlasManger : public Singleton<RTAtlasManger>
{
public:
    static constexpr const char* kSkillAtlas = "SkillAtlas";
    static constexpr int kSkillCellSize = 94; // pixels

    void Init();
    void DeInit() { m_atlases.Clear(); }

    /// Null for an atlas that doesn't exist.
    RTAtlas::SpritePtr GetSprite(std::string_view atlasName, const RTAtlas::SpritePtr& sprite, int idx);
    const OrderedMap<std::string, std::shared_ptr<RTAtlas>>& GetAtlases() const { return m_atlases; }

private:
    OrderedMap<std::string, std::shared_ptr<RTAtlas>> m_atlases;
};

/// An image for cells of a runtime atlas. Templates use this name.
class RTImage : public host::Image
{
};

} // namespace zolt
