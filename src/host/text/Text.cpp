#include "host/text/Text.h"

#include "base/text/Utf.h"
#include "host/scene/Node.h"
#include "host/text/TextSprites.h"
#include "host/ui/Canvas.h"

#include <cmath>

namespace zolt::host {

void Text::Describe(ComponentType& type)
{
    TextGraphic::Describe(type);
    type.Add<&Text::m_font>("font").Add<&Text::m_size>("size").Add<&Text::m_lineSpacing>("lineSpacing");
    type.Add<&Text::m_alignment>("alignment").Add<&Text::m_wraps>("wraps").Add<&Text::m_cutsOff>("cutsOff");
    type.Add<&Text::m_readsMarkup>("readsMarkup").Add<&Text::m_sprites>("sprites");
}

const std::shared_ptr<Font>& Text::GetFont() const
{
    if (!m_font) m_font = Font::Default();
    return m_font;
}

void Text::VerticesChanged()
{
    m_layoutIsOld = true;
    TextGraphic::VerticesChanged();
    if (!m_sprites) return;
    for (const auto& child : Owner().Children())
        if (auto* drawn = child->Get<TextSprites>()) drawn->AllChanged();
}

const TextLayout& Text::GetLayout() const
{
    const Rect& rect = GetRect().LocalRect();
    if (!m_layoutIsOld && rect == m_layoutRect) return m_layout;
    m_layoutIsOld = false;
    m_layoutRect = rect;
    if (!GetFont()) return m_layout = {};
    const TextStyle style{m_size,  m_lineSpacing, GetColor(),    m_alignment,
                          m_wraps, m_cutsOff,     m_readsMarkup, m_sprites.get()};
    m_layout.LayOut(LaidOutText(), *m_font, style, rect);
    return m_layout;
}

LayoutSize Text::WantedSize(Axis axis) const { return {0, Along(PreferredSize(), axis)}; }

Rect Text::CaretAt(size_t place) const
{
    return GetLayout().CaretAt(Utf16Length(std::string_view(GetText()).substr(0, place)));
}

const std::shared_ptr<Material>& Text::GetMaterial() const
{
    static const auto kDistanceField = std::make_shared<Material>("UI/DistanceField");
    const bool hasDefault = TextGraphic::GetMaterial() == DefaultMaterial();
    const bool hasDistances = m_font && m_font->GetKind() == Font::Kind::DistanceField;
    return hasDefault && hasDistances ? kDistanceField : TextGraphic::GetMaterial();
}

bool Text::StandsOnPixels() const { return m_font && m_font->GetKind() == Font::Kind::Plain; }

void Text::FillMesh(MeshBuilder& mesh)
{
    if (!GetFont()) return;
    // When a glyph doesn't fit on the texture any more, the font gets a new texture, and the mesh is built
    // again until all its glyphs are on one. A text that needs more glyphs than a texture can hold is given
    // up.
    constexpr int kMostTries = 8;
    std::shared_ptr<Texture> texture;
    for (int i = 0; i < kMostTries && texture != m_font->GetTexture(); ++i) {
        texture = m_font->GetTexture();
        mesh.Clear();
        AddQuads(mesh);
    }
    if (Change(m_texture, texture)) MaterialChanged();
}

void Text::AddQuads(MeshBuilder& mesh) const
{
    const float pixelsPerUnit = PixelsPerUnit();
    const bool snaps = StandsOnPixels();
    const std::vector<TextUnit>& units = GetLayout().Units();
    for (const TextUnit& unit : std::span(units).first(units.size() - 1)) {
        Rect box;
        Rect uv;
        if (unit.character > ' ') {
            const Glyph glyph = m_font->Draw(unit.character, unit.size * pixelsPerUnit);
            box = {glyph.box.x * unit.size, glyph.box.y * unit.size, glyph.box.width * unit.size,
                   glyph.box.height * unit.size};
            uv = glyph.uv;
        } else if (unit.character == 0 && unit.width > 0) {
            box = {0, 0, unit.width, unit.size};
        }
        const auto snap = [&](float place) {
            return snaps && unit.character > ' ' ? std::round(place * pixelsPerUnit) / pixelsPerUnit : place;
        };
        const float left = snap(unit.place.x) + box.x;
        const float bottom = snap(unit.place.y) + box.y;
        mesh.AddQuad(
            {UiVertex{{left, bottom + box.height, 0}, unit.color, {uv.x, uv.YMax()}},
             UiVertex{{left + box.width, bottom + box.height, 0}, unit.color, {uv.XMax(), uv.YMax()}},
             UiVertex{{left + box.width, bottom, 0}, unit.color, {uv.XMax(), uv.y}},
             UiVertex{{left, bottom, 0}, unit.color, {uv.x, uv.y}}});
    }
}

float Text::PixelsPerUnit() const
{
    for (const Node* node = &Owner(); node; node = node->Parent())
        if (const RectTransform* rect = node->GetRect(); rect && rect->parts.canvas)
            return rect->parts.canvas->ScaleFactor();
    return 1;
}

} // namespace zolt::host
