#pragma once

#include "base/math/Geometry.h"
#include "host/store/Asset.h"

#include <cstddef>
#include <cstdint>
#include <span>
#include <vector>

namespace zolt::host {

enum class TextureFormat : uint8_t
{
    Rgba8,
    Rgb8,
    Alpha8,
    RgbaHalf,
    Red8
};

constexpr int BytesPerPixel(TextureFormat format)
{
    constexpr int kBytes[] = {4, 3, 1, 8, 1};
    return kBytes[static_cast<size_t>(format)];
}

/// A picture in memory, the lowest row first. The painter has a copy of it, and updates the copy when the
/// version changes.
class Texture : public Asset
{
public:
    Texture(int width, int height, TextureFormat format = TextureFormat::Rgba8);

    int Width() const { return m_width; }
    int Height() const { return m_height; }
    TextureFormat Format() const { return m_format; }
    std::span<const uint8_t> Pixels() const { return m_pixels; }
    uint32_t Version() const { return m_version; }
    struct Rows
    {
        int first = 0;
        int count = 0;
    };
    /// The range of rows that have changed after a version.
    Rows RowsChangedSince(uint32_t version) const;

    /// Replaces all pixels. The number of bytes must be the same.
    void SetPixels(std::span<const uint8_t> pixels);
    void Clear(Color color);
    /// Copies a part of another texture of the same format. What lies outside of either texture is left out.
    void Copy(const Texture& source, int fromX, int fromY, int width, int height, int toX, int toY);

    // Once the painter has a copy of the texture, these take effect with the next change of its pixels.
    bool isSmooth = true;    // blends neighbouring pixels
    bool repeats = false;    // beyond its edges
    bool hasMipmaps = false; // as many as kMipmaps; a texture that repeats has all of them in any case
    static constexpr int kMipmaps = 3;

private:
    void Changed(Rows rows);

    int m_width;
    int m_height;
    TextureFormat m_format;
    uint32_t m_version = 1;
    std::vector<uint8_t> m_pixels;
    std::vector<uint32_t> m_rowVersions; // the version of each row's last change
};

/// A texture that cameras draw into. Its pixels are only on the graphics processor.
class RenderTexture : public Texture
{
public:
    /// Rgba8, or Red8 for a single channel.
    RenderTexture(int width, int height, TextureFormat format = TextureFormat::Rgba8)
        : Texture(width, height, format)
    {
    }
};

} // namespace zolt::host
