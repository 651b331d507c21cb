#include "host/art/Texture.h"

#include "base/Error.h"

#include <algorithm>
#include <cmath>
#include <cstring>

namespace zolt::host {

namespace {

uint16_t ToHalf(float value)
{
    // Colours lie between 0 and 1, where a half float is exact enough without rounding.
    if (!(value > 6.104e-5f)) return 0;
    int exponent = 0;
    const float part = std::frexp(std::min(value, 65504.0f), &exponent);
    return static_cast<uint16_t>((exponent + 14) << 10 | (static_cast<int>(part * 2048) & 1023));
}

std::vector<uint8_t> PixelOf(Color color, TextureFormat format)
{
    const float channels[] = {color.r, color.g, color.b, color.a};
    std::vector<uint8_t> pixel;
    for (const float channel : channels) {
        if (format == TextureFormat::RgbaHalf) {
            const uint16_t half = ToHalf(channel);
            pixel.push_back(static_cast<uint8_t>(half));
            pixel.push_back(static_cast<uint8_t>(half >> 8));
        } else {
            pixel.push_back(static_cast<uint8_t>(std::lround(std::clamp(channel, 0.0f, 1.0f) * 255)));
        }
    }
    if (format == TextureFormat::Alpha8) pixel.erase(pixel.begin(), pixel.end() - 1);
    if (format == TextureFormat::Rgb8) pixel.pop_back();
    if (format == TextureFormat::Red8) pixel.resize(1);
    return pixel;
}

} // namespace

Texture::Texture(int width, int height, TextureFormat format)
    : m_width(width), m_height(height), m_format(format)
{
    constexpr int kLargest = 16384;
    if (width < 1 || height < 1 || width > kLargest || height > kLargest)
        throw InvalidArgument("a texture is 1 to 16384 pixels wide and high");
    m_pixels.resize(static_cast<size_t>(width) * static_cast<size_t>(height) *
                    static_cast<size_t>(BytesPerPixel(format)));
    m_rowVersions.assign(static_cast<size_t>(height), m_version);
}

void Texture::Changed(Rows rows) { std::fill_n(m_rowVersions.begin() + rows.first, rows.count, ++m_version); }

Texture::Rows Texture::RowsChangedSince(uint32_t version) const
{
    const auto hasChanged = [version](uint32_t row) { return row > version; };
    const auto first = std::find_if(m_rowVersions.begin(), m_rowVersions.end(), hasChanged);
    const auto end = std::find_if(m_rowVersions.rbegin(), std::reverse_iterator(first), hasChanged).base();
    return {static_cast<int>(first - m_rowVersions.begin()), static_cast<int>(end - first)};
}

void Texture::SetPixels(std::span<const uint8_t> pixels)
{
    if (pixels.size() != m_pixels.size()) throw InvalidArgument("not as many bytes as the texture has");
    std::copy(pixels.begin(), pixels.end(), m_pixels.begin());
    Changed({0, m_height});
}

void Texture::Clear(Color color)
{
    const std::vector<uint8_t> pixel = PixelOf(color, m_format);
    for (size_t i = 0; i < m_pixels.size(); ++i)
        m_pixels[i] = pixel[i % pixel.size()];
    Changed({0, m_height});
}

void Texture::Copy(const Texture& source, int fromX, int fromY, int width, int height, int toX, int toY)
{
    if (source.m_format != m_format) throw InvalidArgument("textures of two formats can't be copied");
    using Wide = int64_t; // scripts may pass any places
    const Wide left = std::max({Wide{0}, -Wide{fromX}, -Wide{toX}});
    const Wide low = std::max({Wide{0}, -Wide{fromY}, -Wide{toY}});
    const Wide right = std::min({Wide{width}, source.m_width - Wide{fromX}, m_width - Wide{toX}});
    const Wide high = std::min({Wide{height}, source.m_height - Wide{fromY}, m_height - Wide{toY}});
    if (left >= right || low >= high) return;

    const size_t size = static_cast<size_t>(BytesPerPixel(m_format));
    const auto place = [&](const Texture& texture, Wide x, Wide y) {
        return (static_cast<size_t>(y) * static_cast<size_t>(texture.m_width) + static_cast<size_t>(x)) *
               size;
    };
    for (Wide row = low; row < high; ++row)
        std::memmove(&m_pixels[place(*this, toX + left, toY + row)],
                     &source.m_pixels[place(source, fromX + left, fromY + row)],
                     static_cast<size_t>(right - left) * size);
    Changed({static_cast<int>(toY + low), static_cast<int>(high - low)});
}

} // namespace zolt::host
