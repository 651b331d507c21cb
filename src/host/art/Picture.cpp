#include "host/art/Picture.h"

#include "base/Error.h"
#include "host/store/Files.h"

#include <stb_image.h>
#include <stb_image_write.h>

#include <algorithm>

namespace zolt::host {

namespace {

constexpr int64_t kMostPixels = 4096 * 4096;

int ChannelsOf(const Texture& texture)
{
    if (texture.Format() == TextureFormat::RgbaHalf)
        throw InvalidArgument("a half-float texture can't be written");
    return BytesPerPixel(texture.Format());
}

void Append(void* file, void* bytes, int count)
{
    static_cast<std::string*>(file)->append(static_cast<const char*>(bytes), static_cast<size_t>(count));
}

} // namespace

std::shared_ptr<Texture> ReadPicture(std::string_view file)
{
    stbi_set_flip_vertically_on_load(1); // our lowest row comes first
    int width = 0;
    int height = 0;
    int channels = 0;
    const auto* bytes = reinterpret_cast<const stbi_uc*>(file.data());
    const int size = static_cast<int>(file.size());
    if (stbi_info_from_memory(bytes, size, &width, &height, &channels) &&
        int64_t(width) * height > kMostPixels)
        throw FormatError("the picture is too large");
    const std::unique_ptr<stbi_uc, void (*)(void*)> pixels(
        stbi_load_from_memory(bytes, size, &width, &height, &channels, STBI_rgb_alpha), stbi_image_free);
    if (!pixels) throw FormatError(std::string("not a picture: ") + stbi_failure_reason());
    auto texture = std::make_shared<Texture>(width, height);
    texture->SetPixels({pixels.get(), texture->Pixels().size()});
    return texture;
}

std::string WritePng(const Texture& texture)
{
    const int channels = ChannelsOf(texture);
    std::string file;
    stbi_flip_vertically_on_write(1);
    stbi_write_png_to_func(Append, &file, texture.Width(), texture.Height(), channels,
                           texture.Pixels().data(), texture.Width() * channels);
    return file;
}

std::string WriteJpeg(const Texture& texture, int quality)
{
    std::string file;
    stbi_flip_vertically_on_write(1);
    stbi_write_jpg_to_func(Append, &file, texture.Width(), texture.Height(), ChannelsOf(texture),
                           texture.Pixels().data(), std::clamp(quality, 1, 100));
    return file;
}

void WriteScreen(const std::string& file)
{
    const auto picture = readScreen ? readScreen() : nullptr;
    if (!picture) throw InvalidOperation("no frame was painted that a picture could show");
    Files::Write(file, WritePng(*picture));
}

} // namespace zolt::host
