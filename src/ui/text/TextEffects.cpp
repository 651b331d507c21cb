#include "ui/text/TextEffects.h"

#include <cmath>

namespace zolt {

namespace {

std::span<host::UiVertex> QuadOf(host::MeshBuilder& mesh, size_t unit)
{
    return std::span(mesh.vertices).subspan(4 * unit, 4);
}

/// Centres each character in its cell. The cells start at the upper right corner of the rectangle.
void ArrangeInColumns(const host::Text& text, float rowSpacing, host::MeshBuilder& mesh)
{
    const host::TextLayout& layout = text.GetLayout();
    const Rect& rect = text.GetRect().LocalRect();
    const float half = std::floor(text.FontSize() / 2);
    const size_t seen = std::min(layout.VisibleCount(), mesh.vertices.size() / 4);

    Vector3 cell{rect.XMax() - half, 0, 0};
    for (size_t line = 0; line < layout.Lines().size(); ++line) {
        const size_t end = line + 1 < layout.Lines().size() ? layout.Lines()[line + 1].first : seen;
        cell.y = rect.YMax() - half;
        for (size_t unit = layout.Lines()[line].first; unit < std::min(end, seen); ++unit) {
            const std::span<host::UiVertex> quad = QuadOf(mesh, unit);
            const Vector3 way = cell - (quad[0].position + quad[2].position) / 2;
            for (host::UiVertex& vertex : quad)
                vertex.position += way;
            if (layout.Units()[unit].width > 0) cell.y -= text.FontSize() * rowSpacing; // markup needs no row
        }
        cell.x -= text.FontSize() * text.LineSpacing();
    }
}

} // namespace

void ZoltTextEx::Describe(host::ComponentType& type) { type.Add<&ZoltTextEx::m_fTextSpacing>("textSpacing"); }

void ZoltTextEx::ModifyMesh(host::MeshBuilder& mesh)
{
    for (size_t unit = 1; unit < mesh.vertices.size() / 4; ++unit)
        for (host::UiVertex& vertex : QuadOf(mesh, unit))
            vertex.position.x += static_cast<float>(unit) * m_fTextSpacing;
}

void ZoltTextVertical::Describe(host::ComponentType& type)
{
    type.Add<&ZoltTextVertical::spacing>("spacing");
}

void ZoltTextVertical::ModifyMesh(host::MeshBuilder& mesh)
{
    if (const auto* text = Owner().Get<host::Text>()) ArrangeInColumns(*text, spacing, mesh);
}

void TextPro::Describe(host::ComponentType& type)
{
    Text::Describe(type);
    type.Add<&TextPro::m_vertical>("vertical");
}

void TextPro::SetVertical(bool isVertical)
{
    if (host::Change(m_vertical, isVertical)) VerticesChanged();
}

void TextPro::FillMesh(host::MeshBuilder& mesh)
{
    Text::FillMesh(mesh);
    if (m_vertical) ArrangeInColumns(*this, LineSpacing(), mesh);
}

} // namespace zolt
