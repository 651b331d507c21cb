#include "host/art/Drawing.h"

#include "base/Error.h"
#include "base/Log.h"
#include "base/Singleton.h"
#include "base/text/Utf.h"
#include "host/text/Font.h"

#include <cairo.h>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <numbers>

namespace zolt::host {

namespace {

using Layer = Drawing::Layer;
using Shape = Drawing::Shape;
using Surface = std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)>;
using Pattern = std::unique_ptr<cairo_pattern_t, decltype(&cairo_pattern_destroy)>;
using Context = std::unique_ptr<cairo_t, decltype(&cairo_destroy)>;

constexpr double kPi = std::numbers::pi;

Surface MakeSurface(int width, int height)
{
    return {cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height), cairo_surface_destroy};
}

/// Makes a surface of pixels in the drawing library's format: blue, green and red times alpha, then alpha, a
/// byte each.
Surface MakeSurface(int width, int height, const std::vector<uint8_t>& pixels)
{
    Surface surface = MakeSurface(width, height);
    if (!pixels.empty())
        std::memcpy(cairo_image_surface_get_data(surface.get()), pixels.data(), pixels.size());
    cairo_surface_mark_dirty(surface.get());
    return surface;
}

Surface SurfaceOf(const Texture& texture)
{
    if (texture.Format() != TextureFormat::Rgba8) throw InvalidArgument("a picture needs four channels");
    std::vector<uint8_t> pixels(texture.Pixels().begin(), texture.Pixels().end());
    for (size_t i = 0; i < pixels.size(); i += 4) {
        std::swap(pixels[i], pixels[i + 2]);
        for (size_t channel = i; channel < i + 3; ++channel)
            pixels[channel] = static_cast<uint8_t>(pixels[channel] * pixels[i + 3] / 255);
    }
    return MakeSurface(texture.Width(), texture.Height(), pixels);
}

Texture TextureOf(cairo_surface_t* surface)
{
    cairo_surface_flush(surface);
    Texture texture(cairo_image_surface_get_width(surface), cairo_image_surface_get_height(surface));
    std::vector<uint8_t> pixels(texture.Pixels().size());
    const uint8_t* from = cairo_image_surface_get_data(surface);
    for (uint8_t *to = pixels.data(), *end = to + pixels.size(); to < end; to += 4, from += 4) {
        to[3] = from[3];
        for (int channel = 0; channel < 3 && from[3] > 0; ++channel)
            to[channel] = static_cast<uint8_t>(from[2 - channel] * 255 / from[3]);
    }
    texture.SetPixels(pixels);
    return texture;
}

/// Loaded once, so that a missing font is reported once and not for every icon.
struct IconFont : Singleton<IconFont>
{
    IconFont()
    {
        if (!font) Log::Error("icons stay blank without the font Fonts/Icons");
    }

    const std::shared_ptr<Font> font = Assets::Load<Font>("Fonts/Icons");
};

Surface IconOf(std::string_view text)
{
    const std::shared_ptr<Font>& font = IconFont::Instance().font;
    if (!font) return MakeSurface(1, 1);
    size_t place = 0;
    const char32_t character = text.empty() ? 0 : NextCharacter(text, place);
    for (const auto& face : font->Faces())
        if (const auto picture = face->DrawColors(character))
            return MakeSurface(picture->width, picture->height, picture->pixels);
    Log::Error("the icon font has no glyph \"{0}\"", text);
    return MakeSurface(1, 1);
}

/// Draws a text in white, cropped to its ink.
Surface LettersOf(std::string_view text)
{
    constexpr float kPixelSize = 96;
    const std::shared_ptr<Font> font = Font::Default();
    const Surface record(cairo_recording_surface_create(CAIRO_CONTENT_COLOR_ALPHA, nullptr),
                         cairo_surface_destroy);
    const Context pen(cairo_create(record.get()), cairo_destroy);
    float x = 0;
    for (size_t place = 0; font && place < text.size();) {
        const char32_t character = NextCharacter(text, place);
        const GlyphPicture glyph = font->MakePicture(character, kPixelSize);
        std::vector<uint8_t> pixels;
        for (const uint8_t cover : glyph.pixels)
            pixels.insert(pixels.end(), 4, cover);
        const double left = std::round(x) + static_cast<float>(glyph.left);
        cairo_set_source_surface(pen.get(), MakeSurface(glyph.width, glyph.height, pixels).get(), left,
                                 glyph.bottom);
        cairo_rectangle(pen.get(), left, glyph.bottom, glyph.width, glyph.height);
        cairo_fill(pen.get());
        x += font->Advance(character) * kPixelSize;
    }
    double left = 0, bottom = 0, width = 0, height = 0;
    cairo_recording_surface_ink_extents(record.get(), &left, &bottom, &width, &height);
    Surface letters = MakeSurface(static_cast<int>(width) + 2, static_cast<int>(height) + 2);
    const Context copy(cairo_create(letters.get()), cairo_destroy);
    cairo_set_source_surface(copy.get(), record.get(), 1 - left, 1 - bottom);
    cairo_paint(copy.get());
    return letters;
}

/// Paints one layer, whose middle is (0, 0).
class LayerPainter
{
public:
    LayerPainter(cairo_t* pen, const Drawing& drawing, const Layer& layer, Vector2 size)
        : m_pen(pen), m_layer(layer), m_color(layer.color.value_or(drawing.color)),
          m_text(layer.text.empty() ? drawing.glyph : layer.text),
          m_hasPicture(std::ranges::count(drawing.layers, Shape::Picture, &Layer::shape) > 0),
          m_half(size / 2)
    {
    }

    void Paint()
    {
        switch (m_layer.shape) {
        case Shape::Glow:
            return PaintGlow();
        case Shape::Glyph:
            if (m_text.empty() && m_hasPicture) return; // the icon styles have room for a glyph
            return PaintPicture(IconOf(m_text));
        case Shape::Letters:
            return PaintPicture(LettersOf(m_text));
        case Shape::Picture:
            return PaintPicture(SurfaceOf(need(m_layer.texture.get(), "texture of a picture")));
        default:
            return PaintShape();
        }
    }

private:
    void AddStop(const Pattern& pattern, double place, float shade, float alpha) const
    {
        const auto shaded = [&](float channel) {
            return shade < 1 ? channel * shade : channel + (1 - channel) * (shade - 1);
        };
        cairo_pattern_add_color_stop_rgba(pattern.get(), place, shaded(m_color.r), shaded(m_color.g),
                                          shaded(m_color.b), m_color.a * m_layer.alpha * alpha);
    }

    void UseColor(float alpha = 1) const
    {
        const Pattern pattern(cairo_pattern_create_linear(0, m_half.y, 0, -m_half.y), cairo_pattern_destroy);
        AddStop(pattern, 0, m_layer.shade.x, m_layer.fade.x * alpha);
        AddStop(pattern, 1, m_layer.shade.y, m_layer.fade.y * alpha);
        cairo_set_source(m_pen, pattern.get());
    }

    void TraceBox(Vector2 half, float corner) const
    {
        const double radius = std::clamp(corner, 0.0f, std::max(std::min(half.x, half.y), 0.0f));
        const double x = half.x - radius;
        const double y = half.y - radius;
        cairo_arc(m_pen, x, y, radius, 0, kPi / 2);
        cairo_arc(m_pen, -x, y, radius, kPi / 2, kPi);
        cairo_arc(m_pen, -x, -y, radius, kPi, 1.5 * kPi);
        cairo_arc(m_pen, x, -y, radius, 1.5 * kPi, 2 * kPi);
    }

    void TraceStar(Vector2 half) const
    {
        for (int i = 0; i < 2 * m_layer.tips; ++i) {
            const double reach = i % 2 == 0 ? 1 : m_layer.waist;
            const double angle = kPi * i / m_layer.tips;
            cairo_line_to(m_pen, std::sin(angle) * reach * half.x, std::cos(angle) * reach * half.y);
        }
    }

    /// A line is drawn inside the layer's edge. The line of a polygon stays open.
    void Trace() const
    {
        const Vector2 half = m_half - Vector2{m_layer.line, m_layer.line} / 2;
        if (m_layer.shape == Shape::Box) TraceBox(half, m_layer.corner - m_layer.line / 2);
        if (m_layer.shape == Shape::Disc) TraceBox(half, half.x);
        if (m_layer.shape == Shape::Star) TraceStar(half);
        for (const Vector2 point : m_layer.points)
            cairo_line_to(m_pen, point.x * half.x, point.y * half.y);
        if (m_layer.shape != Shape::Polygon || m_layer.line <= 0) cairo_close_path(m_pen);
    }

    void PaintShape() const
    {
        constexpr int kSoftSteps = 12;
        Trace();
        for (int step = 1; m_layer.soft > 0 && step <= kSoftSteps; ++step) {
            const float reach = static_cast<float>(step) / kSoftSteps;
            UseColor(0.16f * (1.05f - reach));
            cairo_set_line_width(m_pen, m_layer.line + 2 * m_layer.soft * reach);
            cairo_stroke_preserve(m_pen);
        }
        UseColor();
        cairo_set_line_width(m_pen, m_layer.line);
        (m_layer.line > 0 ? cairo_stroke_preserve : cairo_fill_preserve)(m_pen);
        (m_layer.clips ? cairo_clip : cairo_new_path)(m_pen);
    }

    void PaintGlow() const
    {
        const Pattern pattern(cairo_pattern_create_radial(0, 0, 0, 0, 0, 1), cairo_pattern_destroy);
        for (const float place : {0.0f, 0.2f, 0.4f, 0.6f, 0.8f, 1.0f})
            AddStop(pattern, place, m_layer.shade.x, (1 - place * place) * (1 - place * place));
        if (m_half.x <= 0 || m_half.y <= 0) return;
        cairo_scale(m_pen, m_half.x, m_half.y);
        cairo_set_source(m_pen, pattern.get());
        cairo_paint(m_pen);
    }

    /// Paints the picture as large as the layer allows, in its own proportions. Letters, and pictures whose
    /// layer has a colour, are painted in the layer's colour.
    void PaintPicture(const Surface& surface) const
    {
        const double width = cairo_image_surface_get_width(surface.get());
        const double height = cairo_image_surface_get_height(surface.get());
        const double scale = std::min(2 * m_half.x / width, 2 * m_half.y / height);
        if (!(scale > 0)) return;
        cairo_push_group(m_pen);
        cairo_scale(m_pen, scale, scale);
        cairo_set_source_surface(m_pen, surface.get(), -width / 2, -height / 2);
        cairo_paint(m_pen);
        const Pattern picture(cairo_pop_group(m_pen), cairo_pattern_destroy);
        cairo_pattern_set_filter(picture.get(), CAIRO_FILTER_NEAREST); // blending the outline would take long

        PaintOutline(picture);
        if (m_layer.shape == Shape::Letters || m_layer.color) {
            UseColor();
            cairo_mask(m_pen, picture.get());
        } else {
            cairo_set_source(m_pen, picture.get());
            cairo_paint_with_alpha(m_pen, m_layer.alpha);
        }
    }

    void PaintOutline(const Pattern& picture) const
    {
        constexpr int kCopies = 8;
        cairo_set_source_rgba(m_pen, 0.03, 0.04, 0.08, 0.6);
        for (int i = 0; m_layer.outline > 0 && i < kCopies; ++i) {
            const double angle = 2 * kPi * i / kCopies;
            cairo_save(m_pen);
            cairo_translate(m_pen, std::cos(angle) * m_layer.outline, std::sin(angle) * m_layer.outline);
            cairo_mask(m_pen, picture.get());
            cairo_restore(m_pen);
        }
    }

    cairo_t* m_pen;
    const Layer& m_layer;
    Color m_color;
    std::string_view m_text;
    bool m_hasPicture;
    Vector2 m_half;
};

constexpr float kLargest = 4096;

bool HasUsualSizes(const Layer& layer)
{
    constexpr int kMostTips = 360;
    const auto isUsual = [](float length) { return std::abs(length) <= kLargest; };
    return std::ranges::all_of(layer.inset, isUsual) &&
           std::ranges::all_of(layer.points,
                               [&](Vector2 point) { return isUsual(point.x) && isUsual(point.y); }) &&
           isUsual(layer.line) && isUsual(layer.soft) && isUsual(layer.outline) && isUsual(layer.waist) &&
           layer.tips >= 1 && layer.tips <= kMostTips;
}

} // namespace

Texture Drawing::Draw(float pixelsPerUnit) const
{
    const Vector2 pixels = size * pixelsPerUnit;
    if (!(pixels.x >= 1 && pixels.y >= 1 && pixels.x <= kLargest && pixels.y <= kLargest))
        throw InvalidArgument("a drawing is 1 to 4096 pixels wide and high");
    if (!std::ranges::all_of(layers, HasUsualSizes))
        throw InvalidArgument("a drawing has lengths up to 4096, and stars of 1 to 360 tips");
    const Surface surface =
        MakeSurface(static_cast<int>(std::lround(pixels.x)), static_cast<int>(std::lround(pixels.y)));
    const Context pen(cairo_create(surface.get()), cairo_destroy);
    cairo_set_line_join(pen.get(), CAIRO_LINE_JOIN_ROUND);
    cairo_set_line_cap(pen.get(), CAIRO_LINE_CAP_ROUND);
    for (const Layer& layer : layers) {
        const auto side = [&](size_t i) {
            return layer.inset.empty() ? 0 : layer.inset[i % layer.inset.size()];
        };
        const Vector2 low{side(0), side(1)};
        const Vector2 high = size - Vector2{side(2), side(3)};
        cairo_identity_matrix(pen.get());
        cairo_scale(pen.get(), pixelsPerUnit, pixelsPerUnit);
        cairo_translate(pen.get(), (low.x + high.x) / 2, (low.y + high.y) / 2);
        cairo_rotate(pen.get(), layer.degrees * kPi / 180);
        LayerPainter(pen.get(), *this, layer, high - low).Paint();
    }
    return TextureOf(surface.get());
}

} // namespace zolt::host
