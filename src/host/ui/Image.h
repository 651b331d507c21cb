#pragma once

#include "host/art/Sprite.h"
#include "host/ui/Graphic.h"
#include "host/ui/Layout.h"

#include <span>
#include <string_view>

namespace zolt::host {

/// Shows a sprite, or a plain colour.
class Image : public Graphic, public LayoutSource
{
public:
    enum class Style
    {
        Plain,
        Sliced, // the sprite's borders keep their size, also when the fill amount shrinks the image
        Tiled,
        Filled // shows only the fill amount's share of the sprite
    };
    enum class FillFrom
    {
        Left,
        Right,
        Bottom,
        Top,
        Clockwise,       // round the middle, from the top
        CounterClockwise // also from the top
    };

    static void Describe(ComponentType& type);

    const std::shared_ptr<Sprite>& GetSprite() const { return m_sprite; }
    void SetSprite(std::shared_ptr<Sprite> sprite);
    std::string SpriteName() const { return m_sprite ? m_sprite->name : ""; }

    Style GetStyle() const { return m_style; }
    void SetStyle(Style style);
    FillFrom GetFillFrom() const { return m_fillFrom; }
    void SetFillFrom(FillFrom from);
    /// From 0 to 1; NaN counts as 0.
    float FillAmount() const;
    void SetFillAmount(float amount);

    /// The size at which the sprite isn't stretched.
    Vector2 NativeSize() const;
    void SetNativeSize();

    void FillMesh(MeshBuilder& mesh) override;
    std::shared_ptr<Texture> GetTexture() const override;
    LayoutSize WantedSize(Axis axis) const override;

private:
    Rect SpriteUv() const;
    Rect FilledShare() const;
    void FillSliced(MeshBuilder& mesh) const;
    void FillTiled(MeshBuilder& mesh) const;
    void FillPart(MeshBuilder& mesh) const;

    std::shared_ptr<Sprite> m_sprite;
    Style m_style = Style::Plain;
    FillFrom m_fillFrom = FillFrom::Left;
    float m_fillAmount = 1;
};
std::span<const std::string_view> NamesOf(Image::Style);
std::span<const std::string_view> NamesOf(Image::FillFrom);

/// Shows a part of a texture.
class RawImage : public Graphic
{
public:
    static void Describe(ComponentType& type);

    void SetTexture(std::shared_ptr<Texture> texture);
    std::shared_ptr<Texture> GetTexture() const override { return m_texture; }

    /// In shares of the texture, from its lower left corner.
    Rect UvRect() const { return m_uvRect; }
    void SetUvRect(Rect rect);

    void FillMesh(MeshBuilder& mesh) override;

private:
    std::shared_ptr<Texture> m_texture;
    Rect m_uvRect{0, 0, 1, 1};
};

} // namespace zolt::host
