#include "hud/bars/HUDHpPackage.h"

#include "core/resources/GameResource.h"
#include "host/text/Text.h"

namespace zolt {

namespace {

constexpr std::string_view kScheme = "ui://";

std::shared_ptr<host::Material> CopyMaterial(std::string_view path)
{
    return std::make_shared<host::Material>(
        need(GameResource::Load<host::Material>(path).get(), "a material of the bars"));
}

} // namespace

HUDHpPackage::HUDHpPackage()
    : m_kImageMaterial(CopyMaterial("UI/UIShader/HPHudImageMat")),
      m_kFontMaterial(CopyMaterial("UI/UIShader/HPHudFontMat")),
      m_atlas(GameResource::Load<host::SpriteAtlas>("UI/WorldUI/HUDHp/HUDHp")),
      m_font(GameResource::Load<host::Font>("Fonts", WorldFont::Instance().name))
{
    // If images and texts use the same material, all bars are drawn at once.
    const bool areAlike = m_kImageMaterial->ShaderKey() == m_kFontMaterial->ShaderKey() &&
                          m_kImageMaterial->Values().IsEmpty() && m_kFontMaterial->Values().IsEmpty();
    if (areAlike) m_kFontMaterial = m_kImageMaterial;
}

host::Node& HUDHpPackage::CreateObject(std::string_view resName, host::Node* parent)
{
    auto& source = m_components[resName];
    if (!source) source = GameResource::Load<host::Template>("UI/WorldUI/HUDHp", resName);
    host::Node& made = need(source.get(), "a component of the bars").Root().Clone(parent);
    for (host::Graphic* graphic : made.GetAllInChildren<host::Graphic>(true))
        graphic->SetMaterial(dynamic_cast<host::TextGraphic*>(graphic) ? m_kFontMaterial : m_kImageMaterial);
    for (host::Text* text : made.GetAllInChildren<host::Text>(true))
        if (m_font && text->GetFont() == host::Font::Default()) text->SetFont(m_font);
    return made;
}

std::shared_ptr<host::Sprite> HUDHpPackage::SpriteAt(std::string_view url) const
{
    return m_atlas && url.starts_with(kScheme) ? m_atlas->Find(url.substr(kScheme.size())) : nullptr;
}

} // namespace zolt
