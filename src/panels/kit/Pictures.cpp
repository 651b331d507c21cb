#include "panels/kit/Pictures.h"

#include "core/log/Q7Debug.h"
#include "match/units/GeUnit.h"
#include "panels/kit/Items.h"
#include "tables/NamedTables.h"
#include "tables/rows/ItemTable.h"
#include "ui/helpers/AtlasSprites.h"

namespace zolt {

void ShowPortrait(host::Image& picture, const GeUnit& unit)
{
    std::shared_ptr<host::Sprite> face;
    if (unit.TryGetUnitTableIconSprite(face)) picture.SetSprite(std::move(face));
}

bool ShowItemIcon(host::Image& icon, int itemId)
{
    const ItemTable* item =
        itemId > 0 ? ItemTableMgr::Get().GetTable(static_cast<uint32_t>(itemId)) : nullptr;
    const auto sprite = item ? ShopIconSprite(item->kIcon) : nullptr;
    if (item && !sprite)
        Q7Debug::LogErrorFormat("没有配置道具的技能Icon >>>  | itemTable.kIcon: {0}",
                                std::string_view(item->kIcon));
    icon.SetSprite(sprite);
    icon.Owner().SetActive(sprite != nullptr);
    return sprite && IsScroll(*item);
}

} // namespace zolt
