#pragma once

#include "base/Singleton.h"
#include "host/art/Material.h"
#include "host/art/Sprite.h"
#include "host/scene/Node.h"
#include "host/scene/Template.h"
#include "host/text/Font.h"

namespace zolt {

/// Of the package's texts that name none: a file of the folder Fonts.
struct WorldFont : Singleton<WorldFont>
{
    std::string name = "Default";
};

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
    std::shared_ptr<host::Font> m_font;
    OrderedMap<std::string, std::shared_ptr<host::Template>> m_components;
};

} // namespace zolt
