#include "host/art/Picture.h"

#include "base/Error.h"
#include "host/store/Files.h"

#include <png.h>
#include <turbojpeg.h>

#include <algorithm>
#include <cctype>

namespace zolt::host {

namespace {

constexpr std::string_view kPngSignature = "\x89PNG\r\n\x1A\n";
constexpr std::string_view kJpegSignature = "\xFF\xD8\xFF";

using JpegCodec = std::unique_ptr<void, decltype(&tjDestroy)>;

const uint8_t* BytesOf(std::string_view file) { return reinterpret_cast<const uint8_t*>(file.data()); }

std::shared_ptr<Texture> TextureOf(int64_t width, int64_t height)
{
    constexpr int64_t kMostPixels = 4096 * 4096;
    if (width * height > kMostPixels)
        throw FormatError("the picture is too large: it has more than 4096 by 4096 pixels");
    return std::make_shared<Texture>(static_cast<int>(width), static_cast<int>(height));
}

/// A PNG file with only the chunks that make its pixels. By others, such as the gamma of the screen that it
/// was painted on, libpng would change its colours.
std::string WithoutRemarks(std::string_view file)
{
    constexpr size_t kFrame = 12; // the length, name and checksum of a chunk
    std::string kept(kPngSignature);
    for (file.remove_prefix(kPngSignature.size()); file.size() >= kFrame;) {
        size_t length = 0;
        for (const char byte : file.substr(0, 4))
            length = length << 8 | static_cast<uint8_t>(byte);
        const std::string_view chunk = file.substr(0, kFrame + std::min(length, file.size()));
        const std::string_view name = chunk.substr(4, 4);
        if (std::isupper(static_cast<uint8_t>(name[0])) || name == "tRNS") kept += chunk;
        file.remove_prefix(chunk.size());
    }
    return kept;
}

std::shared_ptr<Texture> ReadPng(std::string_view file)
{
    const std::string bytes = WithoutRemarks(file);
    png_image image{.version = PNG_IMAGE_VERSION};
    const std::unique_ptr<png_image, decltype(&png_image_free)> owner(&image, &png_image_free);
    if (!png_image_begin_read_from_memory(&image, bytes.data(), bytes.size()))
        throw FormatError(image.message);
    constexpr size_t kDepth = 24, kInterlacing = 28;     // the places of these bytes
    if (bytes[kDepth] == 16 && bytes[kInterlacing] != 0) // libpng would mix up the rows
        throw FormatError("an interlaced PNG with 16 bits a channel can't be read");
    const std::shared_ptr<Texture> texture = TextureOf(image.width, image.height);
    image.format = PNG_FORMAT_RGBA;
    image.flags |= PNG_IMAGE_FLAG_16BIT_sRGB;
    std::vector<uint8_t> pixels(texture->Pixels().size());
    const int rowBytes = 4 * texture->Width();
    if (!png_image_finish_read(&image, nullptr, pixels.data(), -rowBytes, nullptr))
        throw FormatError(image.message);
    texture->SetPixels(pixels);
    return texture;
}

std::shared_ptr<Texture> ReadJpeg(std::string_view file)
{
    const JpegCodec decoder(tjInitDecompress(), &tjDestroy);
    const auto check = [&](int result) {
        if (result == 0) return;
        // Many cameras write files that the decoder warns about. Their pictures are whole, unless the file
        // ends too soon.
        const std::string_view complaint = tjGetErrorStr2(decoder.get());
        const bool isWarning = tjGetErrorCode(decoder.get()) == TJERR_WARNING;
        if (!isWarning || complaint.starts_with("Premature end")) throw FormatError(std::string(complaint));
    };
    int width = 0, height = 0, subsampling = 0, colorSpace = 0;
    check(tjDecompressHeader3(decoder.get(), BytesOf(file), file.size(), &width, &height, &subsampling,
                              &colorSpace));
    const std::shared_ptr<Texture> texture = TextureOf(width, height);
    std::vector<uint8_t> pixels(texture->Pixels().size());
    check(tjDecompress2(decoder.get(), BytesOf(file), file.size(), pixels.data(), width, 0, height, TJPF_RGBA,
                        TJFLAG_BOTTOMUP | TJFLAG_LIMITSCANS));
    texture->SetPixels(pixels);
    return texture;
}

int ChannelsOf(const Texture& texture)
{
    if (texture.Format() == TextureFormat::RgbaHalf)
        throw InvalidArgument("a half-float texture can't be written");
    return BytesPerPixel(texture.Format());
}

} // namespace

std::shared_ptr<Texture> ReadPicture(std::string_view bytes)
{
    if (bytes.starts_with(kPngSignature)) return ReadPng(bytes);
    if (bytes.starts_with(kJpegSignature)) return ReadJpeg(bytes);
    throw FormatError("expected a PNG or JPEG picture");
}

std::string WritePng(const Texture& texture)
{
    const int channels = ChannelsOf(texture);
    png_image image{.version = PNG_IMAGE_VERSION};
    image.width = static_cast<uint32_t>(texture.Width());
    image.height = static_cast<uint32_t>(texture.Height());
    image.format = channels == 1 ? PNG_FORMAT_GRAY : channels == 3 ? PNG_FORMAT_RGB : PNG_FORMAT_RGBA;
    image.flags = PNG_IMAGE_FLAG_FAST;
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
    std::string file(size, '\0');
    if (!png_image_write_to_memory(&image, file.data(), &size, 0, texture.Pixels().data(),
                                   -texture.Width() * channels, nullptr))
        throw Error(image.message);
    file.resize(size);
    return file;
}

std::string WriteJpeg(const Texture& texture, int quality)
{
    const int channels = ChannelsOf(texture);
    const int format = channels == 1 ? TJPF_GRAY : channels == 3 ? TJPF_RGB : TJPF_RGBA;
    const int subsampling = channels == 1 ? TJSAMP_GRAY : quality > 90 ? TJSAMP_444 : TJSAMP_420;
    const JpegCodec encoder(tjInitCompress(), &tjDestroy);
    uint8_t* bytes = nullptr;
    unsigned long size = 0;
    const int result =
        tjCompress2(encoder.get(), texture.Pixels().data(), texture.Width(), 0, texture.Height(), format,
                    &bytes, &size, subsampling, std::clamp(quality, 1, 100), TJFLAG_BOTTOMUP);
    const std::unique_ptr<uint8_t, decltype(&tjFree)> owner(bytes, &tjFree);
    if (result != 0) throw Error(tjGetErrorStr2(encoder.get()));
    return {reinterpret_cast<const char*>(bytes), size};
}

void WriteScreen(const std::string& file)
{
    const auto picture = readScreen ? readScreen() : nullptr;
    if (!picture) throw InvalidOperation("no frame was painted that a picture could show");
    Files::Write(file, WritePng(*picture));
}

} // namespace zolt::host
