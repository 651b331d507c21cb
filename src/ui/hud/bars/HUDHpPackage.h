#pragma once

#include "host/art/Material.h"
#include "host/art/Sprite.h"
#include "host/scene/Node.h"
#include "host/scene/Template.h"

namespace zolt {

/// The package "HUDHp", of which the bars are made: its components are templates, its pictures one atlas, and
/// an address "ui://<id>" names a sprite of that.
class HUDHpPackage
{
public:
    HUDHpPackage();

    /// With the package's materials on all its graphics.
    host::Node& CreateObject(std::string_view resName, host::Node* parent);
    /// Null for an address that the package doesn't have.
    std::shared_ptr<host::Sprite> SpriteAt(std::string_view url) const;

    std::shared_ptr<host::Material> m_kImageMaterial, m_kFontMaterial;

private:
    std::shared_ptr<host::SpriteAtlas> m_atlas;
    OrderedMap<std::string, std::shared_ptr<host::Template>> m_components;
};

} // namespace zolt
