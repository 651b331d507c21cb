#pragma once

#include "host/ui/PointerEvent.h"
#include "ui/text/RichText.h"
#include "ui/text/SpriteAsset.h"
#include "ui/text/ZoltText.h"

namespace zolt {

class InlineText;

/// Draws the sprites of one asset for all inline texts of its manager, as one mesh.
class SpriteGraphic : public host::Graphic
{
public:
    static void Describe(host::ComponentType& type);

    std::shared_ptr<SpriteAsset> m_spriteAsset;

    void OnCreate() override { GetRect().SetSizeDelta({}); }
    std::shared_ptr<host::Texture> GetTexture() const override;
    void FillMesh(host::MeshBuilder& mesh) override;

private:
    void AddSprites(const InlineText& text, size_t frame, host::MeshBuilder& mesh) const;
};

/// The common parent of inline texts and the graphics that draw their sprites. It updates the graphics when
/// texts change, move or disappear, and animates the sprites.
class InlineManager : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    bool _IsStatic = false;
    float _AnimationSpeed = 5; // frames a second

    /// The sprite, or null when none of the manager's assets has it.
    const SpriteInforGroup* FindGroup(int asset, std::string_view tag) const;
    /// Called when the text's sprites have changed.
    void UpdateTextInfo(InlineText& text);

    void OnEnable() override;
    void OnLateFrame() override;

private:
    friend class SpriteGraphic;

    struct ShownText
    {
        Ref<InlineText> text;
        uint32_t placeVersion = 0;
        bool isSeen = false;
    };

    SpriteGraphic* GraphicOf(int asset) const;
    bool HaveTextsMoved();
    void Animate();
    void DrawSprites();

    std::vector<Ref<SpriteGraphic>> m_graphics; // the first graphic of each asset
    std::vector<ShownText> m_texts;
    float m_animationTime = 0;
    size_t m_animationIndex = 0;
};

/// A label with sprites and links to items: see ParseInlineTags. Without an InlineManager above it, it shows
/// the tags as text. A click on a link calls the scripts' OnLinkClick.
class InlineText : public ZoltText, public host::PointerClickHandler
{
public:
    InlineText() { touchable = true; }

    /// Finds the manager, if the text has none yet, and updates the text.
    void ActiveText();
    const RichText& Parsed() const;

    void OnEnable() override;
    void VerticesChanged() override;
    void FillMesh(host::MeshBuilder& mesh) override;
    void OnPointerClick(host::PointerEvent& event) override;

protected:
    std::string_view LaidOutText() const override { return Parsed().output; }

private:
    Ref<InlineManager> m_manager;
    mutable RichText m_parsed;
    mutable bool m_parsedIsOld = true;
};

} // namespace zolt
