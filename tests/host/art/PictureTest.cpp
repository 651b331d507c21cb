#include "host/art/Picture.h"

#include "base/Error.h"

#include <gtest/gtest.h>

namespace zolt::host {
namespace {

using namespace std::string_literals;

/// Two rows: red below, and a half transparent blue above.
Texture TwoRows(int width = 8)
{
    Texture picture(width, 2);
    picture.Clear({1, 0, 0, 1});
    Texture upper(width, 1);
    upper.Clear({0, 0, 1, 0.5f});
    picture.Copy(upper, 0, 0, width, 1, 0, 1);
    return picture;
}

std::vector<uint8_t> Bytes(const Texture& picture)
{
    return {picture.Pixels().begin(), picture.Pixels().end()};
}

TEST(Picture, APngKeepsEachPixelWhateverGammaItNames)
{
    std::string file = WritePng(TwoRows());
    EXPECT_EQ(Bytes(*ReadPicture(file)), Bytes(TwoRows()));
    constexpr size_t kHead = 8 + 25;
    file.insert(kHead, "\0\0\0\4gAMA\0\1\x86\xA0\x31\xE8\x96\x5F"s);
    EXPECT_EQ(Bytes(*ReadPicture(file)), Bytes(TwoRows()));

    std::string grey = WritePng(Texture(1, 1, TextureFormat::Red8));
    grey.insert(kHead, "\0\0\0\2tRNS\0\0\x76\x93\xCD\x38"s); // makes black transparent
    EXPECT_EQ(ReadPicture(grey)->Pixels()[3], 0);
}

TEST(Picture, AJpegIsOpaqueAndStandsUprightAlsoWithACamerasSpareBytes)
{
    std::string file = WriteJpeg(TwoRows(), 100);
    file.insert(file.size() - 2, 8, '\0'); // before the last marker
    const auto picture = ReadPicture(file);
    const auto pixels = picture->Pixels();
    const size_t upper = 4 * 8;
    EXPECT_GT(pixels[0], 240);
    EXPECT_GT(pixels[upper + 2], 240);
    EXPECT_EQ(pixels[upper + 3], 255);
}

TEST(Picture, WhatIsDamagedHugeOrOfAnotherFormatIsRefused)
{
    const std::string png = WritePng(TwoRows(200));
    const std::string jpeg = WriteJpeg(TwoRows(200), 75);
    std::string changed = png;
    changed[png.size() - 14] ^= 1; // before the last chunk, which has 12 bytes
    std::string deep = png;
    deep.replace(24, 9, "\x10\6\0\0\1\x3A\xBC\x7F\x99"s); // the end of its head
    const std::pair<std::string, const char*> cases[] = {
        {"", "PNG or JPEG"},
        {"P6 4000 4000 65535", "PNG or JPEG"},
        {"#?RADIANCE\n\n-Y 9 +X 9\n", "PNG or JPEG"},
        {changed, "CRC"},
        {deep, "interlaced PNG with 16 bits"},
        {png.substr(0, png.size() / 2), "end of data"},
        {jpeg.substr(0, jpeg.size() - 20), "Premature end"},
        {WritePng(Texture(4097, 4096, TextureFormat::Red8)), "too large"},
    };
    for (const auto& [file, reason] : cases) {
        try {
            ReadPicture(file);
            ADD_FAILURE() << reason;
        } catch (const FormatError& error) {
            EXPECT_NE(std::string_view(error.what()).find(reason), std::string::npos) << error.what();
        }
    }
}

} // namespace
} // namespace zolt::host
