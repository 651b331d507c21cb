#pragma once

#include "host/text/TextLayout.h"
#include "host/ui/TextGraphic.h"

namespace zolt::host {

/// Shows a text, plain or with tags in it (see MarkupTag). Without a font of its own it uses the default one.
/// It receives no touches unless `touchable` is set.
///
/// Its mesh has four vertices for each UTF-16 unit of the text: the corners of the character, clockwise from
/// the upper left one. All four are in one place when the unit shows nothing. The corners of a <quad> mark
/// the room that it keeps free.
class Text : public TextGraphic, public LayoutSource
{
public:
    static void Describe(ComponentType& type);

    Text() { touchable = false; }

    const std::shared_ptr<Font>& GetFont() const;
    float FontSize() const { return m_size; }
    float LineSpacing() const { return m_lineSpacing; }
    Alignment GetAlignment() const { return m_alignment; }
    void SetFont(std::shared_ptr<Font> font) { Set(m_font, std::move(font)); }
    void SetFontSize(float size) { Set(m_size, size); }
    void SetLineSpacing(float spacing) { Set(m_lineSpacing, spacing); }
    void SetAlignment(Alignment alignment) { Set(m_alignment, alignment); }
    /// Whether lines that are too long for the rectangle are wrapped, and whether lines that don't fit its
    /// height are cut off.
    void SetWraps(bool wraps) { Set(m_wraps, wraps); }
    void SetCutsOff(bool cutsOff) { Set(m_cutsOff, cutsOff); }
    void SetReadsMarkup(bool reads) override { Set(m_readsMarkup, reads); }
    /// The sprites for the tag <sprite=name>. A TextSprites on a child node draws them.
    void SetSprites(std::shared_ptr<SpriteAtlas> sprites) { Set(m_sprites, std::move(sprites)); }

    /// The present places of the characters.
    const TextLayout& GetLayout() const;
    /// The width without wrapping, and the height when the text is wrapped to the present width.
    Vector2 PreferredSize() const { return GetLayout().PreferredSize(); }

    Rect CaretAt(size_t place) const override;
    void VerticesChanged() override;
    void FillMesh(MeshBuilder& mesh) override;
    std::shared_ptr<Texture> GetTexture() const override { return m_texture; }
    const std::shared_ptr<Material>& GetMaterial() const override;
    bool StandsOnPixels() const override;
    LayoutSize WantedSize(Axis axis) const override;

protected:
    /// The text that is laid out. Classes that translate GetText() into another form override this.
    virtual std::string_view LaidOutText() const { return GetText(); }
    /// The scale at which glyphs must be drawn to be sharp on the screen.
    float PixelsPerUnit() const;

private:
    template<class T>
    void Set(T& setting, std::type_identity_t<T> value)
    {
        if (!Change(setting, std::move(value))) return;
        AllChanged();
        LayoutChanged(GetRect());
    }
    void AddQuads(MeshBuilder& mesh) const;

    mutable std::shared_ptr<Font> m_font; // set to the default font when it is first needed
    std::shared_ptr<SpriteAtlas> m_sprites;
    float m_size = 14;
    float m_lineSpacing = 1;
    Alignment m_alignment = Alignment::UpperLeft;
    bool m_wraps = true;
    bool m_cutsOff = false;
    bool m_readsMarkup = true;

    mutable TextLayout m_layout;
    mutable bool m_layoutIsOld = true;
    mutable Rect m_layoutRect;
    std::shared_ptr<Texture> m_texture; // for which the mesh was made
};

} // namespace zolt::host
