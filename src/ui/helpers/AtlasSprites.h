#pragma once

#include "core/resources/GameResource.h"

/// Sprites of the two atlases that most windows of a match use.
namespace zolt {

inline std::shared_ptr<host::Sprite> RaceSprite(std::string_view name)
{
    return GameResource::LoadSprite(GameResource::ATLAS_RACE, name);
}

inline std::shared_ptr<host::Sprite> ShopIconSprite(std::string_view name)
{
    return GameResource::LoadSprite(GameResource::ATLAS_SHOP_ICON, name);
}

} // namespace zolt
