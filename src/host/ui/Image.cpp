#include "host/ui/Image.h"

#include "base/math/Plane.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace zolt::host {

namespace {

/// A picture on a rectangle, of which a part is drawn.
struct Picture
{
    Rect rect;
    Rect uv;
    Color color;

    UiVertex Vertex(Vector2 share) const
    {
        const Vector2 place = PointIn(rect, share);
        return {{place.x, place.y, 0}, color, PointIn(uv, share)};
    }
};

/// The point on the edge of a square from 0 to 1 that lies at a share of a turn, counted from the top.
Vector2 EdgeOfSquare(float turn, bool clockwise)
{
    const float angle = turn * 2 * std::numbers::pi_v<float>;
    Vector2 direction{clockwise ? std::sin(angle) : -std::sin(angle), std::cos(angle)};
    direction = direction / std::max(std::abs(direction.x), std::abs(direction.y));
    return Vector2{0.5f, 0.5f} + direction / 2;
}

} // namespace

std::span<const std::string_view> NamesOf(Image::Style)
{
    static constexpr std::string_view kNames[] = {"Plain", "Sliced", "Tiled", "Filled"};
    return kNames;
}

std::span<const std::string_view> NamesOf(Image::FillFrom)
{
    static constexpr std::string_view kNames[] = {"Left", "Right",     "Bottom",
                                                  "Top",  "Clockwise", "CounterClockwise"};
    return kNames;
}

void Image::Describe(ComponentType& type)
{
    Graphic::Describe(type);
    type.Add<&Image::m_sprite>("sprite").Add<&Image::m_style>("style");
    type.Add<&Image::m_fillFrom>("fillFrom").Add<&Image::m_fillAmount>("fillAmount");
}

void Image::SetSprite(std::shared_ptr<Sprite> sprite)
{
    if (!Change(m_sprite, std::move(sprite))) return;
    AllChanged();
    LayoutChanged(GetRect());
}

void Image::SetStyle(Style style)
{
    if (Change(m_style, style)) VerticesChanged();
}

void Image::SetFillFrom(FillFrom from)
{
    if (Change(m_fillFrom, from)) VerticesChanged();
}

float Image::FillAmount() const { return m_fillAmount > 0 ? std::min(m_fillAmount, 1.0f) : 0; }

void Image::SetFillAmount(float amount)
{
    const float before = FillAmount();
    m_fillAmount = amount;
    if (FillAmount() != before) VerticesChanged();
}

Vector2 Image::NativeSize() const
{
    return m_sprite ? m_sprite->rect.Size() * (100 / m_sprite->pixelsPerUnit) : Vector2();
}

void Image::SetNativeSize()
{
    if (!m_sprite) return;
    GetRect().SetAnchorMax(GetRect().AnchorMin());
    GetRect().SetSizeDelta(NativeSize());
}

std::shared_ptr<Texture> Image::GetTexture() const { return m_sprite ? m_sprite->texture : nullptr; }

LayoutSize Image::WantedSize(Axis axis) const
{
    if (!m_sprite) return {};
    return {0, Along(NativeSize(), axis)};
}

Rect Image::SpriteUv() const { return m_sprite ? m_sprite->UvRect() : Rect{0, 0, 1, 1}; }

void Image::FillMesh(MeshBuilder& mesh)
{
    switch (m_style) {
    case Style::Plain:
        return mesh.AddRect(GetRect().LocalRect(), GetColor(), SpriteUv());
    case Style::Sliced:
        return FillSliced(mesh);
    case Style::Tiled:
        return FillTiled(mesh);
    case Style::Filled:
        return FillPart(mesh);
    }
}

/// The part that the fill amount leaves when it starts from a side.
Rect Image::FilledShare() const
{
    const float amount = FillAmount();
    if (m_fillFrom == FillFrom::Left) return {0, 0, amount, 1};
    if (m_fillFrom == FillFrom::Right) return {1 - amount, 0, amount, 1};
    if (m_fillFrom == FillFrom::Bottom) return {0, 0, 1, amount};
    if (m_fillFrom == FillFrom::Top) return {0, 1 - amount, 1, amount};
    return {0, 0, 1, 1};
}

void Image::FillSliced(MeshBuilder& mesh) const
{
    const Rect& whole = GetRect().LocalRect();
    const Rect share = FilledShare();
    const Vector2 corner = PointIn(whole, {share.x, share.y});
    const Rect rect{corner.x, corner.y, whole.width * share.width, whole.height * share.height};
    const Rect uv = SpriteUv();
    const Vector4 border = m_sprite ? m_sprite->border : Vector4();
    const Vector2 pixels = m_sprite ? m_sprite->rect.Size() : Vector2{1, 1};
    const float unitsPerPixel = m_sprite ? 100 / m_sprite->pixelsPerUnit : 1;

    // The lines that cut the picture in three, along one axis: on the rectangle and on the texture.
    using Cuts = std::array<Vector2, 4>;
    const auto cut = [&](float start, float size, float uvStart, float uvSize, float low, float high,
                         float pixelCount) {
        // Borders that don't fit shrink together.
        const float scale = std::min(unitsPerPixel, size / std::max(low + high, 0.001f));
        return Cuts{Vector2{start, uvStart},
                    Vector2{start + low * scale, uvStart + uvSize * low / pixelCount},
                    Vector2{start + size - high * scale, uvStart + uvSize - uvSize * high / pixelCount},
                    Vector2{start + size, uvStart + uvSize}};
    };
    const Cuts x = cut(rect.x, rect.width, uv.x, uv.width, border.x, border.z, pixels.x);
    const Cuts y = cut(rect.y, rect.height, uv.y, uv.height, border.y, border.w, pixels.y);

    for (size_t row = 0; row < 3; ++row) {
        for (size_t column = 0; column < 3; ++column) {
            const Vector2 width = x[column + 1] - x[column];
            const Vector2 height = y[row + 1] - y[row];
            if (width.x > 0 && height.x > 0)
                mesh.AddRect({x[column].x, y[row].x, width.x, height.x}, GetColor(),
                             {x[column].y, y[row].y, width.y, height.y});
        }
    }
}

void Image::FillTiled(MeshBuilder& mesh) const
{
    constexpr float kMostTiles = 100; // along an axis; beyond that the tiles grow
    const Rect rect = GetRect().LocalRect();
    const Rect uv = SpriteUv();
    Vector2 tile = m_sprite ? NativeSize() : rect.Size();
    tile = {std::max(tile.x, rect.width / kMostTiles), std::max(tile.y, rect.height / kMostTiles)};
    if (!(tile.x > 0) || !(tile.y > 0)) return;
    for (float y = 0; y < rect.height; y += tile.y) {
        for (float x = 0; x < rect.width; x += tile.x) {
            const Vector2 size{std::min(tile.x, rect.width - x), std::min(tile.y, rect.height - y)};
            mesh.AddRect({rect.x + x, rect.y + y, size.x, size.y}, GetColor(),
                         {uv.x, uv.y, uv.width * size.x / tile.x, uv.height * size.y / tile.y});
        }
    }
}

void Image::FillPart(MeshBuilder& mesh) const
{
    const float amount = FillAmount();
    if (amount <= 0) return;
    const Picture picture{GetRect().LocalRect(), SpriteUv(), GetColor()};
    if (m_fillFrom == FillFrom::Clockwise || m_fillFrom == FillFrom::CounterClockwise) {
        // A fan round the middle, from the top over the corners to the end.
        const bool clockwise = m_fillFrom == FillFrom::Clockwise;
        const auto add = [&](float turn) {
            mesh.vertices.push_back(picture.Vertex(EdgeOfSquare(turn, clockwise)));
        };
        mesh.vertices.push_back(picture.Vertex({0.5f, 0.5f}));
        add(0);
        for (float corner = 0.125f; corner < amount; corner += 0.25f)
            add(corner);
        add(amount);
        for (uint32_t i = 2; i < mesh.vertices.size(); ++i)
            mesh.AddTriangle(0, i - 1, i);
        return;
    }

    const Rect share = FilledShare();
    const Vector2 low{share.x, share.y};
    const Vector2 high{share.XMax(), share.YMax()};
    mesh.AddQuad({picture.Vertex(low), picture.Vertex({low.x, high.y}), picture.Vertex(high),
                  picture.Vertex({high.x, low.y})});
}

// RawImage

void RawImage::Describe(ComponentType& type)
{
    Graphic::Describe(type);
    type.Add<&RawImage::m_texture>("texture").Add<&RawImage::m_uvRect>("uvRect");
}

void RawImage::SetTexture(std::shared_ptr<Texture> texture)
{
    if (Change(m_texture, std::move(texture))) MaterialChanged();
}

void RawImage::SetUvRect(Rect rect)
{
    if (Change(m_uvRect, rect)) VerticesChanged();
}

void RawImage::FillMesh(MeshBuilder& mesh) { mesh.AddRect(GetRect().LocalRect(), GetColor(), m_uvRect); }

} // namespace zolt::host
