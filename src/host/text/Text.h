#pragma once

#include "host/text/TextLayout.h"
#include "host/ui/TextGraphic.h"

namespace zolt::host {

/// Shows a text, plain or with tags in it (see MarkupTag). Which kind of glyphs it has is the font's matter;
/// without a font of its own it has the default one. It takes no touches unless it is told to. Its mesh has
/// four vertices for each UTF-16 unit of the text: the corners of the character from the upper left on,
/// clockwise, and four in one place where there is nothing to see. A quad's corners stand round its room and
/// show nothing.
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
    /// Whether lines that are too long for the rectangle are wrapped, and those that don't fit its height cut
    /// off.
    void SetWraps(bool wraps) { Set(m_wraps, wraps); }
    void SetCutsOff(bool cutsOff) { Set(m_cutsOff, cutsOff); }
    void SetReadsMarkup(bool reads) override { Set(m_readsMarkup, reads); }
    /// What the tag <sprite=name> shows. A TextSprites on a node below draws them.
    void SetSprites(std::shared_ptr<SpriteAtlas> sprites) { Set(m_sprites, std::move(sprites)); }

    /// Where the characters stand at this moment.
    const TextLayout& GetLayout() const;
    /// The width without wrapping, and the height in the present width.
    Vector2 PreferredSize() const { return GetLayout().PreferredSize(); }

    Rect CaretAt(size_t place) const override;
    void VerticesChanged() override;
    void FillMesh(MeshBuilder& mesh) override;
    std::shared_ptr<Texture> GetTexture() const override { return m_texture; }
    const std::shared_ptr<Material>& GetMaterial() const override;
    bool StandsOnPixels() const override;
    LayoutSize WantedSize(Axis axis) const override;

protected:
    /// What is laid out, for those who write their text in another form.
    virtual std::string_view LaidOutText() const { return GetText(); }

private:
    template<class T>
    void Set(T& setting, std::type_identity_t<T> value)
    {
        if (!Change(setting, std::move(value))) return;
        AllChanged();
        LayoutChanged(GetRect());
    }
    void AddQuads(MeshBuilder& mesh) const;
    float PixelsPerUnit() const;

    mutable std::shared_ptr<Font> m_font; // the default one from when it is first needed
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
    std::shared_ptr<Texture> m_texture; // that the mesh was made for
};

} // namespace zolt::host
