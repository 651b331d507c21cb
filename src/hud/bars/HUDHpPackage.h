#pragma once

#include "base/Singleton.h"
#include "host/art/Material.h"
#include "host/art/Sprite.h"
#include "host/scene/Node.h"
#include "host/scene/Template.h"
#include "host/text/Font.h"

namespace zolt {

/// The font of those texts of the package that name none: a file of the folder Fonts.
struct WorldFont : Singleton<WorldFont>
{
    std::string name = "Default";
};

/// The package "HUDHp" with the parts of the bars: templates for its components, and one atlas for its
/// pictures. An address "ui://<id>" names a sprite of the atlas.
class HUDHpPackage
{
public:
    HUDHpPackage();

    /// Creates a copy of a component, with the package's materials on all graphics.
    host::Node& CreateObject(std::string_view resName, host::Node* parent);
    /// Null when the package has no sprite with this address.
    std::shared_ptr<host::Sprite> SpriteAt(std::string_view url) const;

    std::shared_ptr<host::Material> m_kImageMaterial, m_kFontMaterial;

private:
    std::shared_ptr<host::SpriteAtlas> m_atlas;
    std::shared_ptr<host::Font> m_font;
    OrderedMap<std::string, std::shared_ptr<host::Template>> m_components;
};

} // namespace zolt
